using System.Numerics;
using Engine.Rendering;

namespace Modules.Infrastructure;

/// <summary>The view that a screen was made for, in units.</summary>
public readonly record struct WorldViewUI(Vector2 WorldViewSize)
{
    public float GetAspectRatio() => WorldViewSize.X / WorldViewSize.Y;
}

/// <summary>What orthographic cameras see.</summary>
public static class ViewUtils
{
    /// <summary>The view of home and play.</summary>
    public static readonly Vector2 Portrait = new(10.8f, 19.2f);

    public static Vector2 GetViewSize(Camera camera) => new Vector2(camera.Aspect, 1) * camera.OrthographicSize * 2;

    public static float GetOrthoSizeFromTheWidth(Camera camera, float width) => width / camera.Aspect / 2;

    public static float GetOrthoSizeFromTheHeight(float height) => height / 2;

    /// <summary>A view of this size around the origin.</summary>
    public static UIViewport GetUIViewport(Vector2 size) => new(-size / 2, size / 2);
}
