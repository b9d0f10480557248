using System.Numerics;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.LevelEditor;

/// <summary>The kit on the author's desk: the same pieces, smaller, since a wide window shows less height.</summary>
internal static class EditorLooks
{
    private const float FieldScale = 0.6f;
    private const float PopUpScale = 0.62f;

    public static readonly TextLook Title = new(0.5f, TextLook.Plain(0x4B3A78));
    public static readonly TextLook Label = new(0.4f, TextLook.Plain(0x4B3A78));
    public static readonly TextLook Small = new(0.32f, TextLook.Plain(0x4B3A78));
    public static readonly TextLook Tiny = new(0.24f, TextLook.Plain(0x4B3A78));
    public static readonly TextLook Side = new(0.32f, TextLook.Plain(0x8A6A5C));
    public static readonly TextLook OnBar = new(0.44f, TextLook.Plain(0xFFF6E2));

    private static readonly TextLook HintLook = new(0.56f, TextLook.Plain(0xB59F9A));

    public static GameObject Put(this GameObject place, float x, float y, GameObject thing) =>
        place.Add(new GameObject("Place").At(x, y).Add(thing));

    public static Button Button(string text, float width, Action click, bool isLagoon = true) => ButtonOf(Look(width, isLagoon), text, click);

    /// <summary>One that knows what it does.</summary>
    public static T Button<T>(T button, string text, float width)
        where T : Button => ButtonOf(button, Look(width, isLagoon: true), text, static () => { });

    /// <summary>Something that is drawn in the sizes of the other screens.</summary>
    public static BasicUIElement Smaller(UIElement element, float scale)
    {
        var size = element.Size * scale;
        var room = Room(size.X, size.Y);
        room.Object.Add(new GameObject("Smaller").Scaled(scale).Add(element.Object));
        return room;
    }

    public static BasicUIElement OnDesk(PanelView panel) => Smaller(panel, PopUpScale);

    public static BasicUIElement Input(float width, int mostCharacters, Action<string> written, out WritingField field, string hint = "")
    {
        field = Field("", written, width / FieldScale, mostCharacters);
        field.Editor.MostShown = (int)(width * 7);
        if (hint.Length > 0)
            field.Object.Add(new FieldHint { Field = field, Hint = Text(hint, HintLook, width / FieldScale - 0.9f, TextAlignment.Left) });
        return Smaller(field, FieldScale);
    }

    /// <summary>For a number.</summary>
    public static BasicUIElement Count(float width, int mostDigits, out WritingField field)
    {
        var input = Input(width, mostDigits, static _ => { }, out var count);
        count.Label.Renderer.Alignment = TextAlignment.Center;
        count.Editor.Changed += text =>
        {
            if (text.Length > 1 && text[0] == '0')
                count.Text = text[1..]; // the nought that was there before the author wrote
        };
        field = count;
        return input;
    }

    public static Image Line(float width) => Sliced("ui/white", width, 0.03f).Tinted(0xE3C49A);

    /// <summary>A plate whose corners keep the size that they have on small buttons.</summary>
    public static Image Plate(string sprite, Vector2 size, float scale)
    {
        var plate = Sliced(sprite, size.X / scale, size.Y / scale);
        plate.Object.Scaled(scale);
        return plate;
    }

    private static ButtonLook Look(float width, bool isLagoon) =>
        (isLagoon ? ButtonLook.SmallLagoon : ButtonLook.Quiet) with { Size = new(width, 0.76f), TextSize = 0.4f };

    /// <summary>Says what belongs into an empty field.</summary>
    private sealed class FieldHint : Component, IFrameHook
    {
        public required WritingField Field { get; init; }

        public required Label Hint { get; init; }

        public void OnFrame(float seconds) => Hint.Renderer.IsVisible = Field.Label.Text.Length == 0 && !Field.Editor.HasFocus;

        protected override void OnCreated() => Object.Add(new GameObject("Hint").At(0, 0.02f).With(Hint));
    }
}
