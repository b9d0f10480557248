using System.Numerics;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Infrastructure;

public static partial class Kit
{
    /// <summary>A picture in its own size, or as wide as told.</summary>
    public static Image Picture(string sprite, float width = 0) => Picture(Art.Get(sprite), width);

    public static Image Picture(Sprite sprite, float width = 0) =>
        Sprite(sprite, width == 0 ? null : sprite.Size * (width / sprite.Size.X), SpriteMode.Simple);

    /// <summary>A picture that fits into a square, so that icons of every shape look equally large.</summary>
    public static Image Icon(string sprite, float size = 1)
    {
        var art = Art.Get(sprite);
        return Sprite(art, art.Size * (size / Math.Max(art.Size.X, art.Size.Y)), SpriteMode.Simple);
    }

    /// <summary>A car as a hero of a picture, in one of the ten paints.</summary>
    public static HeroCar HeroCar(string paint, float width, bool isAsleep = false) => new(paint, width, isAsleep);

    /// <summary>Another part of the same drawing, laid on the one that is there already: the hand of a clock, the lid of a chest.</summary>
    public static Image Part(this Image picture, string sprite)
    {
        var part = Picture(sprite, Art.Get(sprite).Size.X * picture.Size.X / picture.Sprite!.Size.X);
        picture.With(part);
        return part;
    }

    /// <summary>A <see cref="Timer"/> that counts beside it turns its hand.</summary>
    public static Image Clock(float size)
    {
        var clock = Icon("icons/clock", size);
        clock.Object.Add(new ClockAnimationView { MinuteHand = clock.Part("icons/clock/minute-hand").Object });
        return clock;
    }

    /// <summary>A plate, tray or frame that stretches without its corners.</summary>
    public static Image Sliced(string sprite, float width, float height) =>
        Sprite(Art.Get(sprite), new Vector2(width, height), SpriteMode.Sliced);

    /// <summary>A picture without corners or drawing, such as a fade, in any size.</summary>
    public static Image Stretched(string sprite, float width, float height) =>
        Sprite(Art.Get(sprite), new Vector2(width, height), SpriteMode.Simple);

    /// <summary>A pattern that fills an area.</summary>
    public static Image Tiled(string sprite, float width, float height) => Tiled(Art.Get(sprite), width, height);

    public static Image Tiled(Sprite sprite, float width, float height) => Sprite(sprite, new Vector2(width, height), SpriteMode.Tiled);

    /// <summary>
    /// The picture window of a pop-up with its heroes, seen from the front. They stand on the square, the first one in the middle
    /// and nearest to us, the others to its left and right.
    /// </summary>
    public static Image Stage(float height, Mood mood, params ReadOnlySpan<UIElement> heroes) => Stage("scene/stage" + Suffix(mood), height, heroes);

    /// <summary>With a scene of its own.</summary>
    public static Image Stage(string scene, float height, params ReadOnlySpan<UIElement> heroes)
    {
        var stage = Frame(Sliced(scene, ContentWidth, height));
        float ground = -height / 2 + 0.6f;
        for (int i = heroes.Length - 1; i >= 0; i--)
        {
            float side = i == 0 ? 0 : (i % 2 == 1 ? -1 : 1) * ((i + 1) / 2) * 2.6f;
            // They grow from their feet.
            heroes[i].Object.At(0, heroes[i].Size.Y / 2);
            stage.Object.Add(new GameObject("Hero").At(side, ground + (i == 0 ? 0 : 0.5f)).With(new HopsIn()).With(heroes[i]));
        }

        return stage;
    }

    public static Image Stage(params ReadOnlySpan<UIElement> heroes) => Stage(4.6f, Mood.Normal, heroes);

    /// <summary>A window onto things seen from above: board pieces, the street.</summary>
    public static Image Window(Image picture)
    {
        Frame(picture);
        return picture.With(Sliced("ui/window", picture.Size.X, picture.Size.Y));
    }

    /// <summary>
    /// A part of a screen's scenery as the picture of a card or a panel. What stands on it is counted from the window's middle and cut by
    /// its frame.
    /// </summary>
    /// <param name="middle">How far, in the view, the window's middle lies above that of the scenery.</param>
    public static Image Window(string scenery, Vector2 size, float middle, params ReadOnlySpan<GameObject> things)
    {
        const float Rim = 0.06f; // the frame covers it
        var picture = Picture(scenery, size.X);
        var window = Sliced("ui/white", size.X - 2 * Rim, size.Y - 2 * Rim);
        window.Object.Add(
            new GameObject("Inside").With(new MaskGroup())
                .Add(new GameObject("Opening").With(new SpriteMask { Sprite = Art.Get("ui/white"), Size = window.Size }))
                .Add(picture.Object.At(0, -middle * size.X / View.X)).Add(things),
            Sliced("ui/window", size.X, size.Y).Object);
        return Frame(window);
    }

    /// <summary>A mark for a corner: how many things wait there, or only that something does.</summary>
    public static BadgeView Badge(int count = 0, bool isAlert = true)
    {
        var badge = Badge("", isAlert);
        badge.Set(count);
        return badge;
    }

    /// <summary>A mark for a corner with something else on it.</summary>
    public static BadgeView Badge(string text, bool isAlert = true)
    {
        var mark = Picture(isAlert ? "ui/badge-alert" : "ui/badge-count");
        var label = Text(text, TextLook.Badge, 0.5f);
        return new GameObject("Badge").Add(mark, new GameObject("Count").At(0, 0.03f).With(label))
            .Add(new BadgeView { Mark = mark, Label = label });
    }

    /// <summary>Turns while something loads.</summary>
    public static Image Wheel(float size = 1.3f)
    {
        var wheel = Icon("icons/wheel", size);
        wheel.Object.Add(new Spin { SecondsPerTurn = 1 });
        return wheel;
    }

    private static Image Frame(Image picture)
    {
        picture.Piece = Piece.Picture;
        return picture;
    }

    private static Image Sprite(Sprite sprite, Vector2? size, SpriteMode mode) => new GameObject(sprite.Name)
        .With(new SpriteRenderer { Sprite = sprite, Size = size, Mode = mode, Layer = Layers.Flat })
        .Add(new Image());

    private static string Suffix(Mood mood) => mood switch { Mood.Hard => "-hard", Mood.SuperHard => "-super-hard", _ => "" };
}
