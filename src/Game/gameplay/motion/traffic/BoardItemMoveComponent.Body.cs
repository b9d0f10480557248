using System.Numerics;
using Engine.Animation;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>The body on the car's frame: leaning in bends, and the marks that the tyres leave there.</summary>
public sealed partial class BoardItemMoveComponent
{
    private const float MinWayToCorner = 0.001f;

    private Transform? _bodyTransform;
    private Transform? _bodyParent;
    private Transform? _backPivot;
    private Vector3 _bodyRestPosition;

    /// <summary>Leans and shakes.</summary>
    public void SetChildTransform(Transform body)
    {
        _bodyTransform = body;
        _bodyRestPosition = body.LocalPosition;
    }

    /// <summary>Leans back when the car winds up.</summary>
    public void SetBodyParent(Transform bodyParent) => _bodyParent = bodyParent;

    /// <summary>Squashes the car's rear.</summary>
    public void SetBackScalePivot(Transform backPivot) => _backPivot = backPivot;

    private void SetTiltTarget() => _outing.TargetTilt = CurrentNode.RelativeDirection switch
    {
        RelativeDirection.Right => _animationConfig.VelocityTiltFactor * _outing.Velocity,
        RelativeDirection.Left => -_animationConfig.VelocityTiltFactor * _outing.Velocity,
        _ => 0,
    };

    /// <summary>Into the bend and back up again: once the lean is reached, the target is upright.</summary>
    private void UpdateBodyTilt(float elapsedTime)
    {
        if (_bodyTransform is null)
            return;
        if (Traits.IsMovedInRow)
        {
            ResetBodyTilt();
            return;
        }

        float step = _animationConfig.TiltSpeed * elapsedTime;
        float angle = _outing.Tilt + Math.Clamp(_outing.TargetTilt - _outing.Tilt, -step, step);
        _outing.Tilt = Math.Clamp(angle, -_animationConfig.MaxTiltAngle, _animationConfig.MaxTiltAngle);
        if (MathF.Abs(_outing.Tilt - _outing.TargetTilt) <= MathF.Max(MathF.Abs(_outing.TargetTilt) * 1e-6f, 1e-6f))
            _outing.TargetTilt = 0;
        _bodyTransform.LocalRotation = Rotations.FromEuler(new Vector3(0, angle, 0));
    }

    private void ResetBodyTilt()
    {
        _outing.TargetTilt = 0;
        _outing.Tilt = 0;
        _bodyTransform?.LocalRotation = Quaternion.Identity;
    }

    /// <summary>As the template made it, whatever a killed animation left behind.</summary>
    private void ResetLooks()
    {
        _transform.LocalScale = Vector3.One;
        _backPivot?.LocalScale = Vector3.One;
        _bodyParent?.LocalRotation = Quaternion.Identity;
        ResetBody();
    }

    private void ResetBody()
    {
        if (_bodyTransform is null)
            return;
        Tweens.KillAll(_bodyTransform);
        _bodyTransform.LocalRotation = Quaternion.Identity;
        _bodyTransform.LocalPosition = _bodyRestPosition;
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
