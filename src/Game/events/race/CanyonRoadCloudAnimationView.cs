using System.Numerics;
using Engine.Scenes;

namespace Modules.Contexts.Home.CanyonRoad;

/// <summary>Swings between two points around its place, for as long as it exists.</summary>
public sealed class CanyonRoadCloudAnimationView : Component, ILifeHook
{
    private Vector3 _start, _end;
    private float _time;

    public required Vector3 StartPoint { get; init; }

    public required Vector3 EndPoint { get; init; }

    public float Frequency { get; init; } = 1;

    public float PhaseOffset { get; init; }

    public void OnFrame(float seconds)
    {
        _time += seconds;
        float way = (MathF.Sin(_time * Frequency + PhaseOffset) + 1) / 2;
        Transform.LocalPosition = Vector3.Lerp(_start, _end, way);
    }

    protected override void OnCreated()
    {
        (_start, _end) = (Transform.LocalPosition + StartPoint, Transform.LocalPosition + EndPoint);
        OnFrame(0);
    }
}
