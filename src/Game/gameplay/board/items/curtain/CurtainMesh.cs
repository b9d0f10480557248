using System.Numerics;
using Engine.Rendering;
using Modules.Contexts.GamePlay.Board;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>A length of heavy cloth over one cell, in soft folds, with a golden braid above its hem. The renderer gives its colour.</summary>
public static class CurtainMesh
{
    /// <summary>How high its folds lie, in cells.</summary>
    public const float Height = 0.42f * Toys.Scale;

    private const float Half = 0.57f, Folds = 5;

    private static readonly Surface Cloth = new(Color.White, Tint: 1, Gloss: 0.3f);

    private static readonly Lazy<Mesh> Built = new(Build);

    public static Mesh Mesh => Built.Value;

    private static Mesh Build()
    {
        var builder = new MeshBuilder
        {
            Shade = static (p, color) => Color.Lerp(color, Color.Hex(0x7A5A90), 0.55f * (0.5f - 0.5f * MathF.Cos(p.X / Half * MathF.PI * Folds))),
        };
        builder.Loft(Cloth, [Row(-0.69f, -0.36f), Row(-0.69f, -0.03f), Row(-0.66f, 0), Row(0, 0), Row(0.64f, 0)], isClosed: false);
        builder.Shade = null;
        builder.Loft(Toys.Brass with { Glow = 0.1f }, [Row(-0.585f, 0.008f), Row(-0.53f, 0.008f)], isClosed: false);
        return builder.Build("curtain", new Footprint(new Vector2(Half, 0.64f) * Toys.Scale, Height, 0.05f), Toys.Scale);

        static Vector3[] Row(float y, float lift)
        {
            var row = new Vector3[(int)Folds * 12 + 1];
            for (int i = 0; i < row.Length; i++)
            {
                float x = Half * (2f * i / (row.Length - 1) - 1);
                float fold = MathF.Cos(x / Half * MathF.PI * Folds);
                row[i] = new Vector3(x, y + (y < -0.5f ? 0.022f * fold : 0), 0.38f + lift + 0.04f * fold);
            }

            return row;
        }
    }
}
