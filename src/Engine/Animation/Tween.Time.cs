namespace Engine.Animation;

/// <summary>How a tween gets from a time to a value.</summary>
public abstract partial class Tween
{
    private State _state;
    private double _time;
    private int _round;
    private bool _isJumping;

    internal float SecondsBefore { get; set; }

    internal float Speed { get; set; } = 1;

    /// <summary>Where it is not 0, the duration follows from the distance.</summary>
    internal float UnitsPerSecond { get; set; }

    internal int Rounds { get; set; } = 1;

    internal LoopMode Mode { get; set; }

    internal Ease Ease { get; set; }

    internal Curve? Curve { get; set; }

    internal Action? StartCall { get; set; }

    internal Action? UpdateCall { get; set; }

    internal Action? StepCall { get; set; }

    internal Action? CompleteCall { get; set; }

    internal Action? KillCall { get; set; }

    /// <summary>Seconds of one round, without the delay.</summary>
    private protected float RoundLength { get; set; }

    internal void Advance(float seconds)
    {
        if (_owner is { IsDestroyed: true })
        {
            Kill();
            return;
        }

        _time += seconds * Speed;
        Seek(_time);
    }

    /// <summary>What a sequence asks of its parts: the same moment gives the same picture, whichever way time runs.</summary>
    internal void SeekInside(float time, bool isOver, bool isJumping)
    {
        if (_state == State.Killed)
            return;
        if (_owner is { IsDestroyed: true })
        {
            Kill();
            return;
        }

        _isJumping = isJumping;
        _state = State.Playing;
        Seek(isOver ? End : time * Speed);
    }

    /// <summary>Back to how things were before it began, ready to run again.</summary>
    internal void Rewind()
    {
        if (_state == State.Killed || !HasBegun || _owner is { IsDestroyed: true })
            return;
        _state = State.Playing;
        _round = 0;
        if (!RewindParts())
            Show(0);
    }

    /// <summary>Called once, when the delay is over: the time to note where things start from.</summary>
    private protected abstract void Begin();

    /// <summary>Shows the state at a progress. It may leave 0…1 by the ease, and grows with every round in <see cref="LoopMode.Add"/>.</summary>
    private protected abstract void Apply(float progress);

    /// <summary>How far it will move things from where they are now, in units (degrees for turns).</summary>
    private protected virtual float Distance() =>
        throw new InvalidOperationException($"{GetType().Name} has no distance, so it can't be given a speed.");

    /// <summary>Puts all parts back to where they began, the last one first. False if there are none.</summary>
    private protected virtual bool RewindParts() => false;

    /// <summary>At the end of each round.</summary>
    private protected virtual void EndRound()
    {
    }

    private protected bool IsJumping => _isJumping;

    // One expression for the end, since rounding would otherwise leave a tween a hair before it.
    private double End => SecondsBefore + (double)RoundLength * Rounds;

    private void Seek(double time)
    {
        double own = time - SecondsBefore;
        if (own < 0)
        {
            Rewind();
            return;
        }

        if (!HasBegun)
        {
            Measure();
            HasBegun = true;
            Begin();
            if (!_isJumping)
                Call(StartCall);
        }

        bool isOver = Rounds >= 0 && time >= End;
        int round = isOver ? Math.Max(0, Rounds - 1)
            : RoundLength > 0 ? (int)(own / RoundLength)
            : _round + 1;
        for (; _round < round && IsAlive; _round++)
        {
            Show(1);
            if (!IsAlive)
                return;
            EndRound();
            if (!_isJumping)
                Call(StepCall);
            if (Mode != LoopMode.BackAndForth && IsAlive)
                RewindParts();
        }

        if (!IsAlive)
            return;
        _round = round;
        Show(isOver ? 1 : RoundLength > 0 ? (float)(own / RoundLength - round) : 0);
        if (!_isJumping && IsAlive)
            Call(UpdateCall);
        if (isOver && IsAlive)
            Finish();
    }

    private void Finish()
    {
        EndRound();
        if (!_isJumping)
            Call(StepCall);
        if (!IsAlive)
            return;
        if (!IsNested)
            KillParts();
        _state = State.Completed;
        Call(CompleteCall);
        _waiting?.TrySetResult(true);
    }

    private void Measure()
    {
        if (UnitsPerSecond > 0 && !HasBegun)
            RoundLength = Distance() / UnitsPerSecond;
    }

    private void Show(float part)
    {
        part = Math.Clamp(part, 0, 1);
        if (Mode == LoopMode.BackAndForth && _round % 2 != 0)
            part = 1 - part;
        float progress = Curve?.At(part) ?? Ease.At(part);
        Apply(Mode == LoopMode.Add ? progress + _round : progress);
    }
}
