using System.Numerics;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Motion.Holder;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>
/// The road below the board with the holder's seven bays, a hedge and lawn below it, in one picture that stays while boards scroll. The
/// object stands on the middle of the road's upper edge; all measures are in its units.
/// </summary>
public static class HolderGround
{
    /// <summary>The lane on which cars come along.</summary>
    public const float LaneHeight = 0.83f;

    public const float RoadHeight = 2.125f;

    /// <summary>The middle of the lawn below the road.</summary>
    private const float LawnY = -2.85f;

    /// <summary>Where the lawn on which cars may stand ends and the garden begins.</summary>
    private const int GardenRow = -3;

    /// <summary>The cat's own garden stays, whichever board is above.</summary>
    private const int GardenSeed = 5;

    private static readonly (Func<Vector2, float, GameObject> Kind, float X, float Y, float Size)[] AroundTheCat =
    [
        (Garden.Parasol, -2.45f, -4.62f, 0.58f), (Garden.Tree, -0.55f, -4.3f, 0.52f), (Garden.Lavender, 0.32f, -4.15f, 0.25f),
        (Garden.Lavender, -1.4f, -5.02f, 0.27f), (Garden.Tree, -3.62f, -5.1f, 0.48f), (Garden.Lavender, -3.55f, -4.12f, 0.26f),
        (Garden.Parasol, 3.8f, -5.1f, 0.55f), (Garden.Lavender, 3.15f, -4.3f, 0.24f),
    ];

    /// <summary>Where somebody naps in the garden.</summary>
    public static readonly Vector2 CatPlace = new(1.7f, -4.4f);

    /// <summary>From bay to bay.</summary>
    public const float Pitch = 1.133f;

    /// <summary>The middle of a bay.</summary>
    public static Vector2 Bay(float place) => new((place - (HolderRules.StackCapacity - 1) / 2f) * Pitch, -(LaneHeight + RoadHeight) / 2);

    /// <param name="width">How much is seen of the road, from side to side.</param>
    /// <param name="height">Down to the end of the lawn.</param>
    public static GameObject New(float width, float height, WallStyle style)
    {
        Vector2 min = new(-width / 2, -height), max = new(width / 2, 0);
        return new GameObject("road").With(new PaintingRenderer
        {
            Content = () => Content(min, max, style),
            Min = min,
            Max = max,
            Layer = Layers.Ground,
        });
    }

    /// <summary>Lawn or paving and the road in their plain colours, larger than any window.</summary>
    public static GameObject Plain(WallStyle style)
    {
        return new GameObject("plain ground").With(Area(200, BoardGround.Lawn(style), 0))
            .Add(new GameObject("plain road").At(0, -RoadHeight / 2).With(Area(RoadHeight, Color.Hex(0x6A5A8C), 1)));

        static SpriteRenderer Area(float height, Color color, int order) => new()
        {
            Sprite = new Sprite("plain ground", PlainTextures.White, 0, 0, 1, 1) { Size = new Vector2(200, height) },
            Color = color,
            Layer = Layers.Ground - 1,
            Order = order,
        };
    }

    internal static GameObject Content(Vector2 min, Vector2 max, WallStyle style)
    {
        var material = GroundShader.Use(
            GroundShader.Road,
            ("Area", new Vector4(min, max.X, max.Y) / Toys.Scale),
            ("Green", new Vector4(style == WallStyle.Hedge ? 1 : 0)),
            ("Lane", new Vector4(LaneHeight, Pitch, Bay(0).Y, RoadHeight) / Toys.Scale));
        int half = (int)(max.X - min.X) / 2 + 4;
        // Only the hedge below the road is in the picture; the upper one belongs to the boards.
        var outline = new BoardOutline(-half, 0, half, 5, static (_, _) => true);
        return new GameObject("content")
            .Add(BoardGround.Floor(PlainTextures.White, min, max, material))
            .Add(new GameObject("hedge").At(0, 0.5f - RoadHeight).With(new MeshRenderer { Mesh = WallMesh.Build(outline, style) }))
            .Add(new GameObject("stops").With(new MeshRenderer { Mesh = WheelStops() }))
            .Add(style == WallStyle.Hedge ? Flowers(max.X - min.X) : [])
            .Add(PlantGarden(min, max, style, half));
    }

    /// <summary>Below the lawn; the window may cut what grows at its edge.</summary>
    private static GameObject[] PlantGarden(Vector2 min, Vector2 max, WallStyle style, int half)
    {
        var layout = new GardenLayout(new BoardOutline(-half, GardenRow, half, 0, static (_, _) => true), GardenSeed, 0);
        Vector2 from = new(min.X, min.Y - 0.5f), to = new(max.X, GardenRow);
        layout.KeepFree(CatPlace, 0.9f);
        foreach (var (kind, x, y, size) in AroundTheCat)
            if (style == WallStyle.Hedge || kind != Garden.Lavender)
                layout.Plant(kind, new Vector2(x, y), size);
        layout.PlantOutside(from, to, hasFlowers: style == WallStyle.Hedge);
        return [.. layout.Plants];
    }

    /// <summary>Beside the cars that Super Undo may put on the lawn.</summary>
    private static GameObject[] Flowers(float width)
    {
        List<GameObject> flowers = [];
        for (float x = 4.13f; x < width / 2 - 0.5f; x += 1.9f)
            flowers.AddRange(Garden.Lavender(new Vector2(x, LawnY)), Garden.Lavender(new Vector2(-x, LawnY - 0.08f), 0.25f));
        return [.. flowers];
    }

    private static Mesh WheelStops()
    {
        var builder = new MeshBuilder();
        for (int i = 0; i < HolderRules.StackCapacity; i++)
        {
            var at = new Vector3((Bay(i) - new Vector2(0, 0.53f)) / Toys.Scale, 0);
            builder.Loft(Toys.Brass, [Ring(0.30f, 0.065f, 0), Ring(0.30f, 0.065f, 0.07f), Ring(0.28f, 0.045f, 0.095f)], cap: 0.004f);

            Vector3[] Ring(float x, float y, float height) =>
                Array.ConvertAll(MeshBuilder.RoundRect(x, y, MathF.Min(x, y), height), point => point + at);
        }

        return builder.BakeSkyLight().Build("wheel stops", null, Toys.Scale);
    }
}
