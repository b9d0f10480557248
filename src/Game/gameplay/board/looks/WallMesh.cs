using System.Numerics;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>The walls of a board as one mesh: a kerb and a hedge or a stone wall, swept along the outline of the road.</summary>
public static class WallMesh
{
    /// <summary>One leaf bulge of the hedge, in toy units.</summary>
    private const float Leaf = 0.36f;

    /// <summary>Most stones of the wall are about as long, in cells.</summary>
    private const float Block = 0.75f;

    /// <summary>How wide a joint is, in cells.</summary>
    private const float Joint = 0.08f;

    private static readonly Color RimFoot = Color.Hex(0xD67C62);
    private static readonly Color HedgeFoot = Color.Hex(0x3B7349);
    private static readonly Color StoneFoot = Color.Hex(0xA9604F);
    private static readonly Surface Hedge = new(Color.Hex(0xB0D45E), Gloss: 0.05f);
    private static readonly Surface Wall = new(Color.Hex(0xF2B98C), Gloss: 0.2f);

    public static Mesh Build(BoardOutline outline, WallStyle style)
    {
        var builder = new MeshBuilder();
        float top = outline.Loops.SelectMany(static loop => loop).Max(static point => point.Place.Y);
        foreach (var loop in outline.Loops)
        {
            AddKerb(builder, loop);
            if (style == WallStyle.Hedge)
                AddHedge(builder, loop);
            else
                AddStones(builder, loop, top);
        }

        return builder.BakeSkyLight(reach: 0.5f, cell: 0.03f).Build("walls", null, Toys.Scale);
    }

    /// <summary>One wall for itself, with what grows on it.</summary>
    public static GameObject Single(WallStyle style)
    {
        var outline = new BoardOutline(-1, -1, 1, 1, static (x, y) => (x, y) != (0, 0));
        outline.Loops.RemoveAll(static loop => loop.Any(static point => point.Place.X < -1)); // the outer border
        return new GameObject("Bed")
            .With(new MeshRenderer { Mesh = Build(outline, style) })
            .Add(new GameObject("Lawn").With(new SpriteRenderer
            {
                Sprite = Art.Get("ui/white"), Size = new Vector2(0.7f), Color = BoardGround.Lawn(style), Layer = Layers.Marks - 1, Order = 5,
            }))
            .Add(style == WallStyle.Hedge ? [Garden.Lavender(Vector2.Zero, 0.21f)] : []);
    }

    private static void AddKerb(MeshBuilder builder, OutlinePoint[] loop)
    {
        builder.Shade = static (p, color) => p.Z < 0.09f ? RimFoot : color;
        builder.Loft(Toys.Stone, [Sweep(loop, 0.20f, 0.125f), Sweep(loop, 0.035f, 0.125f), Sweep(loop, 0.004f, 0.095f), Sweep(loop, 0, 0)]);
        builder.Shade = null;
    }

    private static void AddHedge(MeshBuilder builder, OutlinePoint[] loop)
    {
        float waves = MathF.PI / Fit(loop, Leaf);
        builder.Shade = static (p, color) => Color.Lerp(
            HedgeFoot, color, Math.Clamp((p.Z - 0.10f) / 0.18f, 0, 1) * (0.90f + 0.14f * MathF.Sin(p.X * 17) * MathF.Sin(p.Y * 15)));
        builder.Loft(
            Hedge,
            [
                Leaves(0.38f, 0, -0.02f), Leaves(0.38f, 0.21f, -0.02f), Leaves(0.34f, 0.28f, 0),
                Leaves(0.23f, 0.285f, 0.03f), Leaves(0.175f, 0.235f, 0.035f), Leaves(0.16f, 0.08f, 0.03f),
            ]);
        builder.Shade = null;

        Vector3[] Leaves(float distance, float height, float bulge) =>
            Sweep(loop, distance, height, along => bulge * MathF.Abs(MathF.Sin(waves * along)));
    }

