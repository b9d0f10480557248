using System.Numerics;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.Motion;

public enum RotationState
{
    RegularRotation = 0,
    RelocationRotation = 1,
    CornerRotation = 2,
    LastNodeRotation = 3,
    ToStackRotation = 4,
    BackwardsBoardRotation = 5,
    BackwardsSuperUndoToStackRotation = 6,
    StackToSuperUndoRotation = 7,
    TunnelUndoRotation = 8,
    UndoOnSuperUndoRotation = 9,
}

/// <summary>Where the car looks.</summary>
public sealed partial class BoardItemMoveComponent
{
    // On the road a car turns this many times its rotation speed, so that it looks along the road at once.
    private const float StraightLineFactor = 5;

    private void ChooseRotationState()
    {
        _move.RotationState = GetRotationState();
        if (_move.RotationState == RotationState.CornerRotation && !_move.Corner.IsEntered)
            StartCorner();
    }

    private RotationState GetRotationState()
    {
        if (Traits.Rotation is { } fixedRotation)
            return fixedRotation;
        if (MustReverse())
            return RotationState.BackwardsBoardRotation;
        if (MotionState == MotionState.InMotion && _move.Phase == SubMotionState.ToStackTweenMotion)
            return RotationState.ToStackRotation;
        if (_move.CurrentIndex == LastIndex)
            return RotationState.LastNodeRotation;
        return MotionState != MotionState.Arrived && _move.Phase == SubMotionState.RegularMotion && !IsZigZagAhead() && GetCorner() >= 0
            ? RotationState.CornerRotation
            : RotationState.RegularRotation;
    }

    /// <summary>The road leads up and away from the holder, so the car backs out of its place. Once it is round, it drives forward.</summary>
    private bool MustReverse()
    {
        if (_move.HasMovedBackwards || _outing.ActionType == PathActionType.BoardToBoardUndo)
            return false;
        int i = _move.CurrentIndex;
        bool mustReverse = i == 0
            ? LeadsUp(0)
            : LeadsUp(i - 1) && (LeadsUp(i + 1) || (i < LastIndex && PathMovementHelperUtil.IsSideways(_animationPath[i + 1].DirectionToNextNode)));
        _move.HasMovedBackwards = !mustReverse;
        return mustReverse;
    }

    private bool LeadsUp(int index) =>
        index < _animationPath.Count && PathMovementHelperUtil.IsUp(_animationPath[index].DirectionToNextNode);

    /// <summary>The corner that the car is close enough to turn for, or -1.</summary>
    private int GetCorner()
    {
        int i = _move.CurrentIndex;
        if (IsCorner(i))
            return i;
        return _path[i + 1].TargetType == TargetType.PathProperties && IsCorner(i + 1) ? i + 1 : -1;
    }

    private bool IsCorner(int index) =>
        index > 0
        && Vector3.Distance(_transform.Position, _animationPath[index].ManipulatedPosition) < _animationConfig.DistanceThresholdForEarlyCornerRotation
        && CarHeading.Angle(_animationPath[index - 1].InitialRotation, _animationPath[index].InitialRotation)
            > _animationConfig.AngleThresholdForCornerRotation;

    /// <summary>One turn right after the other looks better without turning early.</summary>
    private bool IsZigZagAhead()
    {
        int i = _move.CurrentIndex;
        return i + 3 < _path.Count && i + 3 < _animationPath.Count
            && _animationPath[i].RelativeDirection == RelativeDirection.Forward
            && _animationPath[i + 1].RelativeDirection != RelativeDirection.Forward
            && _animationPath[i + 2].RelativeDirection != RelativeDirection.Forward
            && _animationPath[i + 3].RelativeDirection == RelativeDirection.Forward;
    }

    private void StartCorner()
    {
        var corner = _animationPath[GetCorner()];
        _move.Corner = new Corner
        {
            IsEntered = true,
            From = _transform.Rotation,
            To = corner.ManipulatedRotation,
            Length = Vector3.Distance(_transform.Position, corner.ManipulatedPosition),
        };
    }

