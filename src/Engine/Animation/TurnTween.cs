/*
 * Turns a transform from the local rotation noted in Begin, either by Slerp to a rotation or by a
 * growing share of some angles, as _isRelative decides.
 */
using System.Numerics;
using Engine.Scenes;

namespace Engine.Animation;

/// <summary>Turns an object: to a rotation on the shortest way, or by angles that may go round many times.</summary>
internal sealed class TurnTween : Tween
{
    private readonly Transform _transform;
    private readonly Quaternion _to;
    private readonly Vector3 _by;
    private readonly bool _isRelative;
    private Quaternion _from;

    public TurnTween(Transform transform, Quaternion to, float seconds)
        : base(transform, seconds)
    {
        _transform = transform;
        _to = to;
    }

    public TurnTween(Transform transform, Vector3 degrees, float seconds)
        : base(transform, seconds)
    {
        _transform = transform;
        _by = degrees;
        _isRelative = true;
    }

    private protected override void Begin()
    {
        _from = _transform.LocalRotation;
        // A quaternion and its negative are the same rotation, so the sign can be the one nearer
        // to _to.
        if (!_isRelative && Quaternion.Dot(_from, _to) < 0)
            _from = -_from;
    }

    private protected override void Apply(float progress) => _transform.LocalRotation = _isRelative
        ? _from * Rotations.FromEuler(_by * progress)
        : Quaternion.Slerp(_from, _to, progress);

    /// <summary>
    /// In degrees, from the present rotation, since _from isn't set yet: a dot of 0.707 gives 2 *
    /// 45 = 90. Min keeps rounding from pushing Acos past 1.
    /// </summary>
    private protected override float Distance() => _isRelative
        ? _by.Length()
        : 2 * MathF.Acos(Math.Min(1, MathF.Abs(Quaternion.Dot(_transform.LocalRotation, _to)))) * 180 / MathF.PI;
}
