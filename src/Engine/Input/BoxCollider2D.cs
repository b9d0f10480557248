using System.Numerics;
using Engine.Scenes;

namespace Engine.Input;

/// <summary>The touchable area of something flat.</summary>
public sealed class BoxCollider2D : Component
{
    public Vector2 Size { get; set; } = Vector2.One;

    public Vector2 Offset { get; set; }

    public Bounds Bounds => Bounds.Around(new Vector3(Offset, 0), new Vector3(Size, 0), Transform.LocalToWorld);

    /// <summary>Tests the upright box around the area. What is hidden or scaled to nothing never answers.</summary>
    public bool IsHit(in Ray ray) =>
        !IsDestroyed && Object.IsActiveInTree && Transform.Scale is { X: not 0, Y: not 0 } && Bounds.Intersects(ray);
}
