using System.Numerics;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Levels;

namespace Modules.Contexts.GamePlay.Motion.Holder;

/// <summary>
/// The ways into the holder: to the entry line straight below the car, to the crossing line beside its place, into the place. All
/// places are computed when a car asks, since they move while it drives.
/// </summary>
internal sealed class StackRoads(StackController stackController, BoardItemDictionary items)
{
    public IRoad CreateStackLandingRoad(float yLowerLimit, float yUpperLimit)
    {
        var landingUndo = new BaseRoad(TargetType.StackLandingUndoRoad, new Place(PositionOf));
        var landing = new BaseRoad(
            TargetType.StackLandingRoad,
            new Place(PlaceOf),
            targetReachedHandler: new Reached(id => stackController.ExitRoad(id.InstanceId)),
            reverser: new BasicRoadReverser(landingUndo));
        var cross = new BaseRoad(
            TargetType.StackSpaceCrossMovementRoad,
            new Place(id => new Vector3(PlaceOf(id).X, yUpperLimit, PositionOf(id).Z)),
            nextRoadGetter: new BasicNextRoadGetter(landing));
        var enterUndo = new BaseRoad(TargetType.StackSpaceEnterMovementUndoRoad, new Place(id => PositionOf(id) with { Y = yLowerLimit }));
        return new BaseRoad(
            TargetType.StackSpaceEnterMovementRoad,
            new Place(id => EnterPosition(id, yLowerLimit)),
            enterChecker: new Enter(id => items.GetBoardItem(id.InstanceId) is { } car && stackController.TryEnterRoad(car)),
            reverser: new BasicRoadReverser(enterUndo),
            nextRoadGetter: new BasicNextRoadGetter(cross));
    }

    public IRoad CreateRelocationRoad() => new BaseRoad(
        TargetType.StackItemsRelocationRoad,
        new Place(PlaceOf),
        targetReachedHandler: new Reached(_ => stackController.CheckMatch()));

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

    private sealed class Place(Func<MovementId, Vector3> get) : IRoadPositionGetter
    {
        public Vector3 GetPosition(MovementId movementId) => get(movementId);
    }

    private sealed class Enter(Func<MovementId, bool> tryEnter) : IRoadEnterChecker
    {
        public bool TryEnter(MovementId movementId) => tryEnter(movementId);
    }

    private sealed class Reached(Action<MovementId> call) : IRoadTargetReachedHandler
    {
        public void OnTargetReached(MovementId movementId) => call(movementId);
    }
}
