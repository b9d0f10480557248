using System.Numerics;

namespace Engine.Input;

public enum PointerPhase
{
    None,
    Began,
    Moved,
    Stationary,
    Ended,
    Cancelled,
}

/// <summary>
/// The one finger, or the mouse in its place. The window tells what happens as it happens; each step of game time then shows one
/// change, so that a tap that is shorter than a frame still begins and ends.
/// </summary>
public sealed class Pointer
{
    private readonly Queue<(PointerPhase Phase, Vector2 Position)> _events = new();
    private bool _isDown; // as told by the window, ahead of the phase
    private float _wheel;

    public PointerPhase Phase { get; private set; }

    /// <summary>Pixels from the lower left. Follows the mouse also while nothing is pressed.</summary>
    public Vector2 Position { get; private set; }

    /// <summary>Notches that the mouse wheel was turned since the last step, away from the hand positive.</summary>
    public float Wheel { get; private set; }

    public bool IsPressed => Phase is PointerPhase.Began or PointerPhase.Moved or PointerPhase.Stationary;

    public void Press(Vector2 position)
    {
        if (_isDown)
            return;
        _isDown = true;
        _events.Enqueue((PointerPhase.Began, position));
    }

    public void Move(Vector2 position) => _events.Enqueue((PointerPhase.Moved, position));

    public void Release(Vector2 position)
    {
        if (!_isDown)
            return;
        _isDown = false;
        _events.Enqueue((PointerPhase.Ended, position));
    }

    public void Scroll(float notches) => _wheel += notches;

    /// <summary>The touch is lost: it left the window, or the window lost the focus. The rest of it is not heard any more.</summary>
    public void Cancel()
    {
        if (!_isDown)
            return;
        _isDown = false;
        _events.Enqueue((PointerPhase.Cancelled, Vector2.Zero));
    }

    internal void Advance()
    {
        (Wheel, _wheel) = (_wheel, 0);
        bool wasPressed = IsPressed;
        Phase = wasPressed ? PointerPhase.Stationary : PointerPhase.None;
        while (_events.TryPeek(out var next))
        {
            bool isMove = next.Phase == PointerPhase.Moved;
            if (!isMove && Phase == PointerPhase.Moved)
                return; // the way comes first, what ends it in the next step
            _events.Dequeue();
            if (next.Phase == PointerPhase.Cancelled)
            {
                Phase = PointerPhase.Cancelled;
                return;
            }

            bool hasMoved = next.Position != Position;
            Position = next.Position;
            if (!isMove)
            {
                Phase = next.Phase;
                return;
            }

            if (wasPressed && hasMoved)
                Phase = PointerPhase.Moved;
        }
    }
}
