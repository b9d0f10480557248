/*
 * Plays tweens and calls at their times on one line. Adding a part sorts it in by its start and
 * stretches RoundLength, which is possible only until the sequence begins. Apply turns progress
 * into a time and goes from the last one, kept in _at, to the new one, seeking tweens and making
 * the calls in between. Tweens inside are marked as nested, so the runner leaves them to the
 * sequence.
 */
namespace Engine.Animation;

/// <summary>
/// Tweens and calls on one line of time. Its own ease, speed and rounds apply to all of it, and sequences can stand in sequences.
/// </summary>
public sealed class Sequence : Tween
{
    private readonly List<Part> _parts = [];
    private float _lastStart;
    /// <summary>
    /// Before 0, so that a call at time 0 counts as passed in the first update.
    /// </summary>
    private float _at = -1;

    private Sequence(object? target)
        : base(target, 0)
    {
    }

    /// <summary>Ends with this object (or component).</summary>
    public static Sequence On(object target) => new(target);

    /// <summary>Belongs to nothing: whoever starts it ends it.</summary>
    public static Sequence Free() => new(null);

    /// <summary>After everything so far.</summary>
    public Sequence Append(Tween tween) => Insert(RoundLength, tween);

    /// <summary>Together with what was added last.</summary>
    public Sequence Join(Tween tween) => Insert(_lastStart, tween);

    /// <summary>At a time from the beginning; a negative one counts as 0.</summary>
    public Sequence Insert(float seconds, Tween tween)
    {
        if (tween.IsNested || tween.HasBegun)
            throw new InvalidOperationException("A tween that plays already can't be put into a sequence.");
        tween.IsNested = true;
        // The length is fixed here, so set a tween's delay, rounds and speed before adding it.
        return Put(seconds, tween, null, tween.Length);
    }

    public Sequence AppendCall(Action call) => InsertCall(RoundLength, call);

    public Sequence InsertCall(float seconds, Action call) => Put(seconds, null, call, 0);

    public Sequence AppendInterval(float seconds)
    {
        CheckOpen();
        // A Join after this starts together with the interval, not after it.
        _lastStart = RoundLength;
        RoundLength += Math.Max(0, seconds);
        return this;
    }

    internal override void KillOn(object target)
    {
        base.KillOn(target);
        for (int i = 0; i < _parts.Count && !IsDone; i++)
            _parts[i].Tween?.KillOn(target);
    }

    private protected override void Begin()
    {
    }

    private protected override void Apply(float progress)
    {
        float to = Math.Clamp(progress, 0, 1) * RoundLength;
        float from = _at;
        _at = to;
        if (to >= from)
            Forward(from, to);
        else
            Backward(from, to);
    }

    private protected override bool RewindParts()
    {
        _at = -1;
        // Where several tweens share a property, the value from before the first one must be what
        // remains.
        for (int i = _parts.Count - 1; i >= 0; i--)
            _parts[i].Tween?.Rewind();
        return true;
    }

    private protected override void KillParts()
    {
        // At a normal end this stops endless tweens, which run on past their length until then.
        foreach (var part in _parts)
            part.Tween?.Kill();
    }

    /// <summary>
    /// Makes calls after from, up to and including to. Backward includes to but not from, so a call
    /// right at a turning point isn't made twice.
    /// </summary>
    private void Forward(float from, float to)
    {
        for (int i = 0; i < _parts.Count && _parts[i].Start <= to && IsAlive; i++)
        {
            var (start, length, tween, call) = _parts[i];
            // A tween that starts and ends between two updates is still brought to its end.
            if (tween is { IsComplete: false })
                tween.SeekInside(to - start, tween.Rounds >= 0 && to >= start + length, IsJumping);
            else if (call is not null && start > from && !IsJumping)
                Call(call);
        }
    }

    private void Backward(float from, float to)
    {
        for (int i = _parts.Count - 1; i >= 0 && IsAlive; i--)
        {
            var (start, length, tween, call) = _parts[i];
            if (start > from)
                continue;
            // Going back to 0.5, a tween that starts at 1 gets -0.5, which rewinds it.
            if (tween is not null && to < start + length)
                tween.SeekInside(to - start, isOver: false, IsJumping);
            else if (call is not null && start >= to && start < from && !IsJumping)
                Call(call);
        }
    }

    private Sequence Put(float start, Tween? tween, Action? call, float length)
    {
        CheckOpen();
        start = Math.Max(0, start);
        int place = _parts.Count;
        // Equal starts keep the order in which they were added. Forward stops at the first later
        // start, so it needs this order.
        while (place > 0 && _parts[place - 1].Start > start)
            place--;
        _parts.Insert(place, new Part(start, length, tween, call));
        _lastStart = start;
        RoundLength = Math.Max(RoundLength, start + length);
        return this;
    }

    private void CheckOpen()
    {
        if (HasBegun)
            throw new InvalidOperationException("The sequence plays already.");
    }

    private readonly record struct Part(float Start, float Length, Tween? Tween, Action? Call);
}
