using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>All blockers of the game. Who feeds a cell first is asked first when it empties.</summary>
internal static class BlockerKinds
{
    public static IReadOnlyList<BlockerKind> All { get; } =
    [
        new CrossroadKind(),
        new TunnelKind(),
        new ElevatorKind(),
        new QuestionMarkKind(),
        new BarrierKind(),
    ];

    /// <summary>None for cars and walls.</summary>
    public static BlockerKind? Of(BoardItemType type)
    {
        foreach (var kind in All)
            if (kind.Type == type)
                return kind;
        return null;
    }

    /// <summary>What a level file's entry hides.</summary>
    public static IEnumerable<BoardItemModel> Inside(BoardItemModel model) => Of(model.Type)?.Inside(model) ?? [];
}
