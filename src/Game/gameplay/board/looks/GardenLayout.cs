using System.Numerics;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>Decides what grows where. The same board always gets the same garden: nobody likes a lawn that changes at a retry.</summary>
public sealed class GardenLayout(BoardOutline outline)
{
    private const int Seed = 12345;
    private const float TriesPerCell = 2.5f;
    private const float Gap = 0.1f;
    private const float OnNarrowWalls = 0.8f, OnWideWalls = 0.35f;

    /// <summary>Hedges and rims take so much of the green beside the road.</summary>
    private const float WallWidth = 0.28f;

    /// <summary>The part of a crown that must stand on the green.</summary>
    private const float Overhang = 0.6f;

    private readonly Random _random = new(Seed);
    private readonly List<(Func<Vector2, float, GameObject>? Kind, Vector2 Place, float Reach)> _taken = [];

    /// <summary>They grow when somebody asks for them, anew each time: the painting does, on another core.</summary>
    public IEnumerable<GameObject> Plants => _taken.Where(static taken => taken.Kind is not null).Select(static taken => taken.Kind!(taken.Place, taken.Reach));

    public void KeepFree(Vector2 place, float reach) => _taken.Add((null, place, reach));

    /// <summary>Moves a flower from the middle only towards where the wall goes on.</summary>
    public void PlantOnWall(Vector2 cell, WallDirectionSetterComponent wall)
    {
        var place = cell + new Vector2(Shift(wall.LeftMiddle, wall.RightMiddle), Shift(wall.BottomMiddle, wall.TopMiddle));
        float size = 0.23f + 0.05f * _random.NextSingle();
        int edges = (int)(4 - wall.LeftMiddle - wall.RightMiddle - wall.BottomMiddle - wall.TopMiddle);
        if (_random.NextSingle() < (edges > 1 ? OnNarrowWalls : OnWideWalls) && !Touches(Garden.Lavender, place, size, Gap))
            _taken.Add((Garden.Lavender, place, size));
    }

    /// <summary>Strews things over the green around the board. All of them stay inside the area, so that neighbours meet without a cut.</summary>
    /// <param name="apart">How much room they leave between each other.</param>
    public void PlantOutside(Func<Vector2, float, GameObject> kind, Vector2 min, Vector2 max, float apart, float smallest, float largest)
    {
        int tries = (int)(TriesPerCell * (max.X - min.X) * (max.Y - min.Y));
        for (int i = 0; i < tries; i++)
        {
            float size = float.Lerp(smallest, largest, _random.NextSingle());
            var place = new Vector2(
                float.Lerp(min.X + size, max.X - size, _random.NextSingle()), float.Lerp(min.Y + size, max.Y - size, _random.NextSingle()));
            if (!Touches(kind, place, size, apart) && IsGreen(place, WallWidth + Overhang * size))
                _taken.Add((kind, place, size));
        }
    }

    private float Shift(WallMiddleType low, WallMiddleType high)
    {
        float from = low == WallMiddleType.Close ? -0.3f : 0, to = high == WallMiddleType.Close ? 0.3f : 0;
        return float.Lerp(from, to, _random.NextSingle());
    }

    private bool Touches(Func<Vector2, float, GameObject> kind, Vector2 place, float size, float apart)
    {
        foreach (var (other, where, reach) in _taken)
            if (Vector2.Distance(place, where) < size + reach + (other == kind ? apart : Gap))
                return true;
        return false;
    }

    /// <summary>Crowns may hang over the hedge, not over the road.</summary>
    private bool IsGreen(Vector2 place, float around)
    {
        for (int i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 4);
            if (outline.IsRoad(place + around * new Vector2(cos, sin)))
                return false;
        }

        return true;
    }
}