    private static void AddStones(MeshBuilder builder, OutlinePoint[] loop, float top)
    {
        var (wall, grooves) = AddJoints(loop, top);
        builder.Shade = static (p, color) => Color.Lerp(StoneFoot, color, Math.Clamp((p.Z - 0.12f) / 0.08f, 0, 1));
        builder.Loft(
            Wall,
            [
                Stones(0.37f, 0, 0), Stones(0.37f, 0.19f, 0.05f), Stones(0.345f, 0.235f, 0.09f),
                Stones(0.205f, 0.235f, 0.09f), Stones(0.18f, 0.20f, 0.05f), Stones(0.175f, 0.08f, 0),
            ]);
        builder.Shade = null;

        Vector3[] Stones(float distance, float height, float depth)
        {
            var ring = Sweep(wall, distance, height);
            foreach (int groove in grooves)
                ring[groove].Z -= depth;
            return ring;
        }
    }

    /// <summary>
    /// The bends of a loop with joints in the straight parts between them, and which of its points lie low. Above the board, where the
    /// level's name is, the wall stays smooth.
    /// </summary>
    private static (OutlinePoint[] Wall, List<int> Grooves) AddJoints(OutlinePoint[] loop, float top)
    {
        List<OutlinePoint> wall = [];
        List<int> grooves = [];
        for (int i = 0, next; i < loop.Length; i = next)
        {
            wall.Add(loop[i]);
            next = i + 1;
            while (next < loop.Length && loop[next].ToGreen == loop[i].ToGreen)
                next++;
            if (next == i + 1 || (loop[i].ToGreen.Y > 0.9f && loop[i].Place.Y > top - 0.01f))
                continue;
            var (from, to) = (loop[i].Place, loop[next % loop.Length].Place);
            var way = Vector2.Normalize(to - from);
            foreach (float joint in SeparateWall(from, to))
            {
                grooves.AddRange(wall.Count + 1, wall.Count + 2);
                foreach (float beside in (ReadOnlySpan<float>)[-0.5f, -0.2f, 0.2f, 0.5f])
                    wall.Add(loop[i] with { Place = from + way * (joint + beside * Joint) });
            }
        }

        return ([.. wall], grooves);
    }

    /// <summary>
    /// How far from the start of a straight wall its joints lie: at random distances, and a single one in a short wall. Each place has its
    /// own chance, so in a wider window they stay where they are.
    /// </summary>
    private static IEnumerable<float> SeparateWall(Vector2 from, Vector2 to)
    {
        float distance = Vector2.Distance(from, to);
        bool isHorizontal = MathF.Abs(to.X - from.X) > MathF.Abs(to.Y - from.Y);
        var (start, end, line) = isHorizontal ? (from.X, to.X, from.Y) : (from.Y, to.Y, from.X);
        if (distance < 1)
            return [distance * (0.3f + 0.4f * Chance((int)MathF.Round(start + end)))];
        int first = (int)MathF.Floor(MathF.Min(start, end) / Block), last = (int)MathF.Ceiling(MathF.Max(start, end) / Block);
        return Enumerable.Range(first, last - first)
            .Select(stone => (stone + 0.6f * Chance(stone)) * Block)
            .Select(place => (place - start) * MathF.Sign(end - start))
            .Where(joint => joint > Joint && joint < distance - Joint)
            .Order();

        float Chance(int place)
        {
            float hash = 43758.5f * MathF.Sin(63.6f * MathF.Round(2 * line) + 311.7f * place);
            return hash - MathF.Floor(hash);
        }
    }

    /// <summary>The length nearest to the wanted one that fits a whole number of times round the loop.</summary>
    private static float Fit(OutlinePoint[] loop, float length)
    {
        float way = loop[^1].Along / Toys.Scale;
        return way / Math.Max(4, MathF.Round(way / length));
    }

    /// <summary>One point of the profile: its distance from the road and its height, and how much nearer it is along the way.</summary>
    private static Vector3[] Sweep(OutlinePoint[] loop, float distance, float height, Func<float, float>? nearer = null) =>
        Array.ConvertAll(loop, point => new Vector3(
            point.Place / Toys.Scale + point.ToGreen * (distance - (nearer?.Invoke(point.Along / Toys.Scale) ?? 0)), height));
}
