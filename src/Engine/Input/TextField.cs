using System.Numerics;
using Engine.Content;
using Engine.Hosting;
using Engine.Rendering;
using Engine.Scenes;

namespace Engine.Input;

/// <summary>
/// Lets the player write the text of the renderer on the same object. It listens while it has the focus, which only one field has at a
/// time; Enter, Escape and a touch anywhere end that. What is typed while all is selected stands in its place.
/// </summary>
public sealed class TextField : Component, IFrameHook
{
    private const float CaretWidth = 0.06f; // of the line height
    private const double Blink = 0.5;
    private const float SelectedAlpha = 0.28f; // over the letters

    private static readonly Sprite Bar = new("caret", PlainTextures.White, 0, 0, 1, 1) { Size = Vector2.One, Pivot = new Vector2(0.5f, 0.2f) };

    private SpriteRenderer _caret = null!;
    private string _whole = "";
    private string _shown = "";
    private int _first;
    private int _place;
    private double _moved;
    private bool _isSelected;

    /// <summary>The text after every change that the player makes.</summary>
    public event Action<string>? Changed;

    /// <summary>The text once the player has done with it.</summary>
    public event Action<string>? Ended;

    public int MostCharacters { get; set; } = 20;

    /// <summary>A longer text runs out of its room: then only so many characters around the caret are seen of it.</summary>
    public int MostShown { get; set; } = int.MaxValue;

    /// <summary>All of it, also what isn't seen.</summary>
    public string Text
    {
        get => Renderer.Text == _shown ? _whole : Renderer.Text; // the game may have written another one there
        set => Show(value, value.Length);
    }

    public bool HasFocus => World.Current.Keys.Focus == this;

    private TextRenderer Renderer => field ??= Object.Get<TextRenderer>()
        ?? throw new InvalidOperationException($"\"{Object.Name}\" has no text to be edited.");

    /// <summary>A hidden field doesn't take it.</summary>
    public void TakeFocus()
    {
        if (HasFocus || !IsActiveAndEnabled)
            return;
        World.Current.Keys.Focus?.Leave();
        World.Current.Keys.Focus = this;
        MoveTo(Text.Length);
    }

    /// <summary>Takes the focus, ready for another text.</summary>
    public void SelectAll()
    {
        TakeFocus();
        MoveTo(Text.Length);
        _isSelected = HasFocus && Text.Length > 0;
    }

    public void Leave()
    {
        if (!HasFocus)
            return;
        World.Current.Keys.Focus = null;
        _caret.IsVisible = false;
        Ended?.Invoke(Text);
    }

    public void OnFrame(float seconds)
    {
        if (!HasFocus)
            return;
        var keys = World.Current.Keys;
        foreach (char letter in keys.Typed)
            Take(letter);
        if (keys.IsPressed(Key.V) && keys.IsShortcut)
            Insert(string.Concat(World.Current.Device.Paste().Where(letter => !char.IsControl(letter))));
        if (keys.IsPressed(Key.A) && keys.IsShortcut)
            SelectAll();
        if (keys.IsPressed(Key.Left))
            MoveTo(_isSelected ? 0 : Before());
        if (keys.IsPressed(Key.Right))
            MoveTo(After());
        if (keys.IsPressed(Key.Home))
            MoveTo(0);
        if (keys.IsPressed(Key.End))
            MoveTo(Text.Length);
        if (keys.IsPressed(Key.Enter) || keys.IsPressed(Key.Escape) || World.Current.Pointer.Phase == PointerPhase.Began)
            Leave();
        else
            ShowCaret();
    }

    protected internal override void OnCreated()
    {
        _caret = new SpriteRenderer { Sprite = Bar, Layer = Renderer.Layer, Order = Renderer.Order + 1, IsVisible = false };
        Object.Add(new GameObject("Caret").With(_caret));
    }

    protected internal override void OnDisabled() => Leave();

    private void Take(char letter)
    {
        _place = Math.Min(_place, Text.Length); // the game may have changed it meanwhile
        if (_isSelected && letter is '\b' or '\x7f')
            Replace(0, Text.Length, "");
        else if (letter == '\b')
            Replace(Before(), _place, "");
        else if (letter == '\x7f')
            Replace(_place, After(), "");
        else if (!char.IsControl(letter))
            Insert(letter.ToString());
    }

    /// <summary>As much of it as there is room for.</summary>
    private void Insert(string text)
    {
        int to = Math.Min(_place, Text.Length), from = _isSelected && text.Length > 0 ? 0 : to;
        int room = Math.Clamp(MostCharacters - Text.Length + to - from, 0, text.Length);
        if (room > 0 && room < text.Length && char.IsHighSurrogate(text[room - 1]))
            room--;
        Replace(from, to, text[..room]);
    }

    private void Replace(int from, int to, string with)
    {
        string text = Text;
        if (from == to && with.Length == 0)
            return;
        Show(string.Concat(text.AsSpan(0, from), with, text.AsSpan(to)), from + with.Length);
        Changed?.Invoke(_whole);
    }

    private void MoveTo(int place) => Show(Text, place);

    private void Show(string text, int place)
    {
        (_whole, _place, _moved, _isSelected) = (text, place, World.Current.Time.Now, false);
        int shown = Math.Min(MostShown, text.Length);
        _first = Math.Clamp(_first, Math.Max(0, place - shown), Math.Min(place, text.Length - shown));
        Renderer.Text = _shown = text.Substring(_first, shown);
    }

    // Some letters take two characters; the caret never stands between them.
    private int Before() => Math.Max(0, _place - (_place > 1 && char.IsLowSurrogate(Text[_place - 1]) ? 2 : 1));

    private int After() => Math.Min(Text.Length, _place + (_place < Text.Length && char.IsHighSurrogate(Text[_place]) ? 2 : 1));

    private void ShowCaret()
    {
        Vector2 to = Renderer.Caret(_place - _first), from = _isSelected ? Renderer.Caret(0) : to;
        _caret.IsVisible = _isSelected || (World.Current.Time.Now - _moved) % (2 * Blink) < Blink;
        _caret.Color = Renderer.Style.Color * Renderer.Color.WithAlpha(_isSelected ? SelectedAlpha : Renderer.Color.A);
        _caret.Size = new Vector2(CaretWidth * Renderer.Size + to.X - from.X, Renderer.Size);
        _caret.Transform.LocalPosition = new Vector3((from + to) / 2, 0);
    }
}
