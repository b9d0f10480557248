using System.Numerics;
using Modules.Contexts.GamePlay.Motion;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>
/// A road that is no cell, assembled from its parts. Without an enter checker it admits every car, without a reverser it is its own
/// way back, without a next-road getter it ends the chain.
/// </summary>
public sealed class BaseRoad(
    TargetType targetType,
    IRoadPositionGetter positionGetter,
    IRoadEnterChecker? enterChecker = null,
    IRoadTargetReachedHandler? targetReachedHandler = null,
    IRoadReverser? reverser = null,
    IRoadNextRoadGetter? nextRoadGetter = null) : IRoad
{
    public TargetType TargetType => targetType;

    public Vector3 GetPosition(MovementId movementId) => positionGetter.GetPosition(movementId);

    public bool TryEnter(MovementId movementId) => enterChecker is null || enterChecker.TryEnter(movementId);

    public void OnTargetReached(MovementId movementId) => targetReachedHandler?.OnTargetReached(movementId);

    public void OnMovementCancelled(MovementId movementId)
    {
    }

    public ITarget Reverse() => reverser is null ? this : reverser.Reverse();

    public IRoad? GetNextRoad() => nextRoadGetter?.GetNextRoad();

    public void OnItemExitFromRoad()
    {
    }
}
