using System.Numerics;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>Decides what grows where. The same board always gets the same garden: nobody likes a lawn that changes at a retry.</summary>
public sealed class GardenLayout(BoardOutline outline)
{
    private const int Seed = 12345;
    private const float OnNarrowWalls = 0.8f, OnWideWalls = 0.35f;

    /// <summary>Hedges and rims take so much of the green beside the road.</summary>
    private const float WallWidth = 0.28f;

    private readonly Random _random = new(Seed);
    private readonly List<(Vector2 Place, float Reach)> _taken = [];

    public List<GameObject> Plants { get; } = [];

    /// <summary>Moves a flower from the middle only towards where the wall goes on.</summary>
    public void PlantOnWall(Vector2 cell, WallDirectionSetterComponent wall)
    {
        var place = cell + new Vector2(Shift(wall.LeftMiddle, wall.RightMiddle), Shift(wall.BottomMiddle, wall.TopMiddle));
        float size = 0.23f + 0.05f * _random.NextSingle();
        int edges = (int)(4 - wall.LeftMiddle - wall.RightMiddle - wall.BottomMiddle - wall.TopMiddle);
        if (_random.NextSingle() < (edges > 1 ? OnNarrowWalls : OnWideWalls) && !Touches(place, size))
            Put(Garden.Lavender, place, size);
    }

    /// <summary>Strews things over the green around the board. All of them stay inside the area, so that neighbours meet without a cut.</summary>
    /// <param name="triesPerCell">Fewer come up: not every place is free.</param>
    public void PlantOutside(
        Func<Vector2, float, GameObject> kind, Vector2 min, Vector2 max, float triesPerCell, float smallest, float largest)
    {
        int tries = (int)(triesPerCell * (max.X - min.X) * (max.Y - min.Y));
        for (int i = 0; i < tries; i++)
        {
            float size = float.Lerp(smallest, largest, _random.NextSingle());
            var place = new Vector2(
                float.Lerp(min.X + size, max.X - size, _random.NextSingle()), float.Lerp(min.Y + size, max.Y - size, _random.NextSingle()));
            if (IsFree(place, size))
                Put(kind, place, size);
        }
    }

    private float Shift(WallMiddleType low, WallMiddleType high)
    {
        float from = low == WallMiddleType.Close ? -0.3f : 0, to = high == WallMiddleType.Close ? 0.3f : 0;
        return float.Lerp(from, to, _random.NextSingle());
    }

    private void Put(Func<Vector2, float, GameObject> kind, Vector2 place, float size)
    {
        _taken.Add((place, size));
        Plants.Add(kind(place, size));
    }

    private bool Touches(Vector2 place, float size)
    {
        foreach (var (other, reach) in _taken)
            if (Vector2.Distance(place, other) < size + reach + 0.1f)
                return true;
        return false;
    }

    private bool IsFree(Vector2 place, float size)
    {
        if (Touches(place, size))
            return false;
        // Crowns may hang over the hedge, not over the road.
        float clear = WallWidth + 0.75f * size;
        for (int i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 4);
            if (outline.IsRoad(place + clear * new Vector2(cos, sin)))
                return false;
        }

        return true;
    }
}
