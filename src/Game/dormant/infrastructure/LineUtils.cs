using System.Numerics;

namespace Modules.Infrastructure;

public static class LineUtils
{
    private const float Tolerance = 0.00001f;

    /// <summary>Turns both points about a third, counter-clockwise.</summary>
    public static (Vector3 A, Vector3 B) RotateAround(Vector3 a, Vector3 b, Vector3 around, float angleDegrees)
    {
        var turn = Matrix4x4.CreateRotationZ(angleDegrees * MathF.PI / 180);
        return (around + Vector3.Transform(a - around, turn), around + Vector3.Transform(b - around, turn));
    }

    /// <summary>Segments that touch or overlap meet too; an overlap meets in its middle.</summary>
    public static bool IntersectLineSegments2D(Vector2 p1start, Vector2 p1end, Vector2 p2start, Vector2 p2end, out Vector2 intersection)
    {
        var r = p1end - p1start;
        var s = p2end - p2start;
        var between = p2start - p1start;
        float d = CrossProduct2D(r, s);
        float n = CrossProduct2D(between, r);
        intersection = Vector2.Zero;

        if (Approximately(d, 0, Tolerance))
        {
            if (!Approximately(n, 0, Tolerance))
                return false;
            float t0 = Vector2.Dot(between, r) / Vector2.Dot(r, r);
            float t1 = t0 + Vector2.Dot(s, r) / Vector2.Dot(r, r);
            if (Vector2.Dot(s, r) < 0)
                Swap(ref t0, ref t1);
            if (!(t0 <= 1 && t1 >= 0))
                return false;
            intersection = p1start + r * ((Math.Max(t0, 0) + Math.Min(t1, 1)) / 2);
            return true;
        }

        float u = n / d;
        float t = CrossProduct2D(between, s) / d;
        if (u is < 0 or > 1 || t is < 0 or > 1)
            return false;
        intersection = p1start + r * t;
        return true;
    }

    public static bool Approximately(float a, float b, float tolerance) => Math.Abs(a - b) <= tolerance;

    public static float CrossProduct2D(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    public static void Swap<T>(ref T lhs, ref T rhs) => (lhs, rhs) = (rhs, lhs);
}
