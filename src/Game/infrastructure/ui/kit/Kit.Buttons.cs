using System.Numerics;
using Engine.Content;
using Engine.Input;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Infrastructure;

public static partial class Kit
{
    // The plates are drawn for this height; lower buttons shrink their corners with it.
    private const float FullPlateHeight = 1.7f;

    /// <summary>"Press this next": one on a screen. A price stands behind the label with its coin.</summary>
    public static Button MainButton(string label, Action click, int price = 0, string? mark = null, Mood mood = Mood.Normal) =>
        ButtonOf(ButtonLook.Main(mood), label, click, price, mark);

    /// <summary>A main button that starts a level; it sounds so.</summary>
    public static Button StartButton(string label, Action click, Mood mood) =>
        ButtonOf(new Button { ButtonSfxType = ButtonSfxType.ToonyButton }, ButtonLook.Main(mood), label, click);

    /// <summary>An offer or a side step; one that starts a video has the mark "icons/video".</summary>
    public static Button OfferButton(string label, Action click, int price = 0, string? mark = null) =>
        ButtonOf(ButtonLook.Offer, label, click, price, mark);

    /// <summary>Leaves or refuses. It is paler beside a main button of the super hard mood.</summary>
    public static Button QuietButton(string label, Action click, float width = 0, Mood mood = Mood.Normal)
    {
        var look = ButtonLook.WayOut(mood);
        return ButtonOf(width == 0 ? look : look with { Size = look.Size with { X = width } }, label, click);
    }

    /// <summary>Pays real money; nothing else is green.</summary>
    public static Button PriceButton(string price, Action click) => ButtonOf(ButtonLook.Price, price, click);

    /// <summary>Acts inside a row.</summary>
    public static Button SmallButton(string label, Action click, bool isSecondChoice = false) =>
        ButtonOf(isSecondChoice ? ButtonLook.SmallLagoon : ButtonLook.Small, label, click);

    public static Button ButtonOf(ButtonLook look, string label, Action click, int price = 0, string? mark = null) =>
        ButtonOf(new Button(), look, label, click, price, mark);

    /// <summary>Dresses a button of a class of its own.</summary>
    public static T ButtonOf<T>(T button, ButtonLook look, string label, Action click, int price = 0, string? mark = null)
        where T : Button
    {
        float height = look.Size.Y, room = look.Size.X - Math.Max(0.7f, look.Size.X * 0.16f);
        var icon = mark is null ? null : Icon(mark, height * 0.62f);
        var coins = price == 0 ? null : Row(0.08f, Icon("icons/coin", look.TextSize), Write(Number(price), look, room));
        float rest = room - Wide(icon) - Wide(coins);
        var text = Write(label, look, rest);

        var plate = new SpriteRenderer { Sprite = Art.Get(look.Sprite), Mode = SpriteMode.Sliced, Layer = Layers.Flat };
        float scale = plate.Sprite.Size.Y < FullPlateHeight - 0.2f ? 1 : Math.Min(1, height / FullPlateHeight);
        plate.Size = look.Size / scale;

        var face = new GameObject("Face").Add(
            new GameObject("Plate").Scaled(scale).With(plate),
            // The plate's lip and shadow lie below its face, so the middle of the face is a little higher.
            new GameObject("Content").At(0, height * 0.045f).With(Row(0.15f, icon, text, coins)));
        face.Add(new ButtonFace { Look = look, Plate = plate, Label = text, Mark = icon });
        (button.Face, button.Piece) = (face, Piece.Button);
        return Touchable(button, look.Size, face, click);

        static float Wide(UIElement? element) => element is null ? 0 : element.Size.X + 0.15f;
    }

    /// <summary>A picture that can be pressed, with a hit area never too small for a thumb.</summary>
    public static Button PictureButton(UIElement picture, Action click)
    {
        var button = PictureButton(new Button(), picture);
        button.OnSelectSuccessEvent += click;
        return button;
    }

    /// <summary>Dresses a button of a class of its own, which knows what it does.</summary>
    public static T PictureButton<T>(T button, UIElement picture)
        where T : Button
    {
        button.Face = new GameObject("Face").With(picture);
        return Touchable(button, Vector2.Max(picture.Size, Vector2.One), button.Face, static () => { });
    }

    /// <summary>A square plate in a bar, with everything that stands on it.</summary>
    public static Button TileButton(Vector2 size, Action click, params ReadOnlySpan<GameObject> content)
    {
        var look = new ButtonLook("ui/button-tile", size, 0, 0);
        var plate = Sliced(look.Sprite, size.X, size.Y);
        var face = new GameObject("Face").With(plate).Add(content);
        face.Add(new ButtonFace { Look = look, Plate = plate.SpriteRenderer });
        return Touchable(new Button { Face = face }, size, face, click);
    }

    /// <summary>The whole window, whatever its size.</summary>
    public static Button Anywhere(Action tap)
    {
        var button = new Button();
        button.OnSelectSuccessEvent += tap;
        new GameObject("Anywhere").With(new BoxCollider2D { Size = new Vector2(1000) }).With(button);
        return button;
    }

    public static Button CloseButton(Action click)
    {
        var button = PictureButton(Picture("ui/button-close"), click);
        button.IsForEscape = true;
        return button;
    }

    /// <summary>The button's look, to change its text or to switch it off.</summary>
    public static ButtonFace Look(this Button button) =>
        button.Face?.Get<ButtonFace>() ?? throw new InvalidOperationException($"\"{button.Object.Name}\" has no kit face.");

    private static T Touchable<T>(T element, Vector2 size, GameObject looks, Action click)
        where T : Button
    {
        element.OnSelectSuccessEvent += click;
        return new GameObject(typeof(T).Name).With(new BoxCollider2D { Size = size }).Add(looks).Add(element);
    }

    private static Label Write(string text, ButtonLook look, float room) =>
        Fitted(text, new TextLook(look.TextSize, TextLook.Outlined(0xFFFFFF, look.Outline)), room);

    /// <summary>Thousands stand apart, as on all counters.</summary>
    public static string Number(int amount) => PriceFormatter.FormatNumberWithSpaces(amount);
}
