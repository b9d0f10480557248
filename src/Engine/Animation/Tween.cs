using Engine.Hosting;
using Engine.Scenes;

namespace Engine.Animation;

public enum LoopMode
{
    Restart,
    BackAndForth,

    /// <summary>Every round starts where the last one ended.</summary>
    Add,
}

/// <summary>
/// Something that changes over time. It starts by itself with the next update, unless it is put into a <see cref="Sequence"/>,
/// and ends with the object that it moves.
/// </summary>
public abstract partial class Tween
{
    private readonly GameObject? _owner;
    private TaskCompletionSource<bool>? _waiting;

    private protected Tween(object? target, float seconds)
    {
        Target = target;
        _owner = target switch
        {
            GameObject node => node,
            Component component => component.Object,
            Transform transform => transform.Object,
            _ => null,
        };
        RoundLength = Math.Max(0, seconds);
        World.Current.Tweens.Add(this);
    }

    private enum State
    {
        Playing,
        Completed,
        Killed,
    }

    public object? Target { get; }

    /// <summary>Neither at its end, nor killed, nor without the object it moves.</summary>
    public bool IsAlive => _state == State.Playing && _owner is not { IsDestroyed: true };

    public bool IsComplete => _state == State.Completed;

    /// <summary>How long the whole thing takes, with its delay and all rounds; of an endless one, one round.</summary>
    public float Length
    {
        get
        {
            Measure();
            float length = SecondsBefore + RoundLength * Math.Max(1, Rounds);
            return Speed > 0 ? length / Speed : length;
        }
    }

    internal bool IsDone => _state != State.Playing;

    internal bool IsNested { get; set; }

    internal bool IsLasting { get; set; }

    /// <summary>Only looks alive.</summary>
    internal bool IsLife => Rounds < 0 && IsLasting;

    /// <summary>Without end, where nobody looks.</summary>
    internal bool IsMissed => Rounds < 0 && _owner is { IsDestroyed: false } && World.Current.Attention.Misses(_owner);

    internal bool HasBegun { get; private set; }

    /// <summary>Leaves everything where it stands. Only the kill callback runs.</summary>
    public void Kill()
    {
        if (_state != State.Playing)
            return;
        _state = State.Killed;
        KillParts();
        Call(KillCall);
        _waiting?.TrySetResult(false);
    }

    /// <summary>Jumps to the end. Of all callbacks only those for completion run.</summary>
    public void Complete()
    {
        if (!IsAlive || IsNested)
            return;
        if (Rounds < 0)
            Rounds = _round + 1;
        _isJumping = true;
        Seek(End);
        _isJumping = false;
    }

    /// <summary>Ends with the tween: true when it came to its end, false when it was killed.</summary>
    public Task<bool> Wait()
    {
        if (_state != State.Playing)
            return Task.FromResult(_state == State.Completed);
        _waiting ??= new TaskCompletionSource<bool>(TaskCreationOptions.RunContinuationsAsynchronously);
        return _waiting.Task;
    }

    /// <summary>Whether it moves this very target, or anything on this object.</summary>
    internal bool IsOn(object target) =>
        ReferenceEquals(Target, target) || _owner is not null && ReferenceEquals(_owner, target as GameObject ?? (target as Transform)?.Object);

    internal virtual void KillOn(object target)
    {
        if (IsOn(target))
            Kill();
    }

    private protected virtual void KillParts()
    {
    }

    private protected static void Call(Action? call)
    {
        try
        {
            call?.Invoke();
        }
        catch (Exception error)
        {
            World.Current.Report(error);
        }
    }
}
