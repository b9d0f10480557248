using System.Numerics;
using Engine.Scenes;

namespace Engine.Input;

/// <summary>The touchable area of something flat.</summary>
public sealed class BoxCollider2D : Component
{
    public Vector2 Size { get; set; } = Vector2.One;

    public Vector2 Offset { get; set; }

    public Bounds Bounds => Bounds.Around(new Vector3(Offset, 0), new Vector3(Size, 0), Transform.LocalToWorld);

    /// <summary>Tests the upright box around the area. Hidden objects never answer.</summary>
    public bool IsHit(in Ray ray) => !IsDestroyed && Object.IsActiveInTree && Bounds.Intersects(ray);
}
