using System.Numerics;
using Engine.Content;
using Engine.Hosting;
using Engine.Rendering;
using Engine.Scenes;

namespace Engine.Input;

/// <summary>
/// Lets the player write the text of the renderer on the same object. It listens while it has the focus, which only one field has at a
/// time; Enter, Escape and a touch anywhere end that.
/// </summary>
public sealed class TextField : Component, IFrameHook
{
    private const float CaretWidth = 0.06f; // of the line height
    private const double Blink = 0.5;

    private static readonly Sprite Bar = new("caret", PlainTextures.White, 0, 0, 1, 1) { Size = Vector2.One, Pivot = new Vector2(0.5f, 0.2f) };

    private TextRenderer _text = null!;
    private SpriteRenderer _caret = null!;
    private int _place;
    private double _moved;

    /// <summary>The text after every change that the player makes.</summary>
    public event Action<string>? Changed;

    /// <summary>The text once the player has done with it.</summary>
    public event Action<string>? Ended;

    public int MostCharacters { get; set; } = 20;

    public bool HasFocus => World.Current.Keys.Focus == this;

    /// <summary>A hidden field doesn't take it.</summary>
    public void TakeFocus()
    {
        if (HasFocus || !IsActiveAndEnabled)
            return;
        World.Current.Keys.Focus?.Leave();
        World.Current.Keys.Focus = this;
        MoveTo(_text.Text.Length);
    }

    public void Leave()
    {
        if (!HasFocus)
            return;
        World.Current.Keys.Focus = null;
        _caret.IsVisible = false;
        Ended?.Invoke(_text.Text);
    }

    public void OnFrame(float seconds)
    {
        if (!HasFocus)
            return;
        var keys = World.Current.Keys;
        foreach (char letter in keys.Typed)
            Take(letter);
        if (keys.IsPressed(Key.Left))
            MoveTo(Before());
        if (keys.IsPressed(Key.Right))
            MoveTo(After());
        if (keys.IsPressed(Key.Home))
            MoveTo(0);
        if (keys.IsPressed(Key.End))
            MoveTo(_text.Text.Length);
        if (keys.IsPressed(Key.Enter) || keys.IsPressed(Key.Escape) || World.Current.Pointer.Phase == PointerPhase.Began)
            Leave();
        else
            ShowCaret();
    }

    protected internal override void OnCreated()
    {
        _text = Object.Get<TextRenderer>() ?? throw new InvalidOperationException($"\"{Object.Name}\" has no text to be edited.");
        _caret = new SpriteRenderer { Sprite = Bar, Layer = _text.Layer, Order = _text.Order + 1, IsVisible = false };
        Object.Add(new GameObject("Caret").With(_caret));
    }

    protected internal override void OnDisabled() => Leave();

    private void Take(char letter)
    {
        string text = _text.Text;
        _place = Math.Min(_place, text.Length); // the game may have changed it meanwhile
        if (letter == '\b')
            Replace(Before(), _place, "");
        else if (letter == '\x7f')
            Replace(_place, After(), "");
        else if (!char.IsControl(letter) && text.Length < MostCharacters)
            Replace(_place, _place, letter.ToString());
    }

    private void Replace(int from, int to, string with)
    {
        string text = _text.Text;
        if (from == to && with.Length == 0)
            return;
        _text.Text = string.Concat(text.AsSpan(0, from), with, text.AsSpan(to));
        MoveTo(from + with.Length);
        Changed?.Invoke(_text.Text);
    }

    private void MoveTo(int place)
    {
        _place = place;
        _moved = World.Current.Time.Now;
    }

    // Some letters take two characters; the caret never stands between them.
    private int Before() => Math.Max(0, _place - (_place > 1 && char.IsLowSurrogate(_text.Text[_place - 1]) ? 2 : 1));

    private int After() => Math.Min(_text.Text.Length, _place + (_place < _text.Text.Length && char.IsHighSurrogate(_text.Text[_place]) ? 2 : 1));

    private void ShowCaret()
    {
        _caret.IsVisible = (World.Current.Time.Now - _moved) % (2 * Blink) < Blink;
        _caret.Color = _text.Style.Color * _text.Color;
        _caret.Size = new Vector2(CaretWidth, 1) * _text.Size;
        _caret.Transform.LocalPosition = new Vector3(_text.Caret(_place), 0);
    }
}
