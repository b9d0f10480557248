using System.Numerics;
using Engine.Content;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>How far each place is from the outline, positive on the road: what the ground's shader draws shadows and edges with.</summary>
internal sealed class DistanceMap : IPixels
{
    /// <summary>The range that a byte spans, in cells; the shader knows it too.</summary>
    private const float Lowest = -0.2f, Highest = 0.4f;
    private const int Density = 16;

    private readonly byte[] _pixels;

    public DistanceMap(BoardOutline outline, Vector2 min, Vector2 max)
    {
        (Width, Height) = ((int)((max.X - min.X) * Density), (int)((max.Y - min.Y) * Density));
        float[] nearest = new float[Width * Height];
        for (int i = 0; i < nearest.Length; i++)
            nearest[i] = outline.IsRoad(Place(i % Width, i / Width)) ? Highest : Lowest;
        foreach (var loop in outline.Loops)
            for (int i = 0; i < loop.Length; i++)
                Draw(loop[i], loop[(i + 1) % loop.Length]);
        _pixels = Array.ConvertAll(nearest, d => (byte)(255 * Math.Clamp((d - Lowest) / (Highest - Lowest), 0, 1)));

        Vector2 Place(int x, int y) => new(min.X + (x + 0.5f) / Density, max.Y - (y + 0.5f) / Density);

        void Draw(in OutlinePoint a, in OutlinePoint b)
        {
            var (low, high) = (Vector2.Min(a.Place, b.Place) - new Vector2(Highest), Vector2.Max(a.Place, b.Place) + new Vector2(Highest));
            int left = Math.Max(0, (int)((low.X - min.X) * Density)), right = Math.Min(Width - 1, (int)((high.X - min.X) * Density));
            int top = Math.Max(0, (int)((max.Y - high.Y) * Density)), bottom = Math.Min(Height - 1, (int)((max.Y - low.Y) * Density));
            var edge = b.Place - a.Place;
            for (int y = top; y <= bottom; y++)
                for (int x = left; x <= right; x++)
                {
                    var from = Place(x, y) - a.Place;
                    var away = from - edge * Math.Clamp(Vector2.Dot(from, edge) / MathF.Max(edge.LengthSquared(), 1e-9f), 0, 1);
                    ref float known = ref nearest[y * Width + x];
                    if (away.Length() is var distance && distance < MathF.Abs(known))
                        known = Vector2.Dot(away, a.ToGreen + b.ToGreen) < 0 ? distance : -distance;
                }
        }
    }

    public string Name => "distance to the road's edge";

    public int Width { get; }

    public int Height { get; }

    public bool Repeats => false;

    public int Levels => 1;

    public int Channels => 1;

    public void Read(RowReader reader) => reader(0, 0, Width, Height, _pixels);
}
