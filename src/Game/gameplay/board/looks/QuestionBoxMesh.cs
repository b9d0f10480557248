using System.Numerics;
using Engine.Rendering;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>A parcel with a ribbon and a round seal, under which a car hides; the question mark on it is a text.</summary>
public static class QuestionBoxMesh
{
    /// <summary>How high the seal lies, in cells.</summary>
    public const float Top = 0.62f * Toys.Scale;

    private static readonly Surface Card = new(Color.Hex(0xFFCC8A), Gloss: 0.35f);
    private static readonly Surface Ribbon = new(Color.Hex(0x8668D6), Gloss: 0.7f);
    private static readonly Surface Seal = new(Color.Hex(0x5C4498), Gloss: 0.6f);

    private static readonly Lazy<Mesh> Built = new(Build);

    public static Mesh Mesh => Built.Value;

    private static Mesh Build()
    {
        var builder = new MeshBuilder();
        builder.Loft(Card, [Ring(0.45f, 0.10f, 0.02f), Ring(0.46f, 0.11f, 0.05f), Ring(0.46f, 0.11f, 0.36f)]);
        builder.Loft(Card, [Ring(0.485f, 0.13f, 0.34f), Ring(0.485f, 0.13f, 0.50f), Ring(0.465f, 0.12f, 0.545f), Ring(0.42f, 0.10f, 0.56f)], cap: 0);
        builder.Loft(Ribbon, [Band(0.475f, 0.05f), Band(0.495f, 0.36f), Band(0.497f, 0.505f), Band(0.475f, 0.555f), Band(0.43f, 0.57f)], cap: 0);
        builder.Loft(Seal, [MeshBuilder.Circle(0.335f, 0.56f), MeshBuilder.Circle(0.335f, 0.59f), MeshBuilder.Circle(0.31f, 0.605f)], cap: 0.004f);
        return builder.BakeSkyLight().Build(
            "question box", new Footprint(new Vector2(0.46f) * Toys.Scale, 0.5f * Toys.Scale, 0.11f * Toys.Scale), Toys.Scale);

        static Vector3[] Ring(float half, float radius, float height) => MeshBuilder.RoundRect(half, half, radius, height);

        static Vector3[] Band(float half, float height) => MeshBuilder.RoundRect(0.105f, half, 0.01f, height);
    }
}
