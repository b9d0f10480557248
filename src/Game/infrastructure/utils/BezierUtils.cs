using System.Numerics;
using Engine.Animation;
using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>
/// Curved flights. A path holds the end first, then the handle near the start, then the handle near the end, as path tweens want it.
/// </summary>
public static class BezierUtils
{
    public static Vector3[] Get2NodeBezierControlPointsXYConfigurable(Vector3 start, Vector3 end, Vector3 aOffset, Vector3 bOffset) =>
        [end, new(start.X + aOffset.X, start.Y + aOffset.Y, 0), new(end.X + bOffset.X, end.Y + bOffset.Y, 0)];

    public static Vector3[] Get2NodeBezierControlPointsXYZConfigurable(Vector3 start, Vector3 end, Vector3 aOffset, Vector3 bOffset) =>
        [end, start + aOffset, end + bOffset];

    public static Vector3[] Get2NodeBezierPathControlPointsAnchoredX(Transform transform, Vector3 end, float heightOffset) =>
        [end, new(transform.Position.X, heightOffset, 0), new(end.X, heightOffset, 0)];

    /// <summary>A point of the quadratic curve through the handles in the order of the array.</summary>
    public static Vector3 GetBezierPointAtTime(Vector3[] path, float t) =>
        (1 - t) * (1 - t) * path[0] + 2 * (1 - t) * t * path[1] + t * t * path[2];

    public static float GetBezierPathLength(Vector3[] path, int segments)
    {
        float length = 0;
        var from = path[0];
        for (int i = 1; i <= segments; i++)
        {
            var to = GetBezierPointAtTime(path, (float)i / segments);
            length += Vector3.Distance(from, to);
            from = to;
        }

        return length;
    }

    public static Tween DOVectorJump(Transform transform, Vector3 endValue, Vector3 upVector, float jumpheight, float duration)
    {
        var start = transform.Position;
        return Tween.Number(0, 1, duration, t => transform.Position = CalcJumpVector(start, endValue, t, upVector, jumpheight), transform);
    }

    /// <summary>A straight way with a jump on top, highest in the middle.</summary>
    public static Vector3 CalcJumpVector(Vector3 from, Vector3 to, float time, Vector3 upVector, float jumpheight)
    {
        var up = upVector.Length() < 0.00001f ? Vector3.Zero : Vector3.Normalize(upVector);
        return from + (to - from) * time + up * (4 * time - 4 * time * time) * jumpheight;
    }
}
