using System.Numerics;

namespace Modules.Infrastructure;

public static class Vector3Utils
{
    /// <summary>What is left of the way; -1 once more than the whole way is behind.</summary>
    public static float GetDistanceToTargetPosition(Vector3 current, Vector3 start, Vector3 target)
    {
        float left = Vector3.Distance(start, target) - Vector3.Distance(current, start);
        return left < 0 ? -1 : left;
    }

    public static bool WillArriveToTheTarget(Vector3 position, Vector3 previous, Vector3 target) =>
        Vector3.Distance(position, previous) >= Vector3.Distance(target, previous);

    public static bool WillArriveToTheTarget(float position, float previous, float target) =>
        Math.Abs(position - previous) >= Math.Abs(target - previous);

    /// <summary>Both are directions of length 1; only x and y count.</summary>
    public static bool HasDirectionChanged(Vector3 initial, Vector3 current) => initial.X * current.X + initial.Y * current.Y < 0.99f;

    /// <summary>Touching counts.</summary>
    public static bool LineSegmentsIntersect(Vector2 p1, Vector2 q1, Vector2 p2, Vector2 q2)
    {
        var (a, b, c, d) = (Orientation(p1, q1, p2), Orientation(p1, q1, q2), Orientation(p2, q2, p1), Orientation(p2, q2, q1));
        return a != b && c != d
            || a == 0 && IsWithin(p1, p2, q1) || b == 0 && IsWithin(p1, q2, q1)
            || c == 0 && IsWithin(p2, p1, q2) || d == 0 && IsWithin(p2, q1, q2);
    }

    private static int Orientation(Vector2 p, Vector2 q, Vector2 r) =>
        Math.Sign((q.Y - p.Y) * (r.X - q.X) - (q.X - p.X) * (r.Y - q.Y));

    private static bool IsWithin(Vector2 p, Vector2 between, Vector2 q) =>
        between.X <= Math.Max(p.X, q.X) && between.X >= Math.Min(p.X, q.X)
        && between.Y <= Math.Max(p.Y, q.Y) && between.Y >= Math.Min(p.Y, q.Y);
}
