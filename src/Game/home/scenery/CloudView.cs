/*
 * Scale sets the turning point for the current window, and each frame moves the cloud towards it.
 */
using System.Numerics;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Scenery;

/// <summary>Drifts out of the window on one side and comes back on the other.</summary>
public sealed class CloudView : Component, ILifeHook, IScalable
{
    private Vector3 _maxPosition;

    public Vector3 Speed { get; init; } = Vector3.UnitX;

    public required float SpeedScalar { get; init; }

    public required float Width { get; init; }

    public bool IsScalable => true;

    /// <summary>
    /// Half the window plus half the cloud, so it turns just out of sight: a window of 10 and a
    /// cloud of 3.4 give 6.7.
    /// </summary>
    public void Scale(Vector3 scaleRatio) => _maxPosition = new Vector3((ViewUtils.Portrait.X * scaleRatio.X + Width) / 2, 0, 0);

    public void OnFrame(float seconds)
    {
        var place = Transform.LocalPosition + Speed * (SpeedScalar * seconds);
        Transform.LocalPosition = place.X > _maxPosition.X ? place with { X = -_maxPosition.X } : place;
    }
}
