using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Board;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>Gives cars their body, face, exhaust and glow.</summary>
public sealed class CarVisuals
{
    private const float GlowSize = 1.5f;

    /// <summary>A soft cloud at the start. Corners add to it; on straight ways there is nothing to see.</summary>
    private static readonly ParticleEffect Exhaust = new()
    {
        Sprites = [Art.Get("car/puff")],
        Burst = 5,
        Rate = 0.01f, // it stays on while the car drives
        Life = (0.45f, 0.75f),
        Size = (0.42f, 0.62f),
        Speed = (0.5f, 1.5f),
        Direction = (-65, 65),
        Drag = 3.5f,
        Angle = (-30, 30),
        Growth = static t => 0.45f + 0.85f * MathF.Sqrt(t),
        Colors = new Gradient((0, Color.White.WithAlpha(0.9f)), (0.3f, Color.White.WithAlpha(0.75f)), (1, Color.White.WithAlpha(0))),
    };

    private static readonly ParticleEffect Snoozing = new()
    {
        Sprites = [Art.Get("car/snooze")],
        Life = 2.6f,
        Size = (0.38f, 0.45f),
        Speed = 0.13f,
        Direction = (-35, -10),
        Growth = static t => MathF.Min(1, 0.4f + 4 * t),
        Colors = new Gradient((0, Color.White.WithAlpha(0)), (0.1f, Color.White), (0.75f, Color.White), (1, Color.White.WithAlpha(0))),
    };

    private readonly BoardItemVisualConfig _config;
    private readonly BoardItemStrategyPool _strategies;
    private readonly WakeWave _wave = new();
    private readonly ParticleEmitter _snoozes = new() { Effect = Snoozing, Layer = Layers.Air, IsLife = true };
    private int _count;

    /// <param name="root">The object below which all items stand.</param>
    public CarVisuals(GameObject root, BoardItemVisualConfig config, BoardItemStrategyPool strategies)
    {
        (_config, _strategies) = (config, strategies);
        root.Add(new GameObject("Snoozes").With(_snoozes));
    }

    public IBoardItemVisual Create(BasicCarBoardItemView view)
    {
        var paint = CarPaints.Of(view.BasicCarType);
        var body = new MeshRenderer();
        var emoji = new EmojiAnimationView(_count++)
        {
            Face = body, HasMoods = _config.IsEmojiEnabled, Snoozes = _config.IsEmojiEnabled ? _snoozes : null,
        };
        var smoke = new ParticleEmitter { Effect = Exhaust, Layer = Layers.Air, Order = -1 };
        var (glow, hint) = (Halo(Color.White, Layers.Marks + 1), Halo(Color.Hex(0xFFD84A), Layers.Marks));
        view.BodyTransform.Object.Add(
            new GameObject("Model").With(body).With(emoji),
            new GameObject("Exhaust").At(0, 0.42f, -0.1f).With(smoke));
        view.Object.Add(new GameObject("Glow").With(glow), new GameObject("Hint").With(hint));
        return new BoardItemVisualComponent(_config, _strategies)
        {
            LeftPivot = view.LeftPivot,
            RightPivot = view.RightPivot,
            FrontPivot = view.FrontPivot,
            VisualRootTransform = view.VisualRootTransform,
            Body = view.BodyTransform,
            Material = new CarMaterial(body, paint),
            Emoji = emoji,
            Wave = _wave,
            SmokeParticles = [smoke],
            Glow = glow,
            Hint = hint,
        };
    }

    private static SpriteRenderer Halo(Color color, int layer) =>
        new() { Sprite = Art.Get("car/glow"), Size = new(GlowSize), Color = color.WithAlpha(0), Layer = layer };
}
