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

    private IBoardItem? _boardItem;
    private int _currentIndex;
    private bool _hasReachedTarget;
    private bool _hasEnteredFirstNode;
    private bool _holdsNextGate;
    private bool _isOnMatchAnimation;
    private Vector3 _lastPosition;
    private SubMotionState _subMotionState;
    private PathActionType _currentActionType;

    public BoardItemMoveComponent(
        Transform transform, BoardItemMoveAnimationConfig animationConfig, IBoardItemVisual? visualComponent, ICarSurroundings? surroundings = null)
    {
        _transform = transform;
        _car = transform.Object;
        _animationConfig = animationConfig;
        _visualComponent = visualComponent;
        _surroundings = surroundings;
        _animationPath = new AnimationPath(animationConfig);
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

    public MotionState MotionState { get; private set; }

    public int MovementIndex => _currentIndex;

    public IBoardItemVisual? VisualComponent => _visualComponent;

    private int LastIndex => _path.Count - 1;

    private AnimationNode CurrentNode => _animationPath[_currentIndex];

    private AnimationNode LastNode => _animationPath[_animationPath.Count - 1];

    public IReadOnlyList<ITarget> GetPath() => _path;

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
        if (_currentActionType != PathActionType.MagnetCall)
            _currentActionType = PathActionTypes.Of(_path);
        ChooseAnimationPath();
        _visualComponent?.HandleSmokeOnActionType(_currentActionType);
    }

    /// <summary>The delay belongs to the order, the car does not wait.</summary>
    public void StartDelayedMove(IReadOnlyList<ITarget> path, int instanceId, int moveOrder, float delay) =>
        StartNewMove(path, instanceId, moveOrder);

    /// <summary>The magnet lifts the car: from now on nothing here moves it.</summary>
    public void OnMagnetCall()
    {
        _currentActionType = PathActionType.MagnetCall;
        if (_toStackTween is null && _interruptedToStackSequence is null)
            return;
        KillFlightsIntoHolder();
        ResetBodyTilt();
        Tweens.KillAll(_car);
    }

    public void OnMagnetComplete() => _currentActionType = PathActionType.Null;

    public void OnTunnelSpawnComplete() => _currentActionType = PathActionType.Null;

    public void OnMatchAnimationCall()
    {
        _currentActionType = PathActionType.OnMatchCall;
        Tweens.KillAll(_car);
    }

    public void OnStackLastItemForMatchAnimation() => _isOnMatchAnimation = true;

    public void OnShuffleCall()
    {
        _currentActionType = PathActionType.ShuffleCall;
        _visualComponent?.HandleSmokeOnActionType(_currentActionType);
    }

    public bool IsArrivedAtFinalStop() => _animationPath.Count > 0 && IsAt(LastNode.ManipulatedPosition);

    public void SetSubMotionStateIdleEnd()
    {
        _itemCurrentVelocity = 0;
        _idleEndEnded = false;
        _subMotionState = SubMotionState.IdleEnd;
    }

    /// <summary>A crossroad takes a car back that it had just sent.</summary>
    public void OnForceArrived()
    {
        bool isOutOfShape = _subMotionState is SubMotionState.IdleStart or SubMotionState.IdleEnd;
        CancelMove();
        Kill(ref _toBoardFromStackTween);
        if (isOutOfShape)
            _car.ScaleTo(1, 0.1f).OnComplete(() => MotionState = MotionState.Arrived);
    }

    /// <summary>The car goes back to its pool and must come out as new, whatever was going on.</summary>
    public void Dispose()
    {
        KillAnimations();
        _path.Clear();
        _animationPath.Dispose();
        ResetMovementOrder();
        MotionState = MotionState.InMotion;
        _subMotionState = SubMotionState.WaitingForInitialize;
        _velocityState = VelocityState.Accelerate;
        _rotationState = RotationState.RegularRotation;
        _currentActionType = PathActionType.Null;
        _currentIndex = 0;
        _itemCurrentVelocity = 0;
        _elapsedTimeForBackwardsVelocity = 0;
        _backwardsDisplacementForSlowDown = 0;
        _backwardsDecelerateFlag = false;
        _hasMovedBackwards = false;
        _hasReachedTarget = false;
        _holdsNextGate = false;
        _isOnMatchAnimation = false;
        _lastUsedBoardToStackPositions = null;
        ResetCornerRotation();
        ResetBodyTilt();
        ResetLooks();
        _transform.Rotation = CarHeading.Resting;
    }

    private void CancelMove()
    {
        KillMoveAnimations();
        if (_currentIndex < _path.Count)
            _path[_currentIndex].OnMovementCancelled(_movementId);
        if (_holdsNextGate)
            _path[_currentIndex + 1].OnMovementCancelled(_movementId);
        _holdsNextGate = false;
        MotionState = MotionState.InMotion;
        _subMotionState = SubMotionState.WaitingForInitialize;
        _hasReachedTarget = false;
        _hasMovedBackwards = false;
        _currentIndex = 0;
        _backwardsDisplacementForSlowDown = 0;
        _backwardsDecelerateFlag = false;
        _lastPosition = _transform.Position;
        ResetCornerRotation();
    }

    private void ChooseAnimationPath()
    {
        if (IsFlightOutOfHolder())
            _animationPath.CopyStored();
        else if (_currentActionType == PathActionType.BoardToBoardUndo)
            _currentIndex = _animationPath.CopyStored(_path.Count);
        else
            _currentIndex = Math.Max(_currentIndex, _animationPath.Build(_path, _movementId, _currentActionType, _transform.Position));
    }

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
