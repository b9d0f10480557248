using System.Numerics;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;

namespace Modules.Contexts.GamePlay.Motion.Holder;

/// <summary>
/// The ways into the holder: to the entry line straight below the car, to the crossing line beside its place, into the place. All
/// places are computed when a car asks, since they move while it drives.
/// </summary>
internal sealed class StackRoadItems(StackController stackController, BoardItemDictionary items)
{
    public IRoad CreateStackLandingRoad(float yLowerLimit, float yUpperLimit)
    {
        var landingUndo = new BaseRoad(TargetType.StackLandingUndoRoad, new RoadPositionGetter(PositionOf));
        var landing = new BaseRoad(
            TargetType.StackLandingRoad,
            new RoadPositionGetter(PlaceOf),
            targetReachedHandler: new RoadTargetReachedHandler(id => stackController.ExitRoad(id.InstanceId)),
            reverser: new BasicRoadReverser(landingUndo));
        var cross = new BaseRoad(
            TargetType.StackSpaceCrossMovementRoad,
            new RoadPositionGetter(id => new Vector3(PlaceOf(id).X, yUpperLimit, PositionOf(id).Z)),
            nextRoadGetter: new BasicNextRoadGetter(landing));
        var enterUndo = new BaseRoad(TargetType.StackSpaceEnterMovementUndoRoad, new RoadPositionGetter(id => PositionOf(id) with { Y = yLowerLimit }));
        return new BaseRoad(
            TargetType.StackSpaceEnterMovementRoad,
            new RoadPositionGetter(id => EnterPosition(id, yLowerLimit)),
            enterChecker: new RoadEnterChecker(id => items.GetBoardItem(id.InstanceId) is { } car && stackController.TryEnterRoad(car)),
            reverser: new BasicRoadReverser(enterUndo),
            nextRoadGetter: new BasicNextRoadGetter(cross));
    }

    public IRoad CreateRelocationRoad() => new BaseRoad(
        TargetType.StackItemsRelocationRoad,
        new RoadPositionGetter(PlaceOf),
        targetReachedHandler: new RoadTargetReachedHandler(_ => stackController.CheckMatch()));

    private Vector3 PlaceOf(MovementId id) => stackController.GetBoardItemPosition(id.InstanceId);

    private Vector3 PositionOf(MovementId id) =>
        items.GetBoardItem(id.InstanceId)?.GetComponent<BoardItemPositionComponent>()?.GetWorldPosition() ?? default;

    /// <summary>Straight below the last road on the board.</summary>
    private Vector3 EnterPosition(MovementId id, float yLowerLimit)
    {
        var path = items.GetBoardItem(id.InstanceId)?.GetComponent<ICarMotion>()?.GetPath() ?? [];
        for (int i = 1; i < path.Count; i++)
            if (path[i].TargetType == TargetType.StackSpaceEnterMovementRoad)
                return path[i - 1].GetPosition(id) with { Y = yLowerLimit };
        return default;
    }
}
