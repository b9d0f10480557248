namespace Modules.Contexts.GamePlay.Motion;

/// <summary>Reads the kind of a move from its path.</summary>
public static class PathActionTypes
{
    /// <summary>The first nodes of a way out of the holder.</summary>
    private static readonly TargetType[] Pattern =
        [TargetType.StackLandingUndoRoad, TargetType.StackSpaceCrossMovementRoad, TargetType.StackSpaceEnterMovementUndoRoad];

    // In this order: a path may hold more than one of them.
    private static readonly (TargetType Node, PathActionType Action)[] Later =
    [
        (TargetType.StackItemsRelocationRoad, PathActionType.StackRelocation),
        (TargetType.SuperUndoItemsRelocationRoad, PathActionType.SuperUndoRelocation),
        (TargetType.SuperUndoEjectRoad, PathActionType.SuperUndoToStack),
        (TargetType.SuperUndoLandingRoad, PathActionType.StackToSuperUndo),
        (TargetType.StackLandingRoad, PathActionType.BoardToStack),
    ];

    public static PathActionType Of(IReadOnlyList<ITarget> path)
    {
        if (Holds(path, TargetType.TunnelSpawnUndoRoad))
            return PathActionType.TunnelUndoSpawn;
        if (Holds(path, TargetType.TunnelSpawnRoad))
            return PathActionType.TunnelSpawn;
        if (Holds(path, TargetType.UndoFinishRoadSuperUndo))
            return PathActionType.UndoOnSuperUndo;
        if (IsUndoOnBoard(path) || path is [{ TargetType: TargetType.StackSpaceEnterMovementUndoRoad }, ..])
            return PathActionType.BoardToBoardUndo;
        if (HoldsPattern(path))
            return PathActionType.StackToBoardUndo;
        foreach (var (node, action) in Later)
            if (Holds(path, node))
                return action;
        return PathActionType.Null;
    }

    private static bool Holds(IReadOnlyList<ITarget> path, TargetType type)
    {
        for (int i = 0; i < path.Count; i++)
            if (path[i].TargetType == type)
                return true;
        return false;
    }

    private static bool IsUndoOnBoard(IReadOnlyList<ITarget> path)
    {
        for (int i = 0; i < path.Count; i++)
            if (path[i].TargetType is not (TargetType.UndoFinishRoadBoard or TargetType.PathProperties))
                return false;
        return Holds(path, TargetType.UndoFinishRoadBoard);
    }

    private static bool HoldsPattern(IReadOnlyList<ITarget> path)
    {
        int found = 0;
        for (int i = 0; i < path.Count && found < Pattern.Length; i++)
            found = path[i].TargetType == Pattern[found] ? found + 1 : path[i].TargetType == Pattern[0] ? 1 : 0;
        return found == Pattern.Length;
    }
}
