using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>Starts cars on their roads. Every start ends the car's move before it and gets a new move order.</summary>
public interface ILevelTraffic
{
    /// <summary>Tells whether cars are still headed for certain cells.</summary>
    TrafficDestinationController TrafficDestinationController { get; }

    /// <summary>Drives the chain of roads from here to its end; Undo may drive it back.</summary>
    void StartUndoableMove(IRoad startingRoad, IBoardItem boardItem);

    void StartMove(IRoad startingRoad, IBoardItem boardItem);

    void StartDelayedMove(IRoad startingRoad, IBoardItem boardItem, float delay);

    /// <summary>Stops right after the target road.</summary>
    void StartMoveToTarget(IRoad startRoad, IRoad targetRoad, IBoardItem boardItem);

    /// <summary>Starts at once, or after the move that the car is driving now.</summary>
    void StartSequentialMove(IRoad startRoad, IBoardItem boardItem);

    void ForceStopBoardItem(IBoardItem boardItem);
}
