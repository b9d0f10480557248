using System.Numerics;

namespace BakedFluid.CustomMesh;

/// <summary>Fills flat outlines with triangles by cutting off one corner after the other.</summary>
public static class Triangulator
{
    /// <param name="outline">In order, either way round, without crossing itself. If it does, it is filled somehow.</param>
    /// <returns>Always two triangles less than points, counter-clockwise; empty if nothing can be filled.</returns>
    public static ushort[] Fill(ReadOnlySpan<Vector3> outline)
    {
        float area = 0;
        for (int i = 0; i < outline.Length; i++)
            area += Cross(Vector3.Zero, outline[i], outline[(i + 1) % outline.Length]);
        if (outline.Length < 3 || !float.IsFinite(area) || MathF.Abs(area) < 1e-6f)
            return [];

        var left = new List<ushort>(outline.Length);
        for (int i = 0; i < outline.Length; i++)
            left.Add((ushort)(area > 0 ? i : outline.Length - 1 - i));
        var triangles = new ushort[(outline.Length - 2) * 3];
        for (int end = 0; end < triangles.Length; end += 3)
        {
            int ear = FindEar(outline, left);
            triangles[end] = left[(ear + left.Count - 1) % left.Count];
            triangles[end + 1] = left[ear];
            triangles[end + 2] = left[(ear + 1) % left.Count];
            left.RemoveAt(ear);
        }

        return triangles;
    }

    /// <summary>Twice the triangle's area; negative if it runs clockwise.</summary>
    public static float Cross(Vector3 a, Vector3 b, Vector3 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);

    /// <summary>The roundest corner that no other point lies in: long slivers would turn over when the outline moves.</summary>
    private static int FindEar(ReadOnlySpan<Vector3> outline, List<ushort> left)
    {
        int best = 0;
        float bestShape = float.MinValue;
        for (int i = 0; i < left.Count; i++)
        {
            ushort before = left[(i + left.Count - 1) % left.Count], after = left[(i + 1) % left.Count];
            var (a, b, c) = (outline[before], outline[left[i]], outline[after]);
            float shape = Cross(a, b, c) / MathF.Max(1e-9f, Vector3.DistanceSquared(a, b) + Vector3.DistanceSquared(b, c) + Vector3.DistanceSquared(c, a));
            if (shape > bestShape && (shape <= 0 || !HoldsAny(outline, left, a, b, c)))
                (best, bestShape) = (i, shape);
        }

        return best;
    }

    private static bool HoldsAny(ReadOnlySpan<Vector3> outline, List<ushort> left, Vector3 a, Vector3 b, Vector3 c)
    {
        foreach (ushort index in left)
        {
            var point = outline[index];
            if (point != a && point != b && point != c && Cross(a, b, point) >= 0 && Cross(b, c, point) >= 0 && Cross(c, a, point) >= 0)
                return true;
        }

        return false;
    }
}
