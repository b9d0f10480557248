using System.Numerics;
using Engine.Scenes;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Motion;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>
/// A cell's road node: what the path finder found for the cell, and a gate that lets one car at a time drive through it. The gate
/// closes when a car is admitted and opens once that car, having reached the cell, is far enough away again.
/// </summary>
public sealed class PathProperties(Cell cell, BoardServices services) : IRoad, IBlockerTarget, IFrameUpdate
{
    public const int EmptyCellId = -1;
    public const int NoPath = int.MaxValue;

    private int _currentMoveOrder = EmptyCellId;
    private bool _isWaitingForClearance;
    private MovementId? _lastMovementId;
    private Transform? _lastCarTransform;
    private ICarMotion? _lastMotion;
    private IBoardItem? _lastBoardItem;

    /// <summary>The last flood came here, so the cell has a road to the holder.</summary>
    public bool IsPathFound { get; set; }

    /// <summary>Steps from the exit row, or <see cref="NoPath"/>.</summary>
    public int PathDistance { get; set; } = NoPath;

    public int DirectionChangeCount { get; set; }

    public Direction PathDirection { get; set; }

    public IRoad? NextRoad { get; set; }

    /// <summary>
    /// The newest road that was found, even if it is closed by now: whoever is on it has to get out. Each leads to a cell that was
    /// reached in the same flood or since, so they never run in a circle.
    /// </summary>
    public IRoad? LastRoad { get; set; }

    public TargetType TargetType => TargetType.PathProperties;

    public IRoad? GetNextRoad() => NextRoad;

    public Vector3 GetPosition(MovementId movementId) => cell.WorldPosition;

    public ITarget Reverse() => this;

    public bool IsBlocked() => _currentMoveOrder != EmptyCellId;

    public int GetCurrentID() => _currentMoveOrder;

    public void OnItemExitFromRoad() => cell.OnBoardItemRemoved.Invoke();

    public void Reset()
    {
        LosePath();
        IsPathFound = false;
    }

    public void LosePath()
    {
        NextRoad = null;
        PathDistance = NoPath;
        DirectionChangeCount = NoPath;
    }

    /// <summary>The tapped car holds the gate of the cell that it starts from.</summary>
    public void OnBoardItemStartToMove(IBoardItem boardItem)
    {
        Remember(boardItem); // a recycled car of earlier must not open the gate under this one
        _currentMoveOrder = _lastMotion?.GetMovementId().MoveOrder ?? EmptyCellId;
    }

    public bool TryEnter(MovementId movementId)
    {
        var car = services.Items.GetBoardItem(movementId.InstanceId);
        if (car?.GetComponent<BoardItemUndoComponent>() is { IsInUndo: true } || _currentMoveOrder == movementId.MoveOrder)
        {
            Remember(car);
            return true;
        }

        if (_lastMovementId is not null && _lastMovementId.InstanceId == movementId.InstanceId)
        {
            // It was here before its move changed: the wait for it to leave begins anew when it gets here again.
            Remember(car);
            _isWaitingForClearance = false;
            return true;
        }

        if (IsBlocked())
            return false;
        Remember(car);
        _currentMoveOrder = movementId.MoveOrder;
        return true;
    }

    public void OnTargetReached(MovementId movementId)
    {
        if (services.Items.GetBoardItem(movementId.InstanceId)?.GetComponent<BoardItemUndoComponent>() is not { IsInUndo: true })
            WaitForClearance(movementId);
    }

    public void OnMovementCancelled(MovementId movementId) => WaitForClearance(movementId);

    /// <summary>The magnet lifted the car that held the gate.</summary>
    public void RemoveMagnetItem() => _currentMoveOrder = EmptyCellId;

    public void FrameUpdate(float elapsedSeconds)
    {
        bool isParked = _lastMotion is { MotionState: MotionState.Arrived };
        bool isGone = _isWaitingForClearance
            ? DidItemGoAway()
            : IsBlocked() && _lastBoardItem is { InstanceId: MovementId.None };
        if (isParked || isGone)
            Release();
    }

    public bool DidItemGoAway()
    {
        float clearance = services.CellAnimationConfig.ClearanceDistance;
        return _lastCarTransform is null || _lastCarTransform.Object.IsDestroyed
            || Vector3.DistanceSquared(_lastCarTransform.Position, cell.WorldPosition) > clearance * clearance;
    }

    private void Remember(IBoardItem? car)
    {
        _lastBoardItem = car;
        _lastMotion = car?.GetComponent<ICarMotion>();
    }

    private void WaitForClearance(MovementId movementId)
    {
        _isWaitingForClearance = true;
        _lastMovementId = movementId;
        _lastCarTransform = services.Items.GetBoardItem(movementId.InstanceId)?.BoardItemView?.Transform;
    }

    private void Release()
    {
        _isWaitingForClearance = false;
        _lastCarTransform = null;
        _lastMotion = null;
        _lastMovementId = null;
        _currentMoveOrder = EmptyCellId;
    }
}
