using System.Numerics;
using Engine.Input;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Infrastructure;

public static partial class Kit
{
    /// <summary>A line for the player to write in, once it was tapped; tells the text when that is done.</summary>
    /// <param name="end">Room for a button at the right end.</param>
    public static WritingField Field(string text, Action<string> written, float width = 6.4f, int mostCharacters = 20, float end = 0)
    {
        var plate = Sliced("ui/field", width, 1.12f);
        var label = Fitted(text, TextLook.Body, width - 0.9f - end, TextAlignment.Left);
        var editor = new TextField { MostCharacters = mostCharacters };
        editor.Ended += written;
        label.Object.Add(editor);
        return new GameObject("Field").With(new BoxCollider2D { Size = plate.Size }).With(plate.With(label, -end / 2, 0.02f))
            .Add(new WritingField { Label = label, Editor = editor });
    }
}

public sealed class WritingField : UITouchableElement
{
    private bool _isPressed;

    public required Label Label { get; init; }

    public required TextField Editor { get; init; }

    public string Text
    {
        get => Editor.Text;
        set => Editor.Text = value;
    }

    public override void OnTouchDown(Vector2 position) => _isPressed = true;

    public override void OnTouchUp(Vector2 position)
    {
        if (_isPressed)
            Editor.TakeFocus();
        _isPressed = false;
    }

    public override void OnTouchCancel(Vector2 position) => _isPressed = false;
}
