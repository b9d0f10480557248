using System.Numerics;
using Engine.Scenes;

namespace Engine.Input;

/// <summary>The touchable body of something that stands on the board.</summary>
public sealed class BoxCollider : Component
{
    /// <summary>The distance that is reported for a miss: farther than any hit.</summary>
    public const float Missed = 2147483648;

    public Vector3 Size { get; set; } = Vector3.One;

    public Vector3 Center { get; set; }

    public Bounds Bounds => Bounds.Around(Center, Size, Transform.LocalToWorld);

    public bool IsHit(in Ray ray) => IsHit(ray, out _);

    /// <summary>
    /// Tests the box as it stands, turned and scaled. The distance says how far beside the middle it was hit, along the box's own x
    /// axis: of two neighbours the smaller one was meant. Hidden objects never answer.
    /// </summary>
    public bool IsHit(in Ray ray, out float distanceToCenter)
    {
        distanceToCenter = Missed;
        if (IsDestroyed || !Object.IsActiveInTree)
            return false;
        var scale = Transform.Scale;
        if (scale.X == 0 || scale.Y == 0)
            return false; // shrunk to nothing, where every line would seem to meet it
        var toLocal = Transform.WorldToLocal;
        var origin = Vector3.Transform(ray.Origin, toLocal);
        var direction = Vector3.TransformNormal(ray.Direction, toLocal);
        if (!BoxTest.Hits(origin, direction, Center - Size / 2, Center + Size / 2, out float entry))
            return false;
        distanceToCenter = MathF.Abs(origin.X + entry * direction.X - Center.X);
        return true;
    }
}
