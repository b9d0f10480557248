using System.Numerics;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>
/// The ground of one board with its walls, in one picture that moves with its object. The object stands on the middle of the lower left
/// cell and is as large as a cell.
/// </summary>
public static class BoardGround
{
    /// <param name="min">The part of the ground that is painted, in cells.</param>
    /// <param name="patternStart">Where in the lawn's endless pattern the object stands, in cells.</param>
    /// <param name="garden">What else stands there, in cells.</param>
    public static GameObject New(
        BoardOutline outline, Vector2 min, Vector2 max, WallStyle style, Vector2 patternStart, params IEnumerable<GameObject> garden) =>
        new GameObject("ground").With(new PaintingRenderer
        {
            Content = () => Content(outline, min, max, style, patternStart).Add([.. garden]),
            Min = min,
            Max = max,
            Before = Lawn(style),
            Layer = Layers.Ground,
        });

    /// <summary>The green or paved places in one plain colour.</summary>
    internal static Color Lawn(WallStyle style) => Color.Hex(style == WallStyle.Hedge ? 0x95BE4D : 0xEDC4A1);

    internal static GameObject Floor(ITexture texture, Vector2 min, Vector2 max, Material material)
    {
        var sprite = new Sprite("ground", texture, 0, 0, texture.Width, texture.Height) { Size = max - min, Pivot = Vector2.Zero };
        return new GameObject("floor").At(min.X, min.Y).With(new SpriteRenderer { Sprite = sprite, Material = material, Layer = Layers.Ground });
    }

    internal static GameObject Content(BoardOutline outline, Vector2 min, Vector2 max, WallStyle style, Vector2 patternStart)
    {
        var material = GroundShader.Use(
            GroundShader.Plaza,
            ("Area", new Vector4(min, max.X, max.Y)),
            ("Streets", new Vector4(outline.LeftStreet, outline.RightStreet, 0, 0)),
            ("Lawn", new Vector4(patternStart / Toys.Scale, 0, 0)),
            ("Green", new Vector4(style == WallStyle.Hedge ? 1 : 0)));
        return new GameObject("content")
            .Add(Floor(new DistanceMap(outline, min, max), min, max, material))
            .Add(new GameObject("walls").With(new MeshRenderer { Mesh = WallMesh.Build(outline, style) }));
    }
}
