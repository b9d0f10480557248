using System.Numerics;
using Engine.Scenes;

namespace Modules.Contexts.Home.Journey;

/// <summary>Sways around its place without ever repeating itself, and leans with the way it goes: balloons, boats, a kite.</summary>
public sealed class HoveringMotion : Component, ILifeHook
{
    private Vector3 _basePosition;
    private Vector3 _baseRotation;
    private float _time;

    /// <summary>Where in its round it begins, for several that hover side by side.</summary>
    public Vector3 Offset { get; init; }

    public required Vector3 Rate { get; init; }

    public required Vector3 Radius { get; init; }

    /// <summary>The larger, the less it leans.</summary>
    public float RotationMultiplier { get; init; } = 1;

    public void OnFrame(float seconds)
    {
        _time += seconds;
        var offset = Radius * new Vector3(MathF.Sin(Rate.X * _time + Offset.X), MathF.Sin(Rate.Y * _time + Offset.Y), MathF.Sin(Rate.Z * _time + Offset.Z));
        float lean = MathF.Atan2(offset.X, 3 * RotationMultiplier - offset.Y);
        Transform.LocalPosition = _basePosition + offset;
        Transform.LocalEulerAngles = _baseRotation + new Vector3(0, 0, float.RadiansToDegrees(lean));
    }

    protected override void OnCreated() => (_basePosition, _baseRotation) = (Transform.LocalPosition, Transform.LocalEulerAngles);
}
