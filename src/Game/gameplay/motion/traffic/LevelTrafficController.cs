/*
 * Keeps the list of moving cars and drives it once a frame. A start method lays out a path, and
 * Start gives the car a new move number and enters it in the update list; FrameUpdate then moves
 * each listed car until it arrives. The number ties everything together: list entries, held gates
 * and waiting follow-up moves are matched by it, and an entry whose number no longer fits its car
 * is dropped. Initialize must run before anything else, and Clear ends a board.
 */
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>Owns every car's move: builds its path from a road, gives it its order, and moves all cars once a frame.</summary>
public sealed class LevelTrafficController : ILevelTraffic, IService, IFrameUpdate
{
    /// <summary>No board is that long: a longer chain runs in a circle.</summary>
    public const int MaxIterations = 1000;

    private LevelTrafficUpdateList _levelTrafficUpdateList = null!;
    /// <summary>
    /// One buffer for all built paths: its content holds until the next BuildPath or Clear.
    /// </summary>
    private List<ITarget> _targets = null!;
    /// <summary>
    /// Follow-up moves, each under the number of the move that it waits for.
    /// </summary>
    private Dictionary<int, LevelTrafficMoveOrder> _moveOrders = null!;
    private ObjectPool<LevelTrafficMoveOrder> _moveOrderPool = null!;
    /// <summary>
    /// The number that the next move gets.
    /// </summary>
    private int _moveOrder;
    private bool _isMovementEnabled;
    private bool _isPlayableTutorialActive;
    private bool _isThereAnyMovingItem;

    public TrafficDestinationController TrafficDestinationController { get; private set; } = null!;

    public ILevelSplitMover? LevelSplitMover { get; set; }

    /// <summary>The board in play; the level sets it when the board begins.</summary>
    public CellGrid? Grid { get; set; }

    /// <summary>Called once when the last car has come to rest.</summary>
    public Action? CheckLevelWinOrLose { get; set; }

    /// <summary>
    /// Creates the list that the destination controller shares. Cars stand still afterwards until
    /// EnableMovement or the playable tutorial lets them go.
    /// </summary>
    public void Initialize()
    {
        _levelTrafficUpdateList = new LevelTrafficUpdateList();
        _targets = [];
        _moveOrders = [];
        _moveOrderPool = new ObjectPool<LevelTrafficMoveOrder>();
        TrafficDestinationController = new TrafficDestinationController(_levelTrafficUpdateList);
        _moveOrder = 0;
        _isMovementEnabled = false;
    }

    public void EnableMovement() => _isMovementEnabled = true;

    public void DisableMovement() => _isMovementEnabled = false;

    public void ActivatePlayableTutorial() => _isPlayableTutorialActive = true;

    public void DeactivatePlayableTutorial() => _isPlayableTutorialActive = false;

    /// <summary>
    /// Changes in FrameUpdate and Clear alone: a car just started doesn't count yet, and after the
    /// last arrival this stays true until a later frame finds the list empty.
    /// </summary>
    public bool IsThereAnMovingItem() => _isThereAnyMovingItem;

    public bool IsThereAnyPendingMove() => _levelTrafficUpdateList.PendingCount > 0;

    public void StartUndoableMove(IRoad startingRoad, IBoardItem boardItem)
    {
        BuildPath(startingRoad, null);
        Start(boardItem, _targets, 0);
        boardItem.GetComponent<BoardItemUndoComponent>()?.RecordUndoableMove(_targets);
    }

    public void StartMove(IRoad startingRoad, IBoardItem boardItem) => StartDelayedMove(startingRoad, boardItem, 0);

    /// <summary>Along a ready path, such as the way back that Undo worked out.</summary>
    public void StartMove(IReadOnlyList<ITarget> reversedPath, IBoardItem boardItem)
    {
        Start(boardItem, reversedPath, 0);
        boardItem.GetComponent<BoardItemUndoComponent>()?.RecordNotUndoableMove();
    }

    public void StartDelayedMove(IRoad startingRoad, IBoardItem boardItem, float delay)
    {
        BuildPath(startingRoad, null);
        Start(boardItem, _targets, delay);
        boardItem.GetComponent<BoardItemUndoComponent>()?.RecordNotUndoableMove();
    }

    public void StartMoveToTarget(IRoad startRoad, IRoad targetRoad, IBoardItem boardItem)
    {
        BuildPath(startRoad, targetRoad);
        // Picks the overload for ready paths, so the move is recorded as not undoable.
        StartMove(_targets, boardItem);
    }

    public void StartSequentialMove(IRoad startRoad, IBoardItem boardItem)
    {
        var motion = boardItem.GetComponent<BoardItemMoveComponent>()!;
        if (motion.MotionState == MotionState.Arrived)
        {
            StartMove(startRoad, boardItem);
            return;
        }

        var order = _moveOrderPool.Get();
        order.StartRoad = startRoad;
        order.BoardItem = boardItem;
        // If the car drives move 7, the order waits under 7 and starts when 7 arrives. A move can
        // have one follow-up: Add throws on a second.
        _moveOrders.Add(motion.GetMovementId().MoveOrder, order);
    }

