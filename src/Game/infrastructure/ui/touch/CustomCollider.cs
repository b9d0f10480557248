using System.Numerics;
using Engine.Input;
using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>The box of a touchable thing, whether it is flat or stands on the board.</summary>
public sealed class CustomCollider
{
    private BoxCollider2D? _flat;
    private BoxCollider? _box;

    public Vector2 Size => _flat?.Size ?? new Vector2(Box.Size.X, Box.Size.Y);

    public Vector2 Offset => _flat?.Offset ?? new Vector2(Box.Center.X, Box.Center.Y);

    public Bounds Bounds => _flat?.Bounds ?? Box.Bounds;

    public Transform Transform => _flat?.Transform ?? Box.Transform;

    private BoxCollider Box => _box ?? throw new InvalidOperationException("This collider was not given its box.");

    /// <summary>The flat box of an object, else its solid one.</summary>
    public static CustomCollider Of(GameObject node)
    {
        var collider = new CustomCollider();
        if (node.Get<BoxCollider2D>() is { } flat)
            collider.Initialize(flat);
        else
            collider.Initialize(node.Get<BoxCollider>()
                ?? throw new InvalidOperationException($"\"{node.Name}\" can be touched but has no box collider."));
        return collider;
    }

    public void Initialize(BoxCollider2D box) => (_flat, _box) = (box, null);

    public void Initialize(BoxCollider box) => (_flat, _box) = (null, box);

    public bool IntersectRay(Ray ray) => _flat?.IsHit(ray) ?? RayIntersectsBox(ray, Box, out _);

    /// <summary>The distance says how far beside the middle it was hit: of two neighbours that are both hit, the nearer was meant.</summary>
    public static bool RayIntersectsBox(Ray ray, BoxCollider box, out float distanceToCenter) => box.IsHit(ray, out distanceToCenter);
}
