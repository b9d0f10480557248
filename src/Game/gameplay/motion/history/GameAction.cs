using Modules.Contexts.GamePlay.BoardItems;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Motion;

public enum GameActionType
{
    CollectTile = 0,
    UseSuperUndo = 1,
    UseUndo = 2,
    Match = 3,
    CollectTileMatch = 4,
    UseMagnet = 5,
    UseShuffle = 6,
    ClickBoard = 7,
    ClickSuperUndoBoard = 8,
    SpawnElevatorLayer = 9,
}

/// <summary>One thing that happened on the board, as the action history keeps it.</summary>
public sealed class GameAction : PoolableObject<GameAction>
{
    public GameActionType GameActionType { get; set; }

    /// <summary>The car's number when it happened; -1 when the kind of action has no single car.</summary>
    public int InstanceId { get; set; } = -1;

    public IBoardItem? BoardItem { get; set; }

    public BoardPosition BoardPosition { get; set; }

    /// <summary>The cars of a booster's use.</summary>
    public List<IBoardItem> BoardItems { get; } = [];

    /// <summary>The cars of a match.</summary>
    public List<int> InstanceIds { get; } = [];
}
