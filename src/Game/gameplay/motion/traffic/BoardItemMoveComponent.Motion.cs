using System.Numerics;
using Modules.Contexts.GamePlay.Board;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>One frame of a move: is it there, may it go on, one step.</summary>
public sealed partial class BoardItemMoveComponent
{
    public void MotionUpdate(float elapsedTime)
    {
        if (_currentActionType == PathActionType.MagnetCall || _path.Count == 0)
            return;
        if (!_hasEnteredFirstNode && _currentIndex == 0 && _path[0].TryEnter(_movementId))
        {
            _hasReachedTarget = false;
            _hasEnteredFirstNode = true;
        }

        MotionState = GetMotionState();
        var phase = GetSubMotionState();
        if (phase != _subMotionState)
        {
            _subMotionState = phase;
            if (_currentActionType != PathActionType.OnMatchCall)
                PlayPhase(phase);
        }

        ChooseRotationState();
        switch (MotionState)
        {
            case MotionState.Arrived:
                ResetBodyTilt();
                break;
            case MotionState.Stopped:
                StandStill(elapsedTime);
                break;
            default:
                if (_subMotionState == SubMotionState.RegularMotion)
                    Drive(elapsedTime);
                else if (_subMotionState == SubMotionState.IdleEnd && !_idleEndEnded)
                    PlayIdleEnd();
                if (_animationConfig.EnableTilt)
                    UpdateBodyTilt(elapsedTime);
                break;
        }
    }

