using System.Numerics;

namespace Engine.Rendering;

public sealed partial class MeshBuilder
{
    /// <summary>
    /// A rounded rectangle at one height: each corner has steps + 1 points, each straight side is cut into pieces, so that a warp can
    /// bend it.
    /// </summary>
    public static Vector3[] RoundRect(
        float halfWidth, float halfLength, float radius, float height, float centreY = 0, int steps = 5, int pieces = 1)
    {
        int stride = steps + pieces;
        var ring = new Vector3[stride * 4];
        for (int corner = 0; corner < 4; corner++)
        {
            var (signX, signY) = corner switch { 0 => (1, 1), 1 => (-1, 1), 2 => (-1, -1), _ => (1, -1) };
            for (int i = 0; i <= steps; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.PI / 2 * (corner + (float)i / steps));
                ring[corner * stride + i] = new Vector3(
                    signX * (halfWidth - radius) + cos * radius, centreY + signY * (halfLength - radius) + sin * radius, height);
            }
        }

        for (int i = 0; i < ring.Length; i++)
            if (i % stride is var at && at > steps)
            {
                int corner = i / stride * stride;
                ring[i] = Vector3.Lerp(ring[corner + steps], ring[(corner + stride) % ring.Length], (float)(at - steps) / pieces);
            }

        return ring;
    }

    public static Vector3[] Circle(float radius, float height, int steps = 5) => RoundRect(radius, radius, radius, height, 0, steps);

    /// <summary>A band along a line on a surface with the given normal; its ends are thin.</summary>
    public void Ribbon(in Surface surface, IReadOnlyList<Vector3> line, float width, Vector3 normal)
    {
        var rings = new Vector3[line.Count][];
        for (int i = 0; i < line.Count; i++)
        {
            var along = line[Math.Min(i + 1, line.Count - 1)] - line[Math.Max(i - 1, 0)];
            float thin = MathF.Min(1, 0.35f + MathF.Min(i, line.Count - 1 - i) * 0.5f);
            var half = Vector3.Normalize(Vector3.Cross(normal, along)) * width / 2 * thin;
            rings[i] = [line[i] + half, line[i] - half];
        }

        Loft(surface, rings, isClosed: false);
    }

    /// <summary>An ellipsoid without the part that a view from above never shows.</summary>
    public void Ball(in Surface surface, Vector3 centre, Vector3 radius, int sides = 10, int rows = 3)
    {
        var rings = new Vector3[rows + 1][];
        for (int row = -1; row < rows; row++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI / 2 * row / rows);
            rings[row + 1] = Around(sides, (x, y) => centre + radius * new Vector3(x * cos, y * cos, sin));
        }

        Loft(surface, rings, radius.Z * (1 - MathF.Sin(MathF.PI / 2 * (rows - 1) / rows)));
    }

    /// <summary>A round spot on an ellipsoid's skin, around the given direction.</summary>
    /// <param name="spread">Its radius as an angle.</param>
    public void Spot(in Surface surface, Vector3 centre, Vector3 radius, Vector3 direction, float spread, int sides = 14)
    {
        var axis = Vector3.Normalize(direction);
        var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, axis));
        var up = Vector3.Cross(axis, right);
        var rings = new Vector3[3][];
        for (int i = 0; i < rings.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(spread * (i == 0 ? 1 : i == 1 ? 0.55f : 0.15f));
            rings[i] = Around(sides, (x, y) => centre + radius * (axis * cos + (right * x + up * y) * sin));
        }

        Loft(surface, rings, cap: 0);
    }

    /// <summary>Points all around, counter-clockwise, made from the cosine and sine of their angles.</summary>
    private static Vector3[] Around(int sides, Func<float, float, Vector3> point)
    {
        var ring = new Vector3[sides];
        for (int i = 0; i < sides; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / sides);
            ring[i] = point(cos, sin);
        }

        return ring;
    }
}
