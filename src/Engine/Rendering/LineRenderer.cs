using System.Numerics;

namespace Engine.Rendering;

/// <summary>Colours along something, from 0 to 1.</summary>
public sealed class Gradient(params (float At, Color Color)[] stops)
{
    public static readonly Gradient White = new((0, Color.White));

    public static Gradient Between(Color from, Color to) => new((0, from), (1, to));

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
    }
}
