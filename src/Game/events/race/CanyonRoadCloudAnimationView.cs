using System.Numerics;
using Engine.Hosting;
using Engine.Scenes;

namespace Modules.Contexts.Home.CanyonRoad;

/// <summary>Swings between two points around its place, for as long as it exists.</summary>
public sealed class CanyonRoadCloudAnimationView : Component, IFrameHook
{
    private Vector3 _start, _end;

    public required Vector3 StartPoint { get; init; }

    public required Vector3 EndPoint { get; init; }

    public float Frequency { get; init; } = 1;

    public float PhaseOffset { get; init; }

    public void OnFrame(float seconds)
    {
        float way = ((float)Math.Sin(World.Current.Time.Now * Frequency + PhaseOffset) + 1) / 2;
        Transform.LocalPosition = Vector3.Lerp(_start, _end, way);
    }

    protected override void OnCreated()
    {
        (_start, _end) = (Transform.LocalPosition + StartPoint, Transform.LocalPosition + EndPoint);
        OnFrame(0);
    }
}
