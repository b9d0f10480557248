using Engine.Animation;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Motion;

namespace Game.Tests.Gameplay.Board;

/// <summary>A car that stands still until a test puts it onto the next node of its path.</summary>
public sealed class TestMotion(BoardItemView view) : ICarMotion
{
    private readonly MovementId _movementId = new();

    public List<ITarget> Path { get; } = [];

    public MotionState MotionState { get; private set; } = MotionState.Arrived;

    public int MovementIndex { get; private set; }

    public IReadOnlyList<ITarget> GetPath() => Path;

    public MovementId GetMovementId() => _movementId;

    public void Start(IRoad road, int instanceId, int moveOrder)
    {
        Path.Clear();
        for (var next = road; next is not null; next = next.GetNextRoad())
            Path.Add(next);
        MovementIndex = 0;
        MotionState = MotionState.InMotion;
        (_movementId.InstanceId, _movementId.MoveOrder) = (instanceId, moveOrder);
    }

    /// <summary>Reaches the node that it stands for and asks the next one; false when that is closed or there is none.</summary>
    public bool Step()
    {
        var node = Path[MovementIndex];
        view.Transform.Position = node.GetPosition(_movementId);
        if (MovementIndex == Path.Count - 1)
            MotionState = MotionState.Arrived;
        node.OnTargetReached(_movementId);
        if (MovementIndex == Path.Count - 1 || !Path[MovementIndex + 1].TryEnter(_movementId))
            return false;
        MovementIndex++;
        return true;
    }

    public void DriveTo(TargetType type)
    {
        while (Path[MovementIndex].TargetType != type && Step())
        {
        }
    }

    public void DriveToEnd()
    {
        while (Step())
        {
        }
    }

    public bool CloseEnoughToStack() => false;

    public void OnStackPositionChanged()
    {
    }

    public void OnMatchAnimationCall()
    {
    }

    public void OnStackLastItemForMatchAnimation()
    {
    }

    public bool IsArrivedAtFinalStop() => MotionState == MotionState.Arrived;

    public void SetSubMotionStateIdleEnd()
    {
    }

    public void PlayObscuredIdleAnimation()
    {
    }

    public Tween GetIdleStartSequence() => Sequence.Free();

    public void OnForceArrived() => MotionState = MotionState.Arrived;

    public void OnTunnelSpawnComplete()
    {
    }

    public void PlayOnQuestionMarkOpenAnimation()
    {
    }

    public void Dispose() => _movementId.MoveOrder = MovementId.None;
}

/// <summary>Gives each move its order; relocations arrive at once.</summary>
public sealed class TestTraffic : ILevelTraffic
{
    private int _moveOrder;

    public TrafficDestinationController TrafficDestinationController { get; } = new(new LevelTrafficUpdateList());

    public void StartUndoableMove(IRoad startingRoad, IBoardItem boardItem) =>
        boardItem.GetComponent<TestMotion>()!.Start(startingRoad, boardItem.InstanceId, _moveOrder++);

    public void StartMove(IRoad startingRoad, IBoardItem boardItem)
    {
        StartUndoableMove(startingRoad, boardItem);
        boardItem.GetComponent<TestMotion>()!.DriveToEnd();
    }

    public void StartDelayedMove(IRoad startingRoad, IBoardItem boardItem, float delay) => StartMove(startingRoad, boardItem);

    public void StartMoveToTarget(IRoad startRoad, IRoad targetRoad, IBoardItem boardItem) => StartMove(startRoad, boardItem);

    public void StartSequentialMove(IRoad startRoad, IBoardItem boardItem) => StartMove(startRoad, boardItem);

    public void ForceStopBoardItem(IBoardItem boardItem)
    {
    }
}
