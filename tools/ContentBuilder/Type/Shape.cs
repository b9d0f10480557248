using System.Numerics;
using static StbTrueTypeSharp.StbTrueType;

namespace ContentBuilder.Type;

/// <summary>One letter as distances from its edge: 0 is far outside, 255 far inside. Left and Bottom are pixels from the pen's place on the baseline.</summary>
public sealed record Shape(int Left, int Bottom, int Width, int Height, byte[] Values)
{
    private const int Pieces = 8;

    public static unsafe Shape Of(stbtt_fontinfo font, int glyph, float scale, int spread)
    {
        stbtt_vertex* points;
        int count = stbtt_GetGlyphShape(font, glyph, &points);
        var edges = Flatten(new ReadOnlySpan<stbtt_vertex>(points, count), scale);
        if (edges.Count == 0)
            return new(0, 0, 0, 0, []);

        var low = edges.Aggregate(new Vector2(float.MaxValue), (low, edge) => Vector2.Min(low, edge.From));
        var high = edges.Aggregate(new Vector2(float.MinValue), (high, edge) => Vector2.Max(high, edge.From));
        int left = (int)MathF.Floor(low.X) - spread, bottom = (int)MathF.Floor(low.Y) - spread;
        int width = (int)MathF.Ceiling(high.X) + spread - left, height = (int)MathF.Ceiling(high.Y) + spread - bottom;
        byte[] values = new byte[width * height];
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
            {
                // Rows run from the top of the letter to its bottom.
                float distance = Distance(edges, new(left + x + 0.5f, bottom + height - y - 0.5f));
                values[y * width + x] = (byte)Math.Clamp(127.5f + distance / spread * 127.5f, 0, 255);
            }

        return new(left, bottom, width, height, values);
    }

    private static List<(Vector2 From, Vector2 To)> Flatten(ReadOnlySpan<stbtt_vertex> points, float scale)
    {
        var edges = new List<(Vector2, Vector2)>();
        var pen = Vector2.Zero;
        foreach (var point in points)
        {
            var (end, bend) = (new Vector2(point.x, point.y) * scale, new Vector2(point.cx, point.cy) * scale);
            if (point.type == STBTT_vline)
                edges.Add((pen, end));
            if (point.type == STBTT_vcurve)
                for (int i = 0; i < Pieces; i++)
                    edges.Add((At(i), At(i + 1)));
            pen = end;

            Vector2 At(int i)
            {
                float t = i / (float)Pieces;
                return pen * ((1 - t) * (1 - t)) + bend * (2 * t * (1 - t)) + end * (t * t);
            }
        }

        return edges;
    }

    /// <summary>To the nearest edge, positive if the outline winds around the point.</summary>
    private static float Distance(List<(Vector2 From, Vector2 To)> edges, Vector2 point)
    {
        float nearest = float.MaxValue;
        int winding = 0;
        foreach (var (from, to) in edges)
        {
            var (along, away) = (to - from, point - from);
            float length = along.LengthSquared(), t = length == 0 ? 0 : Math.Clamp(Vector2.Dot(away, along) / length, 0, 1);
            nearest = Math.Min(nearest, (away - along * t).LengthSquared());
            if (from.Y <= point.Y != to.Y <= point.Y && (along.X * away.Y - along.Y * away.X > 0) == to.Y > from.Y)
                winding += to.Y > from.Y ? 1 : -1;
        }

        return winding != 0 ? MathF.Sqrt(nearest) : -MathF.Sqrt(nearest);
    }
}
