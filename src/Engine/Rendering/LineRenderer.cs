/*
 * Draws a polyline as a strip of quads, one for each pair of neighbouring points, tinted along its
 * way by a gradient. Draw measures the whole length first, then walks the points again and turns
 * the distance covered into a part from 0 to 1, at which width and colour are read. Each quad
 * starts from the edge on which the one before ended, so the band has no gaps at its joints.
 */
using System.Numerics;

namespace Engine.Rendering;

/// <summary>Colours along something, from 0 to 1.</summary>
public sealed class Gradient(params (float At, Color Color)[] stops)
{
    public static readonly Gradient White = new((0, Color.White));

    public static Gradient Between(Color from, Color to) => new((0, from), (1, to));

    /// <summary>
    /// Needs at least one stop, in ascending order. The first stop not below t ends the span to
    /// blend in; outside the stops the nearest one's colour holds. With stops at 0 and 0.5, t =
    /// 0.125 blends a quarter of the way. The divisor is above zero, as t lies beyond the earlier
    /// stop but not beyond the later.
    /// </summary>
    public Color At(float t)
    {
        for (int i = 0; i < stops.Length; i++)
        {
            if (t > stops[i].At)
                continue;
            if (i == 0)
                return stops[0].Color;
            var (before, after) = (stops[i - 1], stops[i]);
            return Color.Lerp(before.Color, after.Color, (t - before.At) / (after.At - before.At));
        }

        return stops[^1].Color;
    }
}

/// <summary>A band through points; it lies flat, facing the viewer.</summary>
public sealed class LineRenderer : Renderer
{
    /// <summary>Places relative to the object.</summary>
    public List<Vector3> Points { get; } = [];

    /// <summary>Width at a part of the way, from 0 to 1.</summary>
    public Func<float, float> Width { get; set; } = static _ => 0.1f;

    public Gradient Gradient { get; set; } = Gradient.White;

    public Material? Material { get; set; }

    internal override void Draw(DrawList list)
    {
        if (Points.Count < 2)
            return;
        float length = 0, way = 0;
        for (int i = 1; i < Points.Count; i++)
            length += Vector3.Distance(Points[i - 1], Points[i]);
        // Points that all coincide would make way / length divide by zero.
        if (length <= 0)
            return;
        list.Use(PlainTextures.Band, Material);
        var plane = Transform.LocalToWorld;
        var (left, right) = Ends(0, 0);
        uint color = ColorAt(0);
        for (int i = 1; i < Points.Count; i++)
        {
            way += Vector3.Distance(Points[i - 1], Points[i]);
            var (nextLeft, nextRight) = Ends(i, way / length);
            uint nextColor = ColorAt(way / length);
            list.Add(
                new QuadVertex(left, color, new Vector2(0.5f, 0), 0),
                new QuadVertex(nextLeft, nextColor, new Vector2(0.5f, 0), 0),
                new QuadVertex(nextRight, nextColor, new Vector2(0.5f, 1), 0),
                new QuadVertex(right, color, new Vector2(0.5f, 1), 0));
            (left, right, color) = (nextLeft, nextRight, nextColor);
        }

        uint ColorAt(float t) => (Gradient.At(t) * Color).PackPremultiplied(Material?.Glow ?? 0);

        (Vector3 Left, Vector3 Right) Ends(int point, float t)
        {
            // At a bend the direction runs from the point before to the point after; at either end
            // the point itself takes the missing neighbour's place.
            var along = Points[Math.Min(point + 1, Points.Count - 1)] - Points[Math.Max(point - 1, 0)];
            var across = new Vector3(-along.Y, along.X, 0);
            // A direction of (4, 0) and a width of 0.1 give (0, 0.05), half the width to each
            // side. If the neighbours coincide in X and Y, the lower limit keeps this at zero
            // instead of NaN, and the band narrows to nothing there.
            across *= Width(t) / 2 / MathF.Max(across.Length(), 1e-6f);
            return (Vector3.Transform(Points[point] + across, plane), Vector3.Transform(Points[point] - across, plane));
        }
    }
}