    /// <summary>The magnet takes the car out of traffic and opens the gates that it held.</summary>
    public void StartMagnetMove(IBoardItem boardItem)
    {
        var motion = boardItem.GetComponent<BoardItemMoveComponent>()!;
        motion.OnMagnetCall();
        int moveOrder = motion.GetMovementId().MoveOrder;
        // Without a move there is no list entry to remove and no gate to look for.
        if (moveOrder == MovementId.None)
            return;
        _levelTrafficUpdateList.Remove(moveOrder);
        foreach (var cell in Grid ?? Enumerable.Empty<Cell>())
            if (cell.PathProperties.GetCurrentID() == moveOrder)
                cell.PathProperties.RemoveMagnetItem();
    }

    public void ForceStopBoardItem(IBoardItem boardItem)
    {
        if (boardItem.GetComponent<BoardItemMoveComponent>() is not { } motion)
            return;
        _levelTrafficUpdateList.Remove(motion.GetMovementId().MoveOrder);
        // Without its number the car no longer matches an entry still being worked through in this
        // frame, so Move skips it.
        motion.ResetMovementOrder();
    }

    /// <summary>The board ends: the next one counts its moves from 0.</summary>
    public void Clear()
    {
        _targets.Clear();
        _levelTrafficUpdateList.Clear();
        TrafficDestinationController.Clear();
        // Numbers repeat from here on, so nothing may survive under an old one: a follow-up left
        // under 3 would start when the next board's move 3 arrives.
        _moveOrder = 0;
        // Otherwise the next frame with an empty list would ask for win or lose on account of the
        // board that was cleared.
        _isThereAnyMovingItem = false;
        foreach (var order in _moveOrders.Values)
            order.OnRecycle();
        _moveOrders.Clear();
    }

    public void FrameUpdate(float elapsedSeconds)
    {
        // The scroll has the frame to itself: the list isn't refreshed and no car moves.
        if (LevelSplitMover is { IsMoving: true } mover)
        {
            mover.Move();
            return;
        }

        _levelTrafficUpdateList.Refresh();
        // Either switch is enough to let the cars drive.
        if (!_isMovementEnabled && !_isPlayableTutorialActive)
            return;
        var items = _levelTrafficUpdateList.BoardItems;
        if (items.Count > 0)
        {
            _isThereAnyMovingItem = true;
            for (int i = 0; i < items.Count; i++)
                Move(items[i], elapsedSeconds);
            TrafficDestinationController.FrameUpdate();
        }
        else if (_isThereAnyMovingItem)
        {
            // Lowered before the call, so the question is asked once and not in each idle frame.
            _isThereAnyMovingItem = false;
            CheckLevelWinOrLose?.Invoke();
        }
    }

    private void Move(in MovingItem item, float elapsedSeconds)
    {
        var motion = item.Motion;
        if (motion.GetMovementId().MoveOrder != item.MoveOrder)
        {
            // Stopped, recycled, or sent on another move earlier in this frame.
            _levelTrafficUpdateList.Remove(item.MoveOrder);
            return;
        }

        motion.MotionUpdate(elapsedSeconds);
        // The update itself may have sent the car on another move; an arrival counts here just if
        // the number is still the one of this entry.
        if (motion.MotionState != MotionState.Arrived || motion.GetMovementId().MoveOrder != item.MoveOrder)
            return;
        _levelTrafficUpdateList.Remove(item.MoveOrder);
        motion.ResetMovementOrder();
        if (!_moveOrders.Remove(item.MoveOrder, out var next))
            return;
        StartMove(next.StartRoad, next.BoardItem);
        // Recycled last, after its road and car have been read.
        next.OnRecycle();
    }

    private void BuildPath(IRoad startingRoad, IRoad? targetRoad)
    {
        _targets.Clear();
        _targets.Add(startingRoad);
        var road = startingRoad;
        // The target is compared before the next road is asked for, so it becomes the last node:
        // A, B, C, D with target C gives A, B, C. Without a target, or with one off the chain, the
        // path runs to the chain's end, or to 1001 nodes in a circle.
        for (int i = 0; i < MaxIterations && road != targetRoad && road.GetNextRoad() is { } next; i++)
        {
            _targets.Add(next);
            road = next;
        }
    }

    private void Start(IBoardItem boardItem, IReadOnlyList<ITarget> path, float delay)
    {
        var motion = boardItem.GetComponent<BoardItemMoveComponent>()!;
        int oldMoveOrder = motion.GetMovementId().MoveOrder;
        // The old entry goes first, so that a car is not listed for two moves.
        if (oldMoveOrder != MovementId.None)
            _levelTrafficUpdateList.Remove(oldMoveOrder);
        int moveOrder = _moveOrder++;
        motion.StartDelayedMove(path, boardItem.InstanceId, moveOrder, delay);
        _levelTrafficUpdateList.Add(moveOrder, boardItem, motion);
    }
}

/// <summary>A move that waits for another one to arrive.</summary>
public sealed class LevelTrafficMoveOrder : PoolableObject<LevelTrafficMoveOrder>
{
    /// <summary>
    /// Set anew after each Get from the pool, as is the car.
    /// </summary>
    public IRoad StartRoad { get; set; } = null!;

    public IBoardItem BoardItem { get; set; } = null!;
}
