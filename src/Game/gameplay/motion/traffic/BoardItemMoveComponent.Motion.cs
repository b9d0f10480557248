using System.Numerics;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Board;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>One frame of a move: is it there, may it go on, one step.</summary>
public sealed partial class BoardItemMoveComponent
{
    private const float MinWayToCorner = 0.001f;

    public void MotionUpdate(float elapsedTime)
    {
        if (Traits.IsCarried || _path.Count == 0)
            return;
        if (!_hasEnteredFirstNode && _move.CurrentIndex == 0 && _path[0].TryEnter(_movementId))
        {
            _move.HasReachedTarget = false;
            _hasEnteredFirstNode = true;
        }

        MotionState = GetMotionState();
        var phase = GetSubMotionState();
        if (phase != _move.Phase)
        {
            _move.Phase = phase;
            if (_outing.ActionType != PathActionType.OnMatchCall)
                PlayPhase(phase);
        }

        ChooseRotationState();
        switch (MotionState)
        {
            case MotionState.Arrived:
                _tilt.Reset();
                break;
            case MotionState.Stopped:
                StandStill(elapsedTime);
                break;
            default:
                if (_move.Phase == SubMotionState.RegularMotion)
                    Drive(elapsedTime);
                else if (_move.Phase == SubMotionState.IdleEnd && !_gestures.HasSettled)
                    _gestures.Settle();
                if (_animationConfig.EnableTilt)
                    Lean(elapsedTime);
                break;
        }
    }

    private MotionState GetMotionState()
    {
        if (_outing.IsLastOfMatch)
        {
            _gestures.StopSettling();
            return MotionState.Arrived;
        }

        if (_gestures.IsBumping)
            return MotionState.Stopped;
        if (MotionState == MotionState.InMotion && _move.Phase is SubMotionState.RegularMotion or SubMotionState.ToStackTweenMotion)
            return GoOnFromNode();
        if (_move.Phase == SubMotionState.IdleEnd && _gestures.HasSettled)
        {
            _outing.Velocity = 0;
            return MotionState.Arrived;
        }

        if (MotionState == MotionState.Stopped)
        {
            if (TryEnterNextNode() || Traits.AtClosedGate == AtClosedGate.AsksAgain)
                return MotionState.InMotion;
            TakeNewRoad();
        }

        return MotionState;
    }

    private MotionState GoOnFromNode()
    {
        if (!IsAt(CurrentNode.ManipulatedPosition))
            return MotionState.InMotion;
        if (!ReachNode())
            return MotionState;
        bool hasEnteredNext = TryEnterNextNode();
        if (!hasEnteredNext && _move.CurrentIndex == LastIndex)
        {
            SetSubMotionStateIdleEnd();
            return MotionState.InMotion;
        }

        if (hasEnteredNext || Traits.AtClosedGate == AtClosedGate.KeepsRolling)
            return MotionState.InMotion;
        if (_animationConfig.ShouldResetVelocityOnStopped)
            _outing.Velocity = 0;
        return MotionState.Stopped;
    }

    private SubMotionState GetSubMotionState() => _move.Phase switch
    {
        SubMotionState.WaitingForInitialize when IsFlightOutOfHolder() => SubMotionState.UndoToBoardTweenMotion,
        SubMotionState.WaitingForInitialize when Traits.IsRolling => SubMotionState.RegularMotion,
        SubMotionState.WaitingForInitialize when CanTakeOff() => SubMotionState.IdleStart,
        SubMotionState.IdleStart when _gestures.HasWoundUp => SubMotionState.RegularMotion,
        SubMotionState.IdleEnd when _gestures.HasSettled => SubMotionState.WaitingForInitialize,
        SubMotionState.RegularMotion when IsAtHolderEntry() => SubMotionState.ToStackTweenMotion,
        SubMotionState.ToStackTweenMotion when _flight.HasFlownIn => SubMotionState.IdleEnd,
        SubMotionState.UndoToBoardTweenMotion when _flight.HasFlownOut => SubMotionState.RegularMotion,
        _ => _move.Phase,
    };

    private void PlayPhase(SubMotionState phase)
    {
        switch (phase)
        {
            case SubMotionState.IdleStart:
                _gestures.WindUp(Rotations.ToEuler(GetTakeOffHeading()).Z, Traits.IsThroughTunnel);
                if (_outing.ActionType == PathActionType.TunnelSpawn)
                    _gestures.GrowOutOfTunnel();
                else if (_outing.ActionType == PathActionType.TunnelUndoSpawn)
                    _gestures.ShrinkIntoTunnel();
                break;
            case SubMotionState.ToStackTweenMotion:
                _flight.FlyIn(LastNode.ManipulatedPosition, _move.LastPosition, Land);
                break;
            case SubMotionState.UndoToBoardTweenMotion:
                FlyOut();
                break;
        }
    }

    private void Land()
    {
        _move.CurrentIndex = LastIndex;
        _move.HasReachedTarget = false;
    }

    private void FlyOut()
    {
        int boardNode = FirstBoardIndex;
        _flight.FlyOut(_animationPath[boardNode].ManipulatedPosition, _move.LastPosition, () =>
        {
            _outing.Velocity = _animationConfig.MinStackEnterSpeed;
            _move.CurrentIndex = Math.Min(boardNode, LastIndex);
        });
    }

