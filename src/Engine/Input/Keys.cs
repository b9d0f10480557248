using System.Runtime.InteropServices;

namespace Engine.Input;

public enum Key
{
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    D0, D1, D2, D3, D4, D5, D6, D7, D8, D9,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    Escape, Enter, Space, Tab, Back, Delete, Left, Right, Up, Down, Home, End, PageUp, PageDown,
    LeftShift, RightShift, LeftControl, RightControl, LeftAlt, RightAlt,
    LeftWindows, RightWindows,
}

/// <summary>
/// The keyboard. As with the pointer, a key that goes down and up within one frame is still seen down once, and so is what was held with it.
/// </summary>
public sealed class Keys
{
    private readonly Queue<(Key? Key, bool IsDown, char Letter)> _events = new(); // letters stand between the keys as they came
    private readonly HashSet<Key> _down = [];
    private readonly HashSet<Key> _pressed = [];
    private readonly List<char> _typed = [];

    /// <summary>The field that the player writes in, if any.</summary>
    public TextField? Focus { get; internal set; }

    /// <summary>What was typed in this frame, for the field that has the focus; backspace and delete are among it, as often as they repeat.</summary>
    public ReadOnlySpan<char> Typed => CollectionsMarshal.AsSpan(_typed);

    /// <summary>The key is held that makes letters to shortcuts, on any system.</summary>
    public bool IsShortcut => IsDown(Key.LeftControl) || IsDown(Key.RightControl) || IsDown(Key.LeftWindows) || IsDown(Key.RightWindows);

    public bool IsDown(Key key) => _down.Contains(key);

    /// <summary>Went down in this frame.</summary>
    public bool IsPressed(Key key) => _pressed.Contains(key);

    public void Press(Key key) => _events.Enqueue((key, true, default));

    public void Release(Key key) => _events.Enqueue((key, false, default));

    public void Type(char letter) => _events.Enqueue((null, false, letter));

    public void ReleaseAll()
    {
        foreach (var key in _down)
            Release(key);
    }

    internal void Advance()
    {
        _pressed.Clear();
        _typed.Clear();
        while (_events.TryPeek(out var next))
        {
            if (next is { Key: not null, IsDown: false } && _pressed.Count > 0)
                return;
            _events.Dequeue();
            if (next.Key is not { } key)
                _typed.Add(next.Letter);
            else if (!next.IsDown)
                _down.Remove(key);
            else if (_down.Add(key))
                _pressed.Add(key);
        }
    }
}
