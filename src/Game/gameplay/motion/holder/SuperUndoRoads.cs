using System.Numerics;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Motion.Holder;

/// <summary>The ways onto the Super Undo row, along it, and back into the holder.</summary>
internal sealed class SuperUndoRoads(SuperUndoLogicHandler row, BoardServices services)
{
    public IRoad CreateLandingRoad(float yLowerLimit, float yUpperLimit)
    {
        var landingUndo = new BaseRoad(TargetType.SuperUndoLandingUndoRoad, new RoadPositionGetter(PlaceOf));
        var landing = new BaseRoad(
            TargetType.SuperUndoLandingRoad,
            new RoadPositionGetter(PlaceOf),
            targetReachedHandler: new RoadTargetReachedHandler(OnLanded),
            reverser: new BasicRoadReverser(landingUndo));
        var cross = new BaseRoad(
            TargetType.SuperUndoSpaceCrossMovementRoad,
            new RoadPositionGetter(id => new Vector3(PlaceOf(id).X, yUpperLimit, PositionOf(id).Z)),
            nextRoadGetter: new BasicNextRoadGetter(landing));
        return new BaseRoad(
            TargetType.SuperUndoSpaceEnterMovementRoad,
            new RoadPositionGetter(id => PositionOf(id) with { Y = yLowerLimit }),
            nextRoadGetter: new BasicNextRoadGetter(cross));
    }

    public IRoad CreateRelocationRoad() => new BaseRoad(
        TargetType.SuperUndoItemsRelocationRoad, new RoadPositionGetter(PlaceOf), targetReachedHandler: new RoadTargetReachedHandler(Sit));

    public IRoad CreateEjectRoad(IRoad superUndoToStackRoad)
    {
        var ejectUndo = new BaseRoad(
            TargetType.SuperUndoEjectUndoRoad, new RoadPositionGetter(EjectPosition), targetReachedHandler: new RoadTargetReachedHandler(Sit));
        return new BaseRoad(
            TargetType.SuperUndoEjectRoad,
            new RoadPositionGetter(EjectPosition),
            reverser: new BasicRoadReverser(ejectUndo),
            nextRoadGetter: new BasicNextRoadGetter(superUndoToStackRoad));
    }

    private void OnLanded(MovementId id)
    {
        Sit(id);
        SignalBus.Get<PlayVibrationSignal>().Invoke(VibrationType.SuperUndo);
    }

    private void Sit(MovementId id)
    {
        if (services.Items.GetBoardItem(id.InstanceId) is { } car)
            row.OnBoardItemSitOnSuperUndoStack(car);
    }

    private Vector3 PlaceOf(MovementId id) => row.GetItemWorldPosition(id.InstanceId);

    private Vector3 PositionOf(MovementId id) =>
        services.Items.GetBoardItem(id.InstanceId)?.GetComponent<BoardItemPositionComponent>()?.GetWorldPosition() ?? default;

    /// <summary>A car that has left the row starts from where it stands.</summary>
    private Vector3 EjectPosition(MovementId id) => row.IsOnRow(id.InstanceId) ? PlaceOf(id) : PositionOf(id);
}
