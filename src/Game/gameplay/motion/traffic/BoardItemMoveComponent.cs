using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.GamePlay.BoardItems;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>The phase of a move.</summary>
public enum SubMotionState
{
    WaitingForInitialize = 0,

    /// <summary>Winding up.</summary>
    IdleStart = 1,

    /// <summary>Settling at the end.</summary>
    IdleEnd = 2,

    /// <summary>Driving from node to node.</summary>
    RegularMotion = 3,

    /// <summary>Flying into the holder place.</summary>
    ToStackTweenMotion = 4,

    /// <summary>Flying out of the holder, back to the board.</summary>
    UndoToBoardTweenMotion = 5,
}

/// <summary>
/// Drives one car along its path. The traffic controller starts the moves and calls <see cref="MotionUpdate"/> every frame until the
/// car has arrived. Driving is done here, step by step; winding up, settling and the flights are tweens that this waits for.
/// </summary>
public sealed partial class BoardItemMoveComponent : ICarMotion
{
    private const float SamePlace = 1e-10f;

    private readonly Transform _transform;
    private readonly GameObject _car;
    private readonly BoardItemMoveAnimationConfig _animationConfig;
    private readonly IBoardItemVisual? _visualComponent;
    private readonly ICarSurroundings? _surroundings;
    private readonly List<ITarget> _path = [];
    private readonly AnimationPath _animationPath;
    private readonly MovementId _movementId = new();
    private readonly BodyTilt _tilt;
    private readonly CarGestures _gestures;
    private readonly HolderFlight _flight;

    private IBoardItem? _boardItem;

    public BoardItemMoveComponent(
        Transform transform, BoardItemMoveAnimationConfig animationConfig, IBoardItemVisual? visualComponent, ICarSurroundings? surroundings = null)
    {
        _transform = transform;
        _car = transform.Object;
        _animationConfig = animationConfig;
        _visualComponent = visualComponent;
        _surroundings = surroundings;
        _animationPath = new AnimationPath(animationConfig);
        _tilt = new BodyTilt(animationConfig);
        _gestures = new CarGestures(transform, animationConfig, visualComponent, _tilt);
        _flight = new HolderFlight(transform, animationConfig, _tilt);
    }

    /// <summary>Wired to the pivots of a car.</summary>
    public static BoardItemMoveComponent Create(
        BasicCarBoardItemView view, IBoardItemVisual? visualComponent, BoardItemMoveAnimationConfig config, ICarSurroundings? surroundings = null)
    {
        var motion = new BoardItemMoveComponent(view.Transform, config, visualComponent, surroundings);
        motion.SetChildTransform(view.BodyTransform);
        motion.SetBodyParent(view.BodyParent);
        motion.SetBackScalePivot(view.BackScalePivot);
        return motion;
    }

    public void SetChildTransform(Transform body) => _gestures.Body = body;

    public void SetBodyParent(Transform bodyParent) => _gestures.BodyParent = bodyParent;

    public void SetBackScalePivot(Transform backPivot) => _gestures.BackPivot = backPivot;

    public MotionState MotionState
    {
        get => _move.MotionState;
        private set => _move.MotionState = value;
    }

    public int MovementIndex => _move.CurrentIndex;

    public IBoardItemVisual? VisualComponent => _visualComponent;

    private MoveTraits Traits => MoveTraits.Of(_outing.ActionType);

    /// <summary>Undo brings the car back to its cell.</summary>
    private bool IsDrivenHome => _path is [.., { TargetType: TargetType.UndoFinishRoadBoard }];

    private int LastIndex => _path.Count - 1;

    private int FirstBoardIndex =>
        Math.Max(0, _path.FindIndex(node => node.TargetType is TargetType.UndoFinishRoadBoard or TargetType.PathProperties));

    private AnimationNode CurrentNode => _animationPath[_move.CurrentIndex];

    private AnimationNode LastNode => _animationPath[_animationPath.Count - 1];

    public IReadOnlyList<ITarget> GetPath() => _path;

    /// <summary>The places that an Undo which has just begun takes the car through. The path's own nodes don't tell: it cuts and flies.</summary>
    public List<Vector3> GetWayBack()
    {
        List<Vector3> way = [_transform.Position];
        int next = _move.CurrentIndex;
        if (IsFlightOutOfHolder())
        {
            next = FirstBoardIndex;
            way.AddRange(_flight.TraceWayOut(_animationPath[next].ManipulatedPosition));
        }

        for (; next < _animationPath.Count; next++)
            way.Add(_animationPath[next].ManipulatedPosition);
        return way;
    }

    public MovementId GetMovementId() => _movementId;

    public void ResetMovementOrder() => _movementId.MoveOrder = MovementId.None;

    public void Initialize(IBoardItem boardItem)
    {
        _boardItem = boardItem;
        _animationPath.Clear();
        _transform.LocalScale = Vector3.One;
        MotionState = MotionState.Arrived;
    }

    /// <summary>Ends whatever the car does and sends it along a path, which is copied.</summary>
    public void StartNewMove(IReadOnlyList<ITarget> path, int instanceId, int moveOrder)
    {
        CancelMove();
        _path.Clear();
        for (int i = 0; i < path.Count; i++)
            _path.Add(path[i]);
        _movementId.MoveOrder = moveOrder;
        _movementId.InstanceId = instanceId;
        if (!Traits.IsCarried)
            _outing.ActionType = PathActionTypes.Of(_path);
        ChooseAnimationPath();
        _visualComponent?.HandleSmokeOnActionType(_outing.ActionType);
    }

