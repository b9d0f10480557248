using System.Numerics;
using Engine.Scenes;

namespace Modules.Contexts.Home.Scenery;

/// <summary>Drifts to one side and comes back from the other.</summary>
public sealed class CloudView : Component, IFrameHook
{
    public Vector3 Speed { get; init; } = Vector3.UnitX;

    public float SpeedScalar { get; init; } = 0.12f;

    /// <summary>Only x counts.</summary>
    public required Vector3 MaxPosition { get; init; }

    public void OnFrame(float seconds)
    {
        var place = Transform.LocalPosition + Speed * (SpeedScalar * seconds);
        Transform.LocalPosition = place.X > MaxPosition.X ? place with { X = -MaxPosition.X } : place;
    }
}