    private void ApplyRotation(float elapsedTime)
    {
        var config = _animationConfig;
        var rotation = _transform.Rotation;
        switch (_move.RotationState)
        {
            case RotationState.RegularRotation:
                float speed = IsDrivenHome ? config.UndoToBoardRotationSpeed : config.StraightLineRotationSpeed;
                var heading = _animationPath[Math.Max(0, _move.CurrentIndex - 1)].InitialRotation;
                SetRotation(CarHeading.TurnToward(rotation, heading, StraightLineFactor * speed * elapsedTime));
                break;
            case RotationState.RelocationRotation or RotationState.ToStackRotation:
                SetRotation(CarHeading.Resting);
                break;
            case RotationState.CornerRotation:
                TurnInCorner(elapsedTime);
                break;
            case RotationState.LastNodeRotation:
                if (Vector3.Distance(_transform.Position, CurrentNode.ManipulatedPosition) < config.DistanceThresholdToRotateToLastNode)
                    _transform.Rotation = BlendTo(CarHeading.Resting, config.LastNodeRotationSpeed);
                break;
            case RotationState.BackwardsBoardRotation:
                TurnBackwards(elapsedTime);
                break;
            case RotationState.BackwardsSuperUndoToStackRotation:
                var away = _move.CurrentIndex == 0
                    ? CarHeading.Resting
                    : CarHeading.Toward(-_animationPath[_move.CurrentIndex - 1].DirectionToNextNode);
                SetRotation(BlendTo(away, config.BackwardsRotationSpeedOnSuperUndo));
                break;
            case RotationState.StackToSuperUndoRotation:
                var ahead = CarHeading.Toward(CurrentNode.ManipulatedPosition - _transform.Position);
                SetRotation(BlendTo(ahead, config.StackToSuperUndoRotationSpeed));
                break;
            case RotationState.TunnelUndoRotation:
                var inside = Rotations.FromEuler(LastNode.ManipulatedPosition - _transform.Position) * CarHeading.UndoFacing;
                SetRotation(CarHeading.TurnToward(rotation, inside, config.UndoToBoardRotationSpeed * elapsedTime));
                break;
            case RotationState.UndoOnSuperUndoRotation when _move.CurrentIndex > 0:
                var home = CarHeading.Toward(_animationPath[_move.CurrentIndex - 1].DirectionToNextNode);
                _transform.Rotation = BlendTo(home, config.UndoOnSuperUndoRotationSpeed);
                break;
        }

        Quaternion BlendTo(Quaternion to, float rate) => CarHeading.Blend(rotation, to, Math.Clamp(rate * elapsedTime, 0, 1));
    }

    private void TurnInCorner(float elapsedTime)
    {
        _move.Corner.Driven += _outing.Velocity * elapsedTime;
        float progress = _move.Corner.Length > 0
            ? _animationConfig.EarlyCornerRotationCurve.At(_move.Corner.Driven / _move.Corner.Length)
            : 1;
        SetRotation(CarHeading.Blend(_move.Corner.From, _move.Corner.To, Math.Clamp(progress, 0, 1)));
        if (progress >= 1)
            _move.Corner.IsEntered = false;
    }

    private void TurnBackwards(float elapsedTime)
    {
        var config = _animationConfig;
        int turn = _move.CurrentIndex;
        while (turn < _animationPath.Count && LeadsUp(turn))
            turn++;
        var corner = turn < _animationPath.Count ? _animationPath[turn].ManipulatedPosition : Vector3.Zero;
        float distance = Vector3.Distance(_transform.Position, corner);
        if (distance < config.DistanceThresholdForDecelerationOnBackwardsRotation)
            _move.IsSlowingForCorner = true;

        var way = CurrentNode.DirectionToNextNode;
        if (distance < config.DistanceThresholdForRotatingBackwards)
            SetRotation(CarHeading.Blend(
                _transform.Rotation, CarHeading.Toward(way), Math.Clamp(config.BackwardsRotationSpeedLerp * elapsedTime, 0, 1)));
        else if (PathMovementHelperUtil.IsUp(way))
            _transform.Rotation = CarHeading.TurnToward(
                _transform.Rotation, CarHeading.Toward(-way), config.BackwardsRotationSpeedStep * elapsedTime);
    }

    private Quaternion GetTakeOffHeading()
    {
        if (Traits.TakeOffHeading == TakeOffHeading.Unchanged)
            return _transform.Rotation;
        if (Traits.TakeOffHeading == TakeOffHeading.Resting || (_animationPath.Count >= 3 && LeadsUp(0)))
            return CarHeading.Resting; // also when it backs out: with its nose down
        var next = _animationPath.Count >= 2 ? _animationPath[1].ManipulatedPosition : Vector3.Zero;
        return CarHeading.Toward(next - _transform.Position);
    }

    private void SetRotation(Quaternion rotation) =>
        _transform.Rotation = IsDrivenHome ? rotation * CarHeading.UndoFacing : rotation;
}
