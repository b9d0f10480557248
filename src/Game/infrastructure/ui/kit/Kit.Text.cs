using System.Numerics;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Infrastructure;

public static partial class Kit
{
    /// <summary>The thing to say, in two lines at most.</summary>
    public static Label Text(string text) => Wrapped(text, TextLook.Body);

    public static Label Note(string text) => Wrapped(text, TextLook.Note);

    /// <summary>For celebrations only.</summary>
    public static Label Headline(string text) => Text(text, TextLook.Headline, 10);

    /// <summary>One line in any look; longer texts shrink to fit the room. 0: as wide as it likes.</summary>
    public static Label Text(string text, TextLook look, float room = 0, TextAlignment alignment = TextAlignment.Center) => Label(
        new TextRenderer { Text = text, Size = look.Size, Style = look.Style, Box = new Vector2(room, 0), Alignment = alignment });

    /// <summary>Text that must never leave its room: on a button or another plate, and the names of players.</summary>
    public static Label Fitted(string text, TextLook look, float room, TextAlignment alignment = TextAlignment.Center)
    {
        var label = Text(text, look, room, alignment);
        label.Renderer.ShrinkTo = 0.5f;
        return label;
    }

    private static Label Wrapped(string text, TextLook look) => Label(
        new TextRenderer { Text = text, Size = look.Size, Style = look.Style, Box = new Vector2(ContentWidth, 0), Wraps = true });

    private static Label Label(TextRenderer renderer)
    {
        renderer.Layer = Layers.Flat;
        return new GameObject("Text").With(renderer).Add(new Label { Piece = Piece.Text });
    }
}