    /// <summary>Asking takes the gate of the next cell, so nobody drives in while the car winds up.</summary>
    private bool CanTakeOff()
    {
        if (_path.Count < 2 || _path[1].TargetType != TargetType.PathProperties)
            return true;
        _move.HoldsNextGate = _path[1].TryEnter(_movementId);
        if (!_move.HoldsNextGate)
            TakeNewRoad();
        return _move.HoldsNextGate;
    }

    private bool IsAtHolderEntry() =>
        _path[_move.CurrentIndex].TargetType == TargetType.StackSpaceEnterMovementRoad && _move.CurrentIndex < LastIndex
        && _outing.ActionType != PathActionType.SuperUndoToStack;

    private bool TryEnterNextNode()
    {
        if (_move.CurrentIndex >= LastIndex || !_path[_move.CurrentIndex + 1].TryEnter(_movementId))
            return false;
        _move.HasReachedTarget = false;
        _move.HoldsNextGate = false;
        _move.CurrentIndex++;
        return true;
    }

    /// <summary>
    /// A car that has to wait follows the newest road from its cell, even if it has closed. Two cars that were sent at different times
    /// may want each other's cell; on the newest roads that can't happen.
    /// </summary>
    private void TakeNewRoad()
    {
        if (!Traits.FollowsNewRoads || _path[_move.CurrentIndex] is not PathProperties { LastRoad: { } next }
            || next == _path[_move.CurrentIndex + 1])
            return;
        _path.RemoveRange(_move.CurrentIndex + 1, LastIndex - _move.CurrentIndex);
        for (var node = next; node is not null && _path.Count <= LevelTrafficController.MaxIterations;)
        {
            _path.Add(node);
            node = node is PathProperties cell ? cell.LastRoad : node.GetNextRoad();
        }

        ChooseAnimationPath();
        _boardItem?.GetComponent<BoardItemUndoComponent>()?.RecordUndoableMove(_path);
    }

    /// <summary>False if whoever heard of it sent the car on another move.</summary>
    private bool ReachNode()
    {
        PlaySkidMark();
        if (_animationConfig.EnableTilt && !Traits.IsMovedInRow)
            _tilt.LeanInto(CurrentNode.RelativeDirection, _outing.Velocity);
        if (_move.HasReachedTarget)
            return true;
        _move.HasReachedTarget = true;
        int moveOrder = _movementId.MoveOrder;
        _path[_move.CurrentIndex].OnTargetReached(_movementId);
        return _movementId.MoveOrder == moveOrder;
    }

    private void Drive(float elapsedTime)
    {
        UpdateVelocity(elapsedTime);
        var before = _transform.Position;
        var target = CurrentNode.ManipulatedPosition;
        float step = _outing.Velocity * elapsedTime;
        bool hasReachedNode = Vector3.Distance(before, target) <= step;
        if (hasReachedNode)
        {
            if (!ReachNode())
                return;
            bool hasEnteredNext = TryEnterNextNode();
            if (_outing.ActionType != PathActionType.TunnelUndoSpawn)
                _transform.Position = hasEnteredNext ? Toward(CurrentNode.ManipulatedPosition) : target;
        }
        else
        {
            _transform.Position = Toward(target);
        }

        _move.LastPosition = before;
        if (!hasReachedNode || _outing.ActionType != PathActionType.TunnelUndoSpawn)
            ApplyRotation(elapsedTime);

        Vector3 Toward(Vector3 place)
        {
            var way = place - before;
            float length = way.Length();
            return length <= step ? place : before + way * (step / length);
        }
    }

    private void StandStill(float elapsedTime)
    {
        _tilt.StandUp();
        _move.Corner = default;
        Lean(elapsedTime);
        if (!_gestures.IsBumping && !_gestures.HasBumped)
            _gestures.Bump(_move.LastPosition);
    }

    private void Lean(float elapsedTime)
    {
        if (Traits.IsMovedInRow)
            _tilt.Reset();
        else
            _tilt.Update(elapsedTime);
    }

    private void PlaySkidMark()
    {
        if (_surroundings is null || _move.CurrentIndex >= LastIndex || !Traits.LeavesSkidMarks)
            return;
        var position = _transform.Position;
        var corner = CurrentNode.ManipulatedPosition;
        // A car that sets off is at its first corner but for rounding, which has any direction.
        if (Vector3.Distance(position, corner) < MinWayToCorner)
            return;
        var next = _animationPath[_move.CurrentIndex + 1];
        float angle = CarHeading.Angle(corner - position, next.Position - corner);
        if (angle > _animationConfig.MinAngleForSkidMark && angle < _animationConfig.MaxAngleForSkidMark
            && !_surroundings.IsPositionInElevatorArea(position))
        {
            _visualComponent?.PuffOut();
            _surroundings.PlaySkidMarkLine(
                position,
                PathMovementHelperUtil.GetSkidMarkDirection(corner - position, next.ManipulatedPosition - corner),
                velocity: 0,
                rotation: default);
        }
    }
}
