using System.Numerics;
using Engine.Rendering;
using Modules.Contexts.GamePlay.Board;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>The two boxes under which cars hide. Both carry a round seal; the question mark on it is a text.</summary>
public static class QuestionBoxMesh
{
    /// <summary>How high the seal lies, in cells.</summary>
    public const float Top = 0.66f * Toys.Scale;

    private static readonly Surface Card = new(Color.Hex(0xFFCC8A), Gloss: 0.35f);
    private static readonly Surface Ribbon = new(Color.Hex(0x8668D6), Gloss: 0.7f);
    private static readonly Surface Seal = new(Color.Hex(0x5C4498), Gloss: 0.6f);
    private static readonly Surface Wood = new(Color.Hex(0xA85F34), Gloss: 0.1f);
    private static readonly Surface Plank = new(Color.Hex(0xF6BC70), Gloss: 0.25f);
    private static readonly Surface Batten = new(Color.Hex(0xDD8E45), Gloss: 0.3f);

    private static readonly Lazy<Mesh> BuiltParcel = new(BuildParcel), BuiltCrate = new(BuildCrate);

    public static Mesh Parcel => BuiltParcel.Value;

    public static Mesh Crate => BuiltCrate.Value;

    private static Mesh BuildParcel()
    {
        var builder = new MeshBuilder();
        builder.Loft(Card, [Ring(0.45f, 0.10f, 0.02f), Ring(0.46f, 0.11f, 0.05f), Ring(0.46f, 0.11f, 0.36f)]);
        builder.Loft(Card, [Ring(0.485f, 0.13f, 0.34f), Ring(0.485f, 0.13f, 0.50f), Ring(0.465f, 0.12f, 0.545f), Ring(0.42f, 0.10f, 0.56f)], cap: 0);
        builder.Loft(Ribbon, [Band(0.475f, 0.05f), Band(0.495f, 0.36f), Band(0.497f, 0.505f), Band(0.475f, 0.555f), Band(0.43f, 0.57f)], cap: 0);
        return Finish(builder, "parcel", 0.56f);

        static Vector3[] Band(float half, float height) => MeshBuilder.RoundRect(0.105f, half, 0.01f, height);
    }

    /// <summary>Four planks between two battens.</summary>
    private static Mesh BuildCrate()
    {
        var builder = new MeshBuilder();
        builder.Loft(Wood, [Ring(0.46f, 0.05f, 0.02f), Ring(0.465f, 0.05f, 0.05f), Ring(0.465f, 0.05f, 0.48f)], cap: 0);
        for (int plank = 0; plank < 4; plank++)
        {
            float middle = (plank - 1.5f) * 0.242f;
            builder.Loft(Plank, [Board(0.48f, 0.108f, 0.42f, middle), Board(0.48f, 0.108f, 0.53f, middle), Board(0.465f, 0.093f, 0.55f, middle)], cap: 0);
        }

        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            builder.Warp = p => p with { X = p.X + side * 0.385f };
            builder.Loft(Batten, [Board(0.085f, 0.495f, 0.05f, 0), Board(0.085f, 0.495f, 0.575f, 0), Board(0.07f, 0.48f, 0.595f, 0)], cap: 0);
        }

        builder.Warp = null;
        return Finish(builder, "crate", 0.545f);

        static Vector3[] Board(float halfWidth, float halfLength, float height, float middle) =>
            MeshBuilder.RoundRect(halfWidth, halfLength, 0.025f, height, middle, steps: 2);
    }

    private static Mesh Finish(MeshBuilder builder, string name, float lid)
    {
        builder.Loft(Seal, [MeshBuilder.Circle(0.335f, lid), MeshBuilder.Circle(0.335f, 0.63f), MeshBuilder.Circle(0.31f, 0.645f)], cap: 0.004f);
        return builder.BakeSkyLight().Build(name, new Footprint(new Vector2(0.46f) * Toys.Scale, 0.5f * Toys.Scale, 0.11f * Toys.Scale), Toys.Scale);
    }

    private static Vector3[] Ring(float half, float radius, float height) => MeshBuilder.RoundRect(half, half, radius, height);
}
