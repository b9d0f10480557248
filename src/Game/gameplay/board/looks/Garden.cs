using System.Numerics;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>What grows and stands on the lawn around a board. Sizes are in cells.</summary>
public static class Garden
{
    private static readonly Surface Leaf = new(Color.Hex(0x86BC54), Gloss: 0.1f);
    private static readonly Surface Orange = new(Color.Hex(0xFFA832), Gloss: 0.8f);
    private static readonly Surface Bloom = new(Color.Hex(0x926CE2), Gloss: 0);
    private static readonly Surface Blossom = new(Color.Hex(0xC8ACF8), Gloss: 0.05f);
    private static readonly Surface Blade = new(Color.Hex(0xDCEE7C), Gloss: 0.1f, Glow: 0.15f);
    private static readonly Surface Cloth = new(Color.Hex(0xF8E8CE), Gloss: 0.15f);
    private static readonly Surface Stripe = new(Color.Hex(0xEC7C6C), Gloss: 0.15f);

    private static readonly Lazy<Mesh> TreeMesh = new(static () => Crown("tree", Color.Hex(0x2F5C48), Leaf, Orange, 7, 14));
    private static readonly Lazy<Mesh> LavenderMesh = new(static () => Crown("lavender", Color.Hex(0x4C3494), Bloom, Blossom, 17, 10));
    private static readonly Lazy<Mesh> ParasolMesh = new(Canopy);
    private static readonly Lazy<Mesh> GrassMesh = new(Tuft);

    /// <param name="size">Half its width.</param>
    public static GameObject Tree(Vector2 place, float size = 0.45f) =>
        Put("tree", TreeMesh.Value, place, size);

    public static GameObject Lavender(Vector2 place, float size = 0.27f) =>
        Put("lavender", LavenderMesh.Value, place, size);

    public static GameObject Parasol(Vector2 place, float size = 0.625f) =>
        Put("parasol", ParasolMesh.Value, place, size);

    /// <summary>A tuft that grows out of a hedge's top.</summary>
    public static GameObject Grass(Vector2 place, float size) =>
        new GameObject("grass").At(place.X, place.Y).Scaled(size).With(new MeshRenderer { Mesh = GrassMesh.Value });

    private static GameObject Put(string name, Mesh mesh, Vector2 place, float size)
    {
        var node = new GameObject(name).At(place.X, place.Y).Scaled(size).With(new MeshRenderer { Mesh = mesh });
        // Turned a little, no two look alike; the light comes from the same side all the same.
        node.Transform.LocalEulerAngles = new Vector3(0, 0, place.X * 97 + place.Y * 41);
        return node;
    }

    /// <summary>A big dome in a wreath of smaller ones, darker at the foot, strewn with fruits.</summary>
    private static Mesh Crown(string name, Color foot, Surface leaf, Surface fruit, int fruits, int sides)
    {
        var builder = new MeshBuilder { Shade = (p, color) => Color.Lerp(foot, color, Math.Clamp(p.Z, 0, 1)) };
        for (int i = 0; i < 7; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 7);
            builder.Ball(leaf, new Vector3(cos * 0.56f, sin * 0.56f, 0.34f), new Vector3(0.43f), sides, 4);
        }

        builder.Ball(leaf, new Vector3(0, 0, 0.5f), new Vector3(0.64f, 0.64f, 0.62f), sides + 4, 5);
        builder.Shade = null;
        for (int i = 0; i < fruits; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var (reach, height) = (i % 3) switch { 0 => (0.42f, 0.98f), 1 => (0.82f, 0.58f), _ => (0.64f, 0.80f) };
            builder.Ball(fruit, new Vector3(cos * reach, sin * reach, height), new Vector3(fruits > 9 ? 0.16f : 0.12f), 8, 3);
        }

        return builder.BakeSkyLight(reach: 0.8f, cell: 0.05f).Build(name, new Footprint(new Vector2(0.95f), 0.8f, 0.95f));
    }

    /// <summary>A fan of plump blades. They lean away from the viewer, or one would only see their tips.</summary>
    private static Mesh Tuft()
    {
        var builder = new MeshBuilder { Shade = static (p, color) => Color.Lerp(Color.Hex(0x5FA04A), color, Math.Clamp(1.6f * p.Y, 0, 1)) };
        for (int i = -2; i <= 2; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 0.62f);
            float length = 1.1f - 0.13f * Math.Abs(i);
            builder.Loft(Blade, [Ring(0, 1.2f, 0.14f), Ring(0.25f, 1.75f, 0.21f), Ring(0.6f, 2, 0.2f), Ring(0.9f, 2.1f, 0.1f)], cap: 0.02f);

            Vector3[] Ring(float away, float height, float width) => Array.ConvertAll(
                MeshBuilder.Circle(width, height, 2), p => p + new Vector3(sin, cos, 0) * away * length);
        }

        return builder.Build("grass");
    }

    private static Mesh Canopy()
    {
        var builder = new MeshBuilder();
        for (int i = 0; i < 8; i++)
            builder.Loft(i % 2 == 0 ? Cloth : Stripe, [Hem(i, 1, 0.55f), Hem(i, 1, 0.63f), Hem(i, 0.62f, 0.85f), Hem(i, 0.02f, 1)], isClosed: false);
        builder.Ball(new Surface(Color.Hex(0xFFD882), Gloss: 0.8f), new Vector3(0, 0, 1), new Vector3(0.09f), 8);
        return builder.Build("parasol", new Footprint(new Vector2(0.9f), 0.85f, 0.9f));

        static Vector3[] Hem(int panel, float radius, float height)
        {
            var arc = new Vector3[5];
            for (int k = 0; k < arc.Length; k++)
            {
                var (sin, cos) = MathF.SinCos((panel + k / 4f) * MathF.PI / 4);
                float reach = radius * (1 - 0.07f * MathF.Sin(k * MathF.PI / 4));
                arc[k] = new Vector3(cos * reach, sin * reach, height);
            }

            return arc;
        }
    }
}
