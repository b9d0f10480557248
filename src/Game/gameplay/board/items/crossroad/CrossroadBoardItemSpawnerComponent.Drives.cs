using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>How the street's cars drive. They can't be tapped meanwhile.</summary>
public sealed partial class CrossroadBoardItemSpawnerComponent
{
    private bool _isTeleportMode;

    private float StreetSeconds => MathF.Max(config.ToWaitingDuration, Vector3.Distance(view.CarSpawnPoint, view.CarWaitPoint) / config.FastestToWaiting);

    private IBoardItem Spawn(Cell cell, BasicCarBoardItemModel model)
    {
        var car = _board.Spawner.SpawnBoardItem(cell, model)!;
        PlaceInStreet(car);
        _released[car.InstanceId] = model;
        return car;
    }

    private void PlaceInStreet(IBoardItem car)
    {
        car.BoardItemView!.Transform.Position = view.CarSpawnPoint;
        car.BoardItemView.Transform.LocalRotation = Rotations.AroundZ(view.CarRotation);
    }

    private void SpawnAndMoveToWaitingPosition(BasicCarBoardItemModel model)
    {
        var car = Spawn(_crossroad, model);
        _waiting.Add(car);
        SetOnTheRoad(car);
        if (_isTeleportMode)
        {
            car.BoardItemView!.Transform.Position = view.CarWaitPoint;
            LetWait(car);
            return;
        }

        DriveToWaitingPosition(car, config.ToWaitingDelay);
    }

    private void DriveToWaitingPosition(IBoardItem car, float delay)
    {
        var drive = Sequence.On(car.BoardItemView!.Object).Append(DriveAlongStreet(car).After(delay)).AppendCall(() =>
        {
            Settle(car);
            LetWait(car);
        });
        Start(car, drive, replacesOthers: false);
    }

    private Tween DriveAlongStreet(IBoardItem car) =>
        Drive(car, view.CarSpawnPoint, view.CarWaitPoint, config.BezierPathToWaitingPointOffset, StreetSeconds, config.ToWaitingMoveCurve);

    /// <summary>It stands in the cell already, but nobody has seen it yet.</summary>
    private void DriveInFromStreet(IBoardItem car, Cell cell, float delay)
    {
        car.GetComponent<BoardItemInteractionComponent>()!.DisableItem(withVisuals: true);
        SetOnTheRoad(car);
        PlaceInStreet(car);
        var drive = Sequence.On(car.BoardItemView!.Object).Append(DriveAlongStreet(car).After(delay)).AppendCall(PlayArrival);
        DriveIntoCell(drive, car, view.CarWaitPoint, cell);
        Start(car, drive, replacesOthers: false);
    }

    private void MoveWaitingCarToCell()
    {
        var (car, cell) = (_waiting[0], _spawnCell!);
        _waiting.RemoveAt(0);
        cell.OnBoardItemSpawn(car);
        ((BasicCarBoardItemView)car.BoardItemView!).ChangePosition(cell.BoardPosition);
        SetOnTheRoad(car);
        if (_isTeleportMode)
        {
            car.BoardItemView.Transform.Position = cell.WorldPosition;
            car.BoardItemView.Transform.LocalRotation = Quaternion.Identity;
            Join(car, cell);
            return;
        }

        bool isOnItsWay = car.GetComponent<BoardItemUndoComponent>()!.IsCrossRoadAnimationPlaying();
        var from = isOnItsWay ? view.CarWaitPoint : car.BoardItemView.Transform.Position;
        var drive = Sequence.On(car.BoardItemView.Object);
        if (!isOnItsWay)
            drive.Append(car.GetComponent<ICarMotion>()!.GetIdleStartSequence());
        DriveIntoCell(drive, car, from, cell);
        Start(car, drive, replacesOthers: false);
        PlayArrival();
    }

