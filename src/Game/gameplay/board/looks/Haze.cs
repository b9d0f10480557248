using System.Numerics;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>Wide windows show much garden. It pales away from the board, so that the cars stay the brightest things.</summary>
public static class Haze
{
    private const float Begins = 4.8f, Width = 6.4f, Height = 60, Beyond = 100;

    /// <summary>The picture's far end.</summary>
    private static readonly Color Far = Color.Hex(0xDCE9A6, 0.42f);

    public static GameObject Create() => new GameObject("Haze").Add([.. Side(-1), .. Side(1)]);

    private static GameObject[] Side(int side) =>
    [
        Veil(side * (Begins + Width / 2), new SpriteRenderer { Sprite = Art.Get("board/haze"), Size = new Vector2(Width, Height), FlipX = side < 0 }),
        Veil(side * (Begins + Width + Beyond / 2), new SpriteRenderer { Sprite = Art.Get("ui/white"), Size = new Vector2(Beyond, Height), Color = Far }),
    ];

    private static GameObject Veil(float x, SpriteRenderer veil)
    {
        veil.Layer = Layers.Marks - 2;
        return new GameObject("Veil").At(x, 0).With(veil);
    }
}
