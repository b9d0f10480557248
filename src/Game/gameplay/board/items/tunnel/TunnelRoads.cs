using System.Numerics;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.Motion;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>A road through a tunnel's mouth. Nobody else drives there.</summary>
public abstract class TunnelRoad(TargetType targetType) : IRoad
{
    public TargetType TargetType => targetType;

    public virtual IRoad? GetNextRoad() => null;

    public abstract Vector3 GetPosition(MovementId movementId);

    public virtual bool TryEnter(MovementId movementId) => true;

    public abstract void OnTargetReached(MovementId movementId);

    public void OnMovementCancelled(MovementId movementId)
    {
    }

    public ITarget Reverse() => this;

    public void OnItemExitFromRoad()
    {
    }
}

/// <summary>The mouth, where a released car begins.</summary>
public sealed class TunnelSpawnRoad(Vector3 mouth, IRoad nextRoad) : TunnelRoad(TargetType.TunnelSpawnRoad)
{
    public override IRoad GetNextRoad() => nextRoad;

    public override Vector3 GetPosition(MovementId movementId) => mouth;

    public override void OnTargetReached(MovementId movementId) =>
        SignalBus.Get<PlayVibrationSignal>().Invoke(VibrationType.OnCarSpawnFromTunnel);
}

/// <summary>The cell in front of the mouth, where the car becomes one like all others.</summary>
public sealed class TunnelLogicRoad(Cell cell, BoardServices services) : TunnelRoad(TargetType.TunnelSpawnRoad)
{
    public override IRoad GetNextRoad() => cell.PathProperties;

    public override Vector3 GetPosition(MovementId movementId) => cell.WorldPosition;

    public override bool TryEnter(MovementId movementId) => cell.PathProperties.TryEnter(movementId);

    public override void OnTargetReached(MovementId movementId)
    {
        var car = services.Items.GetBoardItem(movementId.InstanceId);
        if (car?.GetComponent<BoardItemInteractionComponent>() is not { EnableStrategy: BasicCarOnTheRoadEnableStrategy } interaction
            || car.GetComponent<BoardItemUndoComponent>() is { IsInUndo: true })
            return;
        interaction.EnableStrategy = services.Strategies.BasicCarEnableStrategy;
        car.GetComponent<ICarMotion>()!.OnTunnelSpawnComplete();
        if (cell.PathProperties.IsPathFound)
        {
            interaction.EnableItem();
            return;
        }

        interaction.DisableItem(withVisuals: true);
        if (cell.IsBlockedByCurtain && car.GetComponent<BlastMechanicBoardItemMoveComponent>() is { } concealed)
        {
            concealed.Block();
            concealed.DeactivateBlockedItem();
        }
    }
}

/// <summary>The mouth again, for a car that is taken back.</summary>
public sealed class TunnelSpawnUndoRoad(Vector3 mouth, Action onTargetReached) : TunnelRoad(TargetType.TunnelSpawnUndoRoad)
{
    public override Vector3 GetPosition(MovementId movementId) => mouth;

    public override void OnTargetReached(MovementId movementId) => onTargetReached();
}
