using System.Numerics;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>
/// Decides what grows where: beds of things that belong together, with lawn between them. A garden grows from its seed and from nothing
/// else, so a wider window only shows more of it, and a retry changes nothing.
/// </summary>
/// <param name="middle">The board's middle column. What is mirrored there is planted alike.</param>
public sealed class GardenLayout(BoardOutline outline, int seed, float middle)
{
    /// <summary>From bed to bed. The second one beside the middle lies along the edge of a full board.</summary>
    private static readonly Vector2 Bed = new(2.96f, 2.15f);

    private const float Gap = 0.06f;
    private const int Tries = 15;

    /// <summary>Two flowers of one cell stand so far apart in either direction: side by side they would look like a row.</summary>
    private const float Apart = 0.2f;

    private const float GrassSize = 0.14f;

    /// <summary>Where grass grows out of the hedge, from the road.</summary>
    private const float GrassPlace = 0.25f;

    /// <summary>Hedges and rims take so much of the green beside the road.</summary>
    private const float WallWidth = 0.28f;

    /// <summary>The part of a crown that must stand on the green.</summary>
    private const float Overhang = 0.6f;

    private readonly List<(Func<Vector2, float, GameObject>? Kind, Vector2 Place, float Reach)> _taken = [];

    /// <summary>They grow when somebody asks for them, anew each time: the painting does, on another core.</summary>
    public IEnumerable<GameObject> Plants => _taken.Where(static taken => taken.Kind is not null).Select(static taken => taken.Kind!(taken.Place, taken.Reach));

    public void KeepFree(Vector2 place, float reach) => _taken.Add((null, place, reach));

    /// <summary>Without asking for room.</summary>
    public void Plant(Func<Vector2, float, GameObject> kind, Vector2 place, float size) => _taken.Add((kind, place, size));

    /// <summary>A flower for each cell, a second one where it finds room, and now and then grass on the upper edge.</summary>
    public void PlantOnWall(Vector2 cell, WallDirectionSetterComponent wall)
    {
        // Both halves of a mirrored board ask for the same numbers.
        float beside = cell.X - middle;
        var random = Dice((int)MathF.Abs(2 * beside), (int)cell.Y, 1);
        var places = new WallFlowerPositionSetter(wall, random, isMirrored: beside < 0);
        float size = FlowerSize(random);
        var first = cell + places.FindNearMiddle();
        for (int i = 1; i < Tries && Touches(first, size); i++)
            first = cell + places.FindNearMiddle();
        Plant(Garden.Lavender, first, size);

        size = FlowerSize(random);
        bool hasSecond = random.Next(3) > 0;
        for (int i = 0; hasSecond && i < Tries; i++)
        {
            var second = cell + places.FindAnywhere();
            if (Touches(second, size) || MathF.Min(MathF.Abs(second.X - first.X), MathF.Abs(second.Y - first.Y)) < Apart)
                continue;
            Plant(Garden.Lavender, second, size);
            break;
        }

        PlantGrass(random, cell + new Vector2(0, 0.5f - GrassPlace), wall);

        // Most are large.
        static float FlowerSize(Random random) => 0.17f + 0.05f * (1 - MathF.Exp(-7 * random.NextSingle()));
    }

    /// <summary>Most of it where two cells meet.</summary>
    private void PlantGrass(Random random, Vector2 edge, WallDirectionSetterComponent wall)
    {
        bool isMiddle = IsLucky(0.1f), isLeft = IsLucky(0.1f), isRight = IsLucky(0.9f);
        if (isMiddle && wall.TopMiddle == WallMiddleType.Open)
            Plant(Garden.Grass, edge, GrassSize);
        if (isLeft && !isMiddle && wall.TopLeftCorner == WallCornerType.LinearX)
            Plant(Garden.Grass, edge - new Vector2(0.5f, 0), GrassSize);
        if (isRight && !isLeft && !isMiddle && wall.TopRightCorner == WallCornerType.LinearX)
            Plant(Garden.Grass, edge + new Vector2(0.5f, 0), GrassSize);

        bool IsLucky(float probability) => random.NextSingle() < probability;
    }

    /// <summary>Beds on the green around the board. All of them stay inside the area, so that neighbours meet without a cut.</summary>
    public void PlantOutside(Vector2 min, Vector2 max, bool hasFlowers = true)
    {
        int left = (int)MathF.Floor((min.X - middle) / Bed.X), right = (int)MathF.Ceiling((max.X - middle) / Bed.X);
        for (int y = (int)MathF.Floor(min.Y / Bed.Y); y <= max.Y / Bed.Y; y++)
            for (int x = left; x <= right; x++)
                PlantBed(Dice(x, y, 2), new Vector2(middle + (x + 0.5f) * Bed.X, (y + 0.5f) * Bed.Y), (min, max), hasFlowers);
    }

    private void PlantBed(Random random, Vector2 place, (Vector2 Min, Vector2 Max) area, bool hasFlowers)
    {
        place += new Vector2(0.5f * random.NextSingle() - 0.25f, 0.9f * random.NextSingle() - 0.45f);
        float turn = random.NextSingle() * MathF.Tau, kind = random.NextSingle();
        if (kind < 0.2f)
        {
            Grow(Garden.Parasol, 0, 0.58f);
            Flowers(2, 0.95f);
        }
        else if (kind < 0.58f)
        {
            Grow(Garden.Tree, 0, 0.54f);
            Grow(Garden.Tree, 0.92f, 0.4f);
            Flowers(1, 0.85f);
        }
        else if (kind < 0.86f)
        {
            Flowers(1, 0);
            Flowers(3, 0.54f);
        }

        void Flowers(int count, float away)
        {
            for (int i = 0; i < count && hasFlowers; i++)
                Grow(Garden.Lavender, away, 0.23f + 0.05f * random.NextSingle());
        }

        void Grow(Func<Vector2, float, GameObject> plant, float away, float size)
        {
            turn += 2.1f;
            var (sin, cos) = MathF.SinCos(turn);
            var at = place + away * new Vector2(cos, sin);
            bool isInside = at.X - size > area.Min.X && at.X + size < area.Max.X && at.Y - size > area.Min.Y && at.Y + size < area.Max.Y;
            if (isInside && !Touches(at, size) && IsGreen(at, WallWidth + Overhang * size))
                Plant(plant, at, size);
        }
    }

    private Random Dice(int x, int y, int use) => new((((seed * 31 + x) * 8191 + y) * 127 + use) & int.MaxValue);

    private bool Touches(Vector2 place, float size) => _taken.Exists(other => Vector2.Distance(place, other.Place) < size + other.Reach + Gap);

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