    private MotionState GetMotionState()
    {
        if (_isOnMatchAnimation)
        {
            Kill(ref _idleEndSequence);
            return MotionState.Arrived;
        }

        if (_isStopAnimationPlaying)
            return MotionState.Stopped;
        if (MotionState == MotionState.InMotion && _subMotionState is SubMotionState.RegularMotion or SubMotionState.ToStackTweenMotion)
            return GoOnFromNode();
        if (_subMotionState == SubMotionState.IdleEnd && _idleEndEnded)
        {
            _itemCurrentVelocity = 0;
            return MotionState.Arrived;
        }

        if (MotionState == MotionState.Stopped)
        {
            if (TryEnterNextNode() || IsUndoMove())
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
        if (!hasEnteredNext && _currentIndex == LastIndex)
        {
            SetSubMotionStateIdleEnd();
            return MotionState.InMotion;
        }

        if (hasEnteredNext || _currentActionType == PathActionType.TunnelSpawn)
            return MotionState.InMotion;
        if (_animationConfig.ShouldResetVelocityOnStopped)
            _itemCurrentVelocity = 0;
        return MotionState.Stopped;
    }

    private SubMotionState GetSubMotionState() => _subMotionState switch
    {
        SubMotionState.WaitingForInitialize when IsFlightOutOfHolder() => SubMotionState.UndoToBoardTweenMotion,
        SubMotionState.WaitingForInitialize when IsRelocated() => SubMotionState.RegularMotion,
        SubMotionState.WaitingForInitialize when CanTakeOff() => SubMotionState.IdleStart,
        SubMotionState.IdleStart when _idleStartEnded => SubMotionState.RegularMotion,
        SubMotionState.IdleEnd when _idleEndEnded => SubMotionState.WaitingForInitialize,
        SubMotionState.RegularMotion when IsAtHolderEntry() => SubMotionState.ToStackTweenMotion,
        SubMotionState.ToStackTweenMotion when _isToStackAnimationCompleted => SubMotionState.IdleEnd,
        SubMotionState.UndoToBoardTweenMotion when _isToBoardFromStackAnimationCompleted => SubMotionState.RegularMotion,
        _ => _subMotionState,
    };

    private void PlayPhase(SubMotionState phase)
    {
        switch (phase)
        {
            case SubMotionState.IdleStart:
                PlayIdleStart();
                PlayTunnelScale();
                break;
            case SubMotionState.ToStackTweenMotion:
                PlayFlightIntoHolder();
                break;
            case SubMotionState.UndoToBoardTweenMotion:
                PlayFlightOutOfHolder();
                break;
        }
    }

    /// <summary>Moves that need no wind-up: the car is on wheels already.</summary>
    private bool IsRelocated() =>
        _currentActionType is PathActionType.SuperUndoRelocation or PathActionType.StackRelocation or PathActionType.SuperUndoToStack;

    private bool IsUndoMove() => _currentActionType is PathActionType.BoardToBoardUndo or PathActionType.StackToBoardUndo;

    /// <summary>Asking takes the gate of the next cell, so nobody drives in while the car winds up.</summary>
    private bool CanTakeOff()
    {
        if (_path.Count < 2 || _path[1].TargetType != TargetType.PathProperties)
            return true;
        _holdsNextGate = _path[1].TryEnter(_movementId);
        if (!_holdsNextGate)
            TakeNewRoad();
        return _holdsNextGate;
    }

    private bool IsAtHolderEntry() =>
        _path[_currentIndex].TargetType == TargetType.StackSpaceEnterMovementRoad && _currentIndex < LastIndex
        && _currentActionType != PathActionType.SuperUndoToStack;

    private bool TryEnterNextNode()
    {
        if (_currentIndex >= LastIndex || !_path[_currentIndex + 1].TryEnter(_movementId))
            return false;
        _hasReachedTarget = false;
        _holdsNextGate = false;
        _currentIndex++;
        return true;
    }

    /// <summary>
    /// A car that has to wait follows the road that leads on from its cell by now. Two cars that were sent at different times may
    /// want each other's cell; on the roads of one moment that can't happen.
    /// </summary>
    private void TakeNewRoad()
    {
        if (_currentActionType != PathActionType.BoardToStack || _path[_currentIndex] is not IRoad { TargetType: TargetType.PathProperties } road
            || road.GetNextRoad() is not { } next || next == _path[_currentIndex + 1])
            return;
        _path.RemoveRange(_currentIndex + 1, LastIndex - _currentIndex);
        for (var node = next; node is not null && _path.Count <= LevelTrafficController.MaxIterations; node = node.GetNextRoad())
            _path.Add(node);
        ChooseAnimationPath();
        _boardItem?.GetComponent<BoardItemUndoComponent>()?.RecordUndoableMove(_path);
    }

    /// <summary>False if whoever heard of it sent the car on another move.</summary>
    private bool ReachNode()
    {
        PlaySkidMark();
        if (_animationConfig.EnableTilt && !IsMovedInRow())
            SetTiltTarget();
        if (_hasReachedTarget)
            return true;
        _hasReachedTarget = true;
        int moveOrder = _movementId.MoveOrder;
        _path[_currentIndex].OnTargetReached(_movementId);
        return _movementId.MoveOrder == moveOrder;
    }

    private void Drive(float elapsedTime)
    {
        UpdateVelocity(elapsedTime);
        var before = _transform.Position;
        var target = CurrentNode.ManipulatedPosition;
        float step = _itemCurrentVelocity * elapsedTime;
        bool hasReachedNode = Vector3.Distance(before, target) <= step;
        if (hasReachedNode)
        {
            if (!ReachNode())
                return;
            bool hasEnteredNext = TryEnterNextNode();
            if (_currentActionType != PathActionType.TunnelUndoSpawn)
                _transform.Position = hasEnteredNext ? Toward(CurrentNode.ManipulatedPosition) : target;
        }
        else
        {
            _transform.Position = Toward(target);
        }

        _lastPosition = before;
        if (!hasReachedNode || _currentActionType != PathActionType.TunnelUndoSpawn)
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
        _targetTiltAngle = 0;
        ResetCornerRotation();
        UpdateBodyTilt(elapsedTime);
        if (!_isStopAnimationPlaying && !_stopAnimationPlayedOnce)
            PlayStopBump();
    }
}