    private void DriveIntoCell(Sequence drive, IBoardItem car, Vector3 from, Cell cell) => drive
        .Append(Drive(car, from, cell.WorldPosition, config.BezierPathToCellPointOffset, config.ToCellDuration, config.ToCellMoveCurve))
        .Join(car.BoardItemView!.Object.TurnTo(0, config.ToCellDuration).With(config.ToCellRotateCurve))
        .AppendCall(() =>
        {
            Settle(car);
            Join(car, cell);
        });

    /// <summary>Backwards out of the cell.</summary>
    private void DriveBackToWaitingPosition(IBoardItem car)
    {
        ((BasicCarBoardItemView)car.BoardItemView!).ChangePosition(_crossroad.BoardPosition);
        var interaction = car.GetComponent<BoardItemInteractionComponent>()!;
        interaction.EnableStrategy = _board.Services.Strategies.BasicCarEnableStrategy;
        interaction.DisableItem(withVisuals: true);
        SetOnTheRoad(car);
        var from = car.BoardItemView.Transform.Position;
        var way = Drive(car, from, view.CarWaitPoint, Vector3.Zero, config.ToCellDuration, config.ToCellMoveCurve);
        var drive = Sequence.On(car.BoardItemView.Object).Append(way)
            .Join(car.BoardItemView.Object.TurnTo(view.CarRotation, config.ToCellDuration).With(config.ToCellRotateCurve))
            .AppendCall(() =>
            {
                Settle(car);
                LetWait(car);
            });
        Start(car, drive, replacesOthers: true);
    }

    private void DriveBackIntoStreet(IBoardItem car)
    {
        SetOnTheRoad(car);
        var from = car.BoardItemView!.Transform.Position;
        var way = Drive(car, from, view.CarSpawnPoint, Vector3.Zero, StreetSeconds, config.ToWaitingMoveCurve);
        Start(car, Sequence.On(car.BoardItemView.Object).Append(way).AppendCall(car.Destroy), replacesOthers: true);
    }

    private Tween Drive(IBoardItem car, Vector3 from, Vector3 to, Vector3 offset, float seconds, Curve curve) =>
        car.BoardItemView!.Object.FollowPath(
            BezierUtils.Get2NodeBezierControlPointsXYConfigurable(from, to, Vector3.Zero, view.Mirror(offset)), seconds, PathKind.CubicBezier).With(curve);

    private void Start(IBoardItem car, Tween drive, bool replacesOthers) =>
        car.GetComponent<BoardItemUndoComponent>()!.AddCrossroadAnimation(_board.Follow(drive), replacesOthers);

    private void SetOnTheRoad(IBoardItem car)
    {
        var interaction = car.GetComponent<BoardItemInteractionComponent>()!;
        interaction.EnableStrategy = _board.Services.Strategies.BasicCarOnTheRoadEnableStrategy;
        interaction.SetClickStrategy(_board.Services.Strategies.BasicCarOnTheRoadClickStrategy);
        if (car.GetComponent<IBoardItemVisual>() is not { } visual)
            return;
        visual.ResetBodyTransform();
        visual.ResetBodyRotation();
        visual.ResetBodyPosition();
    }

    private static void PlayArrival() => SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.WexmoorCrossroadArrive);

    private static void Settle(IBoardItem car)
    {
        var visual = car.GetComponent<IBoardItemVisual>();
        visual?.PlayBodyXRotationShake(isIntroAnimation: false);
        visual?.PlayFrontPivotScale();
    }

    /// <summary>A tap on it answers, but it stays.</summary>
    private void LetWait(IBoardItem car) =>
        car.GetComponent<BoardItemInteractionComponent>()!.SetClickStrategy(_board.Services.Strategies.BoardClickedStrategy);

    /// <summary>From now on it is a car of the board.</summary>
    private void Join(IBoardItem car, Cell cell)
    {
        var interaction = car.GetComponent<BoardItemInteractionComponent>()!;
        interaction.EnableStrategy = _board.Services.Strategies.BasicCarEnableStrategy;
        if (cell.PathProperties.IsPathFound)
            interaction.EnableItem();
        interaction.SetClickStrategy(_board.Services.Strategies.BoardClickedStrategy);
    }
}
