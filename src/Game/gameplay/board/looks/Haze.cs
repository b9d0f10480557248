using System.Numerics;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>Wide windows show much garden. It pales away from the board, so that the cars stay the brightest things.</summary>
public sealed class Haze : Component
{
    private const float Begins = 4.8f, Width = 6.4f, Height = 60, Beyond = 100;

    /// <summary>How thick the picture is at its far end.</summary>
    private const float Thickest = 0.42f;

    private readonly SpriteRenderer[] _near = [Near(-1), Near(1)];
    private readonly SpriteRenderer[] _far = [Far(), Far()];

    public Color Color
    {
        set
        {
            foreach (var veil in _near)
                veil.Color = value;
            foreach (var veil in _far)
                veil.Color = value.WithAlpha(Thickest);
        }
    }

    protected override void OnCreated()
    {
        Color = GroundLight.Afternoon.Haze;
        for (int i = 0; i < 2; i++)
        {
            int side = i * 2 - 1;
            Object.Add(
                new GameObject("Veil").At(side * (Begins + Width / 2), 0).With(_near[i]),
                new GameObject("Veil").At(side * (Begins + Width + Beyond / 2), 0).With(_far[i]));
        }
    }

    private static SpriteRenderer Near(int side) =>
        new() { Sprite = Art.Get("board/haze"), Size = new Vector2(Width, Height), FlipX = side < 0, Layer = Layers.Marks - 2 };

    private static SpriteRenderer Far() => new() { Sprite = Art.Get("ui/white"), Size = new Vector2(Beyond, Height), Layer = Layers.Marks - 2 };
}