    /// <summary>The delay belongs to the order, the car does not wait.</summary>
    public void StartDelayedMove(IReadOnlyList<ITarget> path, int instanceId, int moveOrder, float delay) =>
        StartNewMove(path, instanceId, moveOrder);

    /// <summary>The magnet lifts the car: from now on nothing here moves it.</summary>
    public void OnMagnetCall()
    {
        _outing.ActionType = PathActionType.MagnetCall;
        if (!_flight.HasWayIn)
            return;
        _flight.KillWayIn();
        _tilt.Reset();
        Tweens.KillAll(_car);
    }

    public void OnMagnetComplete() => _outing.ActionType = PathActionType.Null;

    public void OnTunnelSpawnComplete() => _outing.ActionType = PathActionType.Null;

    public void OnMatchAnimationCall()
    {
        _outing.ActionType = PathActionType.OnMatchCall;
        Tweens.KillAll(_car);
    }

    public void OnStackLastItemForMatchAnimation() => _outing.IsLastOfMatch = true;

    public void OnShuffleCall()
    {
        _outing.ActionType = PathActionType.ShuffleCall;
        _visualComponent?.HandleSmokeOnActionType(_outing.ActionType);
    }

    public bool CloseEnoughToStack()
    {
        var way = LastNode.ManipulatedPosition - _transform.Position;
        if (new Vector2(way.X, way.Y).Length() >= _animationConfig.ForceEnterStackDistanceThreshold)
            return false;
        _path[^1].OnTargetReached(_movementId);
        MotionState = MotionState.Arrived;
        return true;
    }

    public void OnStackPositionChanged()
    {
        ChooseAnimationPath();
        if (MotionState != MotionState.InMotion || _move.Phase != SubMotionState.ToStackTweenMotion)
            return;
        _flight.KillWayIn();
        if (!Traits.IsCarried)
            _flight.AimAgain(LastNode.ManipulatedPosition, Land);
    }

    /// <summary>For the sequence of the crossroad that sends its waiting car onto its cell.</summary>
    public Tween GetIdleStartSequence() => _gestures.CreateWindUp(Traits.IsThroughTunnel);

    public void PlayObscuredIdleAnimation()
    {
        if (!Traits.IgnoresTaps)
            _gestures.Refuse();
    }

    public void PlayOnQuestionMarkOpenAnimation() => _gestures.SpringOut();

    public bool IsArrivedAtFinalStop() => _animationPath.Count > 0 && IsAt(LastNode.ManipulatedPosition);

    public void SetSubMotionStateIdleEnd()
    {
        _outing.Velocity = 0;
        _gestures.Unsettle();
        _move.Phase = SubMotionState.IdleEnd;
    }

    /// <summary>A crossroad takes a car back that it had just sent.</summary>
    public void OnForceArrived()
    {
        CancelMove();
        _flight.KillWayOut();
        MotionState = MotionState.Arrived;
        _car.ScaleTo(1, 0.1f); // it may have been winding up or settling
    }

    /// <summary>The car goes back to its pool and must come out as new, whatever was going on.</summary>
    public void Dispose()
    {
        _flight.Reset();
        _gestures.Reset();
        _transform.Rotation = CarHeading.Resting;
        _path.Clear();
        _animationPath.Dispose();
        ResetMovementOrder();
        _move = default;
        _outing = default;
    }

    private void CancelMove()
    {
        _gestures.Cancel();
        _flight.KillWayIn();
        if (_move.CurrentIndex < _path.Count)
            _path[_move.CurrentIndex].OnMovementCancelled(_movementId);
        if (_move.HoldsNextGate)
            _path[_move.CurrentIndex + 1].OnMovementCancelled(_movementId);
        _move = new Move { LastPosition = _transform.Position };
    }

    private void ChooseAnimationPath()
    {
        if (IsFlightOutOfHolder())
            _animationPath.CopyStored();
        else if (_outing.ActionType == PathActionType.BoardToBoardUndo)
        {
            int start = _animationPath.CopyStored(_path.Count);
            _move.CurrentIndex = IsOnLaneBesideExit() ? 0 : start;
        }
        else
            _move.CurrentIndex = Math.Max(_move.CurrentIndex, _animationPath.Build(_path, _movementId, _outing.ActionType, _transform.Position));
    }

    /// <summary>From there the straight way to the board leads over the kerb.</summary>
    private bool IsOnLaneBesideExit() => _path is [{ TargetType: TargetType.StackSpaceEnterMovementUndoRoad }, ..]
        && MathF.Abs(_transform.Position.X - _animationPath[0].Position.X) > 1;

    private bool IsFlightOutOfHolder() =>
        _path.Count > 0 && _path[^1].TargetType == TargetType.UndoFinishRoadBoard && Contains(TargetType.StackLandingUndoRoad);

    private bool Contains(TargetType type)
    {
        foreach (var target in _path)
            if (target.TargetType == type)
                return true;
        return false;
    }

    private bool IsAt(Vector3 place) => Vector3.DistanceSquared(_transform.Position, place) < SamePlace;
}
