using System.Numerics;
using Engine.Hosting;
using Engine.Input;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>
/// Looks along z from where its object stands. Of all enabled cameras the one enabled last is shown. Places on the screen are pixels
/// from the lower left.
/// </summary>
public sealed class Camera : Component
{
    public bool IsOrthographic { get; set; } = true;

    /// <summary>Half the height that an orthographic camera sees.</summary>
    public float OrthographicSize { get; set; } = 9.6f;

    /// <summary>The angle that a perspective camera sees from top to bottom, in degrees.</summary>
    public float FieldOfView { get; set; } = 16.8f;

    /// <summary>
    /// How far what stands on the board leans up the screen, as a part of its height, so that its near side shows. The ground (z = 0)
    /// and all interface layers stay as they are: there a touch needs no correction.
    /// </summary>
    public float Lean { get; set; }

    /// <summary>What light falls over the scene from its upper left.</summary>
    public Sunlight Sun { get; set; } = Sunlight.Afternoon;

    public float Aspect => World.Current.Screen.Aspect;

    /// <summary>Half the height that is seen at this distance from the camera.</summary>
    public float HalfHeightAt(float distance) =>
        IsOrthographic ? OrthographicSize : distance * MathF.Tan(FieldOfView * MathF.PI / 360);

    /// <param name="point">Pixels from the lower left.</param>
    /// <param name="depth">Distance from the camera; the plane of the interface or the ground.</param>
    public Vector3 ScreenToWorld(Vector2 point, float depth)
    {
        var screen = World.Current.Screen;
        return ViewportToWorld(new Vector2(point.X / screen.Width, point.Y / screen.Height), depth);
    }

    /// <param name="point">From 0 to 1, origin at the lower left.</param>
    /// <param name="depth">Distance from the camera.</param>
    public Vector3 ViewportToWorld(Vector2 point, float depth)
    {
        float half = HalfHeightAt(depth);
        var local = new Vector3((point.X * 2 - 1) * half * Aspect, (point.Y * 2 - 1) * half, depth);
        return Transform.Position + Vector3.Transform(local, Transform.Rotation);
    }

    /// <summary>What lies under this point, also of tall things: the ray leans as they do.</summary>
    public Ray ScreenToRay(Vector2 point)
    {
        var near = Upright(ScreenToWorld(point, 0));
        var far = Upright(ScreenToWorld(point, 1));
        return new Ray(near, Vector3.Normalize(far - near));

        Vector3 Upright(Vector3 seen) => seen with { Y = seen.Y + Lean * seen.Z };
    }

    /// <summary>Pixels from the lower left and, as z, the distance from the camera; the counterpart of <see cref="ScreenToWorld"/>.</summary>
    public Vector3 WorldToScreen(Vector3 place)
    {
        var screen = World.Current.Screen;
        var local = Vector3.Transform(place - Transform.Position, Quaternion.Conjugate(Transform.Rotation));
        float half = HalfHeightAt(local.Z);
        return new Vector3(
            (local.X / (half * Aspect) + 1) / 2 * screen.Width, (local.Y / half + 1) / 2 * screen.Height, local.Z);
    }

    protected internal override void OnEnabled() => World.Current.Cameras.Add(this);

    protected internal override void OnDisabled() => World.Current.Cameras.Remove(this);
}
