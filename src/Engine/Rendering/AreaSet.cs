using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Rendering;

/// <summary>A few areas of a picture that hold all that was added.</summary>
internal sealed class AreaSet
{
    private const int Most = 6;

    /// <summary>What an area more costs, as a part of the picture. Two that lie close together are better drawn as one.</summary>
    private const float Cost = 0.03f;

    /// <summary>They never touch: without a graphics card, what is drawn within a border also reaches some samples of the pixels beside it.</summary>
    private static readonly Vector2 Gap = new(0.04f);

    private readonly List<Area> _areas = new(Most);

    public ReadOnlySpan<Area> Span => CollectionsMarshal.AsSpan(_areas);

    /// <summary>A part of the picture.</summary>
    public float Size
    {
        get
        {
            float size = 0;
            foreach (ref readonly var area in Span)
                size += SizeOf(area);
            return size;
        }
    }

    public void Clear() => _areas.Clear();

    public void Add(Area area)
    {
        while (_areas.Count > 0)
        {
            int nearest = 0;
            float least = float.MaxValue;
            for (int i = 0; i < _areas.Count; i++)
                if (Waste(area, _areas[i]) is var waste && waste < least)
                    (nearest, least) = (i, waste);
            if (least > Cost && _areas.Count < Most)
                break;
            area = area.With(_areas[nearest]);
            _areas.RemoveAt(nearest); // the larger one may now be close to another
        }

        _areas.Add(area);
    }

    /// <summary>What would be drawn for nothing if both were one.</summary>
    private static float Waste(in Area one, in Area other) =>
        new Area(one.Min - Gap, one.Max + Gap).Touches(other) ? 0 : SizeOf(one.With(other)) - SizeOf(one) - SizeOf(other);

    private static float SizeOf(in Area area) => (area.Max.X - area.Min.X) * (area.Max.Y - area.Min.Y) / 4;
}
