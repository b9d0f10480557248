using System.Numerics;
using Engine.Animation;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Infrastructure;

public static partial class Kit
{
    private const float HoppingSeconds = 1.2f;

    /// <summary>Pennants along the upper edge of the view, when there is something to celebrate.</summary>
    public static Image Bunting() => Filling(Picture("scene/bunting"), isHigh: false);

    /// <summary>"Rewards!" on a bow. <c>MoveAndScale()</c> lets its letters pop up one after another.</summary>
    public static TextSequenceAnimator Banner(string text, TextSequenceFontType look = TextSequenceFontType.YellowPlain)
    {
        var fonts = Array.ConvertAll(BannerLooks, each => new TextSequenceFonts(each.Type, [Text("", each.Look, 10).Renderer]));
        var banner = new GameObject("Banner").Add(new TextSequenceAnimator { TextSequenceFonts = fonts });
        foreach (var font in fonts)
        {
            font.Texts[0].Object.SetActive(false);
            banner.Object.Add(font.Texts[0].Object);
        }

        banner.SetText(text, look);
        return banner;
    }

    private static readonly (TextSequenceFontType Type, TextLook Look)[] BannerLooks =
    [
        (TextSequenceFontType.YellowPlain, TextLook.Headline),
        (TextSequenceFontType.YellowFrontBlueBackGround, new(1.8f, TextLook.Outlined(0xFFF0A0, 0x143A7A))),
        (TextSequenceFontType.BeigeFrontYellowBackGround, new(1.8f, TextLook.Outlined(0xFFF9E6, 0xA2480F))),
    ];

    /// <summary>Sunlight that turns slowly behind a prize.</summary>
    /// <param name="isBrief">False on a page that stays open: there it turns only now and then.</param>
    public static Image Rays(float width = 9, bool isBrief = true)
    {
        var rays = Picture("scene/rays", width);
        rays.Object.Add(isBrief ? new Spin() : (Component)new Sway());
        return rays;
    }

    /// <summary>Petals, leaves and stars that fall once over the whole view.</summary>
    public static GameObject Petals() => new GameObject("Petals").At(0, View.Y / 2 + 0.5f)
        .With(new ParticleEmitter { Effect = Falling.Value, PlaysAtOnce = true, Layer = Layers.Flat });

    /// <summary>Petals that shoot up from here and rain down: one from each side makes fireworks.</summary>
    public static GameObject Fountain(float lean) => new GameObject("Fountain")
        .With(new ParticleEmitter { Effect = Rising.Value with { Direction = (lean - 16, lean + 16) }, PlaysAtOnce = true, Layer = Layers.Flat });

    /// <summary>A few petals that hop off something as wide as this, once, and are gone: on a screen that stays they would hop at each return.</summary>
    public static GameObject Scatter(float width)
    {
        var petals = new GameObject("Scatter").With(new ParticleEmitter
        {
            Effect = Hopping.Value with { Area = new Vector2(width / 2, 0.4f) }, PlaysAtOnce = true, Layer = Layers.Flat,
        });
        Tween.Delay(HoppingSeconds, petals.Destroy, petals).Lasting();
        return petals;
    }

    /// <summary>Stars that spring from a thing about as wide as this, at each <c>Play()</c>.</summary>
    public static ParticleEmitter Sparks(float width = 1)
    {
        float more = MathF.Sqrt(width);
        var effect = new ParticleEffect
        {
            Sprites = [Art.Get("icons/star/plain")],
            Burst = (int)(6 * width),
            Life = (0.3f * more, 0.5f * more),
            Size = (0.15f * more, 0.3f * more),
            Speed = (1.5f * more, 3 * more),
            Gravity = new Vector2(0, -4),
        };
        return new GameObject("Sparks").Add(new ParticleEmitter { Effect = effect, Layer = Layers.Flat, Order = 1 });
    }

    private static IReadOnlyList<Sprite> PetalSprites =>
        [.. Art.Index.Sprites.Where(sprite => sprite.Name.StartsWith("scene/petals/", StringComparison.Ordinal))];

    private static readonly Lazy<ParticleEffect> Rising = new(() => new ParticleEffect
    {
        Sprites = PetalSprites,
        Burst = 34,
        Life = (1.6f, 2.6f),
        Size = (0.35f, 0.6f),
        Speed = (9, 19),
        Drag = 0.8f,
        Gravity = new Vector2(0, -11),
        Angle = (0, 360),
        Spin = (-300, 300),
    });

    private static readonly Lazy<ParticleEffect> Hopping = new(() => new ParticleEffect
    {
        Sprites = PetalSprites,
        Burst = 22,
        Life = (0.7f, HoppingSeconds),
        Size = (0.25f, 0.42f),
        Speed = (1.5f, 4.5f),
        Direction = (-70, 70),
        Drag = 0.8f,
        Gravity = new Vector2(0, -6),
        Angle = (0, 360),
        Spin = (-300, 300),
    });

    private static readonly Lazy<ParticleEffect> Falling = new(() => new ParticleEffect
    {
        Sprites = PetalSprites,
        Rate = 26,
        Duration = 1.2f,
        Life = (2.2f, 2.8f),
        Size = (0.3f, 0.55f),
        Area = new Vector2(ViewUtils.Portrait.X / 2, 0.4f),
        Speed = (5, 8),
        Direction = (165, 195),
        Gravity = new Vector2(0, -1.5f),
        Angle = (0, 360),
        Spin = (-240, 240),
    });
}
