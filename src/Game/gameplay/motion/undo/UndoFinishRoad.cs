using System.Numerics;
using Modules.Contexts.GamePlay.Board;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>Stands in for the place that a car started from when it is driven back there, and tells when it is home.</summary>
public sealed class UndoFinishRoad : IRoad
{
    private IRoad _finalRoad = null!;

    /// <summary>The car has reached the place, which has not taken it yet.</summary>
    public Action<int>? BeforeCompleted { get; set; }

    public Action<int>? Completed { get; set; }

    public TargetType TargetType => _finalRoad.TargetType is TargetType.SuperUndoEjectRoad or TargetType.SuperUndoEjectUndoRoad
        ? TargetType.UndoFinishRoadSuperUndo
        : TargetType.UndoFinishRoadBoard;

    public void SetFinalRoad(IRoad finalRoad) => _finalRoad = finalRoad;

    public IRoad? GetNextRoad() => _finalRoad.GetNextRoad();

    public Vector3 GetPosition(MovementId movementId) => _finalRoad.GetPosition(movementId);

    public bool TryEnter(MovementId movementId) => _finalRoad.TryEnter(movementId);

    public ITarget Reverse() => _finalRoad.Reverse();

    public void OnTargetReached(MovementId movementId)
    {
        BeforeCompleted?.Invoke(movementId.InstanceId);
        _finalRoad.OnTargetReached(movementId);
        Completed?.Invoke(movementId.InstanceId);
        SignalBus.Get<PlayVibrationSignal>().Invoke(VibrationType.Undo);
    }

    public void OnMovementCancelled(MovementId movementId)
    {
    }

    public void OnItemExitFromRoad()
    {
    }
}
