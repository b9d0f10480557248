using System.Numerics;
using Engine.Rendering;
using Modules.Contexts.GamePlay.Board;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>A small house with a tiled roof and a dark mouth that looks down the screen, and the awning that closes it.</summary>
public static class TunnelMesh
{
    private const float Back = 0.6f, Front = -0.06f, Kerb = -0.63f, RoofHeight = 0.72f, HalfRoof = 0.6f;
    private const int TilesAcross = 6;

    private static readonly Surface Wall = new(Color.Hex(0xE7BC93), Gloss: 0.2f);
    private static readonly Surface Tiles = new(Color.Hex(0xF08A5E), Gloss: 0.35f);
    private static readonly Surface Beam = new(Color.Hex(0xFFF3DC), Gloss: 0.5f);
    private static readonly Surface Dark = new(Color.Hex(0x2B1B42), Gloss: 0.1f);
    private static readonly Surface Asphalt = new(Color.Hex(0x6A5A8C), Gloss: 0.15f);
    private static readonly Surface Cloth = new(Color.Hex(0xFFF3DC), Gloss: 0.15f);
    private static readonly Color Gap = Color.Hex(0xB4503C), Crest = Color.Hex(0xFFC79C), Stripe = Color.Hex(0xE8564A);

    private static readonly Lazy<Mesh> BuiltHouse = new(BuildHouse), BuiltDoor = new(BuildDoor);

    public static Mesh House => BuiltHouse.Value;

    /// <summary>Hangs from the eave; it rolls up when its height shrinks.</summary>
    public static Mesh Door => BuiltDoor.Value;

    /// <summary>How much of the awning is left when it is rolled up.</summary>
    public static float RolledUp => 0.14f;

    /// <summary>Where the awning hangs, in cells.</summary>
    public static Vector3 Eave { get; } = new(0, (Front - 0.06f) * Toys.Scale, -(RoofHeight - 0.04f) * Toys.Scale);

    /// <summary>Where the counter lies on the roof.</summary>
    public static Vector3 Sign { get; } = new(0, 0.24f * Toys.Scale, -(RoofHeight + 0.1f) * Toys.Scale);

    private static Mesh BuildHouse()
    {
        var builder = new MeshBuilder();
        AddRamp(builder);
        builder.Loft(Wall, [Walls(0), Walls(RoofHeight)]);
        builder.Plate(Beam, Arch(0.45f, 0.52f), 0.004f);
        builder.Plate(Dark, Arch(0.37f, 0.45f), 0.008f);
        AddRoof(builder);
        return builder.BakeSkyLight().Build("tunnel",
            new Footprint(new Vector2(0.56f, 0.33f) * Toys.Scale, RoofHeight * Toys.Scale, 0.1f * Toys.Scale, new Vector2(0, 0.27f) * Toys.Scale), Toys.Scale);

        static Vector3[] Walls(float height) => MeshBuilder.RoundRect(0.53f, (Back - Front) / 2 - 0.03f, 0.06f, height, (Back + Front) / 2);
    }

    /// <summary>Out of the dark, between two kerbs; the arrow points the way.</summary>
    private static void AddRamp(MeshBuilder builder)
    {
        builder.Shade = static (p, color) => Color.Lerp(color, Dark.Color, Math.Clamp((p.Y + 0.42f) / 0.3f, 0, 1));
        builder.Loft(Asphalt, [Across(0.45f, Kerb, 0.015f), Across(0.45f, -0.42f, 0.015f), Across(0.45f, -0.12f, 0.015f), Across(0.45f, Front, 0.015f)],
            isClosed: false);
        builder.Shade = null;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            builder.Warp = p => p with { X = p.X + side * 0.47f };
            builder.Loft(Beam, [Rail(0.05f, 0), Rail(0.05f, 0.07f), Rail(0.035f, 0.085f)], cap: 0);
            builder.Warp = null;
            builder.Plate(Beam, side > 0
                ? [new(0, -0.6f, 0.03f), new(0.2f, -0.44f, 0.03f), new(0.2f, -0.36f, 0.03f), new(0, -0.52f, 0.03f)]
                : [new(0, -0.52f, 0.03f), new(-0.2f, -0.36f, 0.03f), new(-0.2f, -0.44f, 0.03f), new(0, -0.6f, 0.03f)]);
        }

