using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Motion.Holder;

/// <summary>Up to three cars of one colour that stand side by side, or will.</summary>
public sealed class StackGroup : PoolableObject<StackGroup>
{
    public const int FullSize = 3;

    /// <summary>Ascends from left to right in the holder.</summary>
    public int GroupId { get; private set; }

    /// <summary>The colour.</summary>
    public int Type { get; private set; }

    /// <summary>The cars that reached the holder, in the order in which they came.</summary>
    public List<StackItem> StackItems { get; } = [];

    /// <summary>The cars still on their way to it, in the order in which they were tapped.</summary>
    public List<StackItem> BoardItems { get; } = [];

    public int ItemsCount => StackItems.Count + BoardItems.Count;

    public bool HasRoom => ItemsCount < FullSize;

    public void Begin(int groupId, int type)
    {
        GroupId = groupId;
        Type = type;
        StackItems.Clear();
        BoardItems.Clear();
    }

    public void ChangeGroupId(int groupId)
    {
        GroupId = groupId;
        foreach (var item in StackItems)
            item.StackGroupId = groupId;
        foreach (var item in BoardItems)
            item.StackGroupId = groupId;
    }
}
