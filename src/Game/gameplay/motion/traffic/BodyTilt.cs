using System.Numerics;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>The body leans into a bend and rights itself.</summary>
public sealed class BodyTilt(BoardItemMoveAnimationConfig config)
{
    private float _target;
    private float _angle;

    /// <summary>Without one, nobody sees the car.</summary>
    public Transform? Body { get; set; }

    public void LeanInto(RelativeDirection bend, float velocity) => _target = bend switch
    {
        RelativeDirection.Right => config.VelocityTiltFactor * velocity,
        RelativeDirection.Left => -config.VelocityTiltFactor * velocity,
        _ => 0,
    };

    /// <summary>Takes its time.</summary>
    public void StandUp() => _target = 0;

    /// <summary>Once the lean is reached, the target is upright.</summary>
    public void Update(float elapsedTime)
    {
        if (Body is null)
            return;
        float step = config.TiltSpeed * elapsedTime;
        float angle = _angle + Math.Clamp(_target - _angle, -step, step);
        _angle = Math.Clamp(angle, -config.MaxTiltAngle, config.MaxTiltAngle);
        if (MathF.Abs(_angle - _target) <= MathF.Max(MathF.Abs(_target) * 1e-6f, 1e-6f))
            _target = 0;
        Body.LocalRotation = Rotations.FromEuler(new Vector3(0, angle, 0));
    }

    /// <summary>Upright at once.</summary>
    public void Reset()
    {
        _target = 0;
        _angle = 0;
        Body?.LocalRotation = Quaternion.Identity;
    }
}
