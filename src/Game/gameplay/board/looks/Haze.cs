using System.Numerics;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>Wide windows show much garden. It pales away from the board, so that the cars stay the brightest things.</summary>
/// <param name="roadTop">The upper edge of the road, which pales in a colour of its own.</param>
public sealed class Haze(float roadTop) : Component
{
    private const float Begins = 4.8f, Width = 6.4f, Height = 30, Beyond = 100;

    /// <summary>How thick the picture is at its far end.</summary>
    private const float Thickest = 0.42f;

    private readonly List<SpriteRenderer> _overGardens = [], _overRoad = [];

    public GroundLight Light
    {
        set
        {
            foreach (var veil in _overGardens)
                veil.Color = value.Haze.WithAlpha(veil.Alpha);
            foreach (var veil in _overRoad)
                veil.Color = value.RoadHaze.WithAlpha(veil.Alpha);
        }
    }

    protected override void OnCreated()
    {
        const float RoadHeight = HolderGround.RoadHeight;
        Lay(_overGardens, roadTop + Height / 2, Height);
        Lay(_overRoad, roadTop - RoadHeight / 2, RoadHeight);
        Lay(_overGardens, roadTop - RoadHeight - Height / 2, Height);
        Light = GroundLight.Afternoon;
    }

    private void Lay(List<SpriteRenderer> veils, float y, float height)
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            var near = new SpriteRenderer { Sprite = Art.Get("board/haze"), Size = new Vector2(Width, height), FlipX = side < 0, Layer = Layers.Marks - 2 };
            var far = new SpriteRenderer
            {
                Sprite = Art.Get("ui/white"), Size = new Vector2(Beyond, height), Alpha = Thickest, Layer = Layers.Marks - 2, Order = 1,
            };
            veils.AddRange(near, far);
            Object.Add(
                new GameObject("Veil").At(side * (Begins + Width / 2), y).With(near),
                new GameObject("Veil").At(side * (Begins + Width + Beyond / 2), y).With(far));
        }
    }
}
