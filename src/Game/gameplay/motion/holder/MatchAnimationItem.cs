using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Motion.Holder;

/// <summary>Three cars that leave the holder together.</summary>
public sealed class MatchAnimationItem : PoolableObject<MatchAnimationItem>
{
    public const int NoGroup = -1;

    /// <summary>The group that these cars had when they were found.</summary>
    public int GroupId { get; set; } = NoGroup;

    /// <summary>In the order in which they stand.</summary>
    public List<StackItem> StackItems { get; } = [];

    public Action<MatchAnimationItem>? OnAnimationEnd { get; set; }

    /// <summary>Called with the group when the holder may close up.</summary>
    public Action<int>? StartMoveOtherItemsAction { get; set; }

    public void OnAnimationEndInvoke() => OnAnimationEnd?.Invoke(this);

    /// <summary>Groups change their numbers when others overtake them, so the cars are asked.</summary>
    public void StartMoveOtherItemsActionInvoke() => StartMoveOtherItemsAction?.Invoke(StackItems[0].StackGroupId);

    public void Reset()
    {
        StackItems.Clear();
        GroupId = NoGroup;
    }
}