        static Vector3[] Across(float half, float y, float height) => [new(-half, y, height), new(half, y, height)];

        static Vector3[] Rail(float half, float height) => MeshBuilder.RoundRect(half, (Front - Kerb) / 2, 0.02f, height, (Front + Kerb) / 2, steps: 2);
    }

    /// <summary>A row of round tiles from the back to the eave, and what one sees of the roof's thickness.</summary>
    private static void AddRoof(MeshBuilder builder)
    {
        const float front = Front - 0.09f;
        builder.Shade = static (p, color) => MathF.Cos(p.X / HalfRoof * MathF.PI * TilesAcross) is var crest && crest > 0
            ? Color.Lerp(color, Crest, 0.75f * crest)
            : Color.Lerp(color, Gap, -crest);
        builder.Loft(Tiles, [Row(front, 0), Row(Back, 0)], isClosed: false);
        builder.Shade = null;
        builder.Loft(Beam, [Row(front, -0.1f), Row(front, -0.004f)], isClosed: false);
        builder.Loft(Tiles with { Color = Gap }, [Turned(Row(Back, -0.1f)), Turned(Row(Back, 0))], isClosed: false);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            Vector3[] low = [Edge(side, front, -0.1f), Edge(side, Back, -0.1f)], high = [Edge(side, front, 0), Edge(side, Back, 0)];
            builder.Loft(Tiles with { Color = Gap }, side > 0 ? [low, high] : [Turned(low), Turned(high)], isClosed: false);
        }

        static Vector3[] Row(float y, float lift)
        {
            var row = new Vector3[TilesAcross * 8 + 1];
            for (int i = 0; i < row.Length; i++)
            {
                float x = HalfRoof * (2f * i / (row.Length - 1) - 1);
                row[i] = new Vector3(x, y, RoofHeight + lift + 0.028f * MathF.Cos(x / HalfRoof * MathF.PI * TilesAcross));
            }

            return row;
        }

        static Vector3 Edge(int side, float y, float lift) => new(side * HalfRoof, y, RoofHeight + lift + 0.028f);
    }

    private static Mesh BuildDoor()
    {
        const int points = 41;
        var builder = new MeshBuilder { Shade = static (p, color) => MathF.Sin(p.X * 5.5f * MathF.PI) > 0 ? Stripe : color };
        builder.Loft(Cloth, [Row(-0.49f, -0.6f, 0.04f), Row(-0.42f, -0.45f, 0), Row(-0.24f, -0.2f, 0), Row(0, 0, 0)], isClosed: false);
        return builder.Build("awning", null, Toys.Scale);

        static Vector3[] Row(float y, float z, float scallop)
        {
            var row = new Vector3[points];
            for (int i = 0; i < points; i++)
            {
                float x = 0.52f * (2f * i / (points - 1) - 1);
                row[i] = new Vector3(x, y - scallop * MathF.Abs(MathF.Sin(x * 5.5f * MathF.PI)), z);
            }

            return row;
        }
    }

    /// <summary>Stands on the front wall and looks down the screen.</summary>
    private static Vector3[] Arch(float half, float height)
    {
        var arch = new Vector3[13];
        (arch[0], arch[^1]) = (new Vector3(half, Front, 0), new Vector3(-half, Front, 0));
        for (int i = 1; i < arch.Length - 1; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * (i - 1) / (arch.Length - 3));
            arch[i] = new Vector3(half * cos, Front, height * (0.45f + 0.55f * sin));
        }

        return arch;
    }

    private static Vector3[] Turned(Vector3[] row) => [.. Enumerable.Reverse(row)];
}
