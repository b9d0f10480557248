using System.Numerics;
using Engine.Rendering;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>The walls of a board as one mesh: a stone rim and a clipped hedge, swept along the outline of the road.</summary>
public static class WallMesh
{
    /// <summary>One leaf bulge of the hedge, in toy units.</summary>
    private const float Leaf = 0.36f;

    private static readonly Color RimFoot = Color.Hex(0xD67C62);
    private static readonly Color HedgeFoot = Color.Hex(0x3B7349);
    private static readonly Surface Hedge = new(Color.Hex(0xB0D45E), Gloss: 0.05f);

    public static Mesh Build(BoardOutline outline)
    {
        var builder = new MeshBuilder();
        foreach (var loop in outline.Loops)
            Add(builder, loop);
        return builder.BakeSkyLight(reach: 0.5f, cell: 0.03f).Build("walls", null, Toys.Scale);
    }

    private static void Add(MeshBuilder builder, OutlinePoint[] loop)
    {
        builder.Shade = static (p, color) => p.Z < 0.09f ? RimFoot : color;
        builder.Loft(Toys.Stone, [Sweep(0.20f, 0.125f, 0), Sweep(0.035f, 0.125f, 0), Sweep(0.004f, 0.095f, 0), Sweep(0, 0, 0)]);

        builder.Shade = static (p, color) => Color.Lerp(
            HedgeFoot, color, Math.Clamp((p.Z - 0.10f) / 0.18f, 0, 1) * (0.90f + 0.14f * MathF.Sin(p.X * 17) * MathF.Sin(p.Y * 15)));
        builder.Loft(
            Hedge,
            [
                Sweep(0.38f, 0, -0.02f), Sweep(0.38f, 0.21f, -0.02f), Sweep(0.34f, 0.28f, 0),
                Sweep(0.23f, 0.285f, 0.03f), Sweep(0.175f, 0.235f, 0.035f), Sweep(0.16f, 0.08f, 0.03f),
            ]);
        builder.Shade = null;

        // One point of the profile: its distance from the road, its height, and how far the leaves bulge.
        Vector3[] Sweep(float distance, float height, float bulge)
        {
            float length = loop[^1].Along / Toys.Scale;
            float waves = MathF.PI * Math.Max(4, MathF.Round(length / Leaf)) / length;
            return Array.ConvertAll(loop, point =>
            {
                float leaf = bulge * MathF.Abs(MathF.Sin(waves * point.Along / Toys.Scale));
                return new Vector3(point.Place / Toys.Scale + point.ToGreen * (distance - leaf), height);
            });
        }
    }
}
