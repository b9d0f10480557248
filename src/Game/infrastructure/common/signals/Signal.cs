using Modules.Contexts.Application.Backend;

namespace Modules.Infrastructure;

public interface ISignal
{
    /// <summary>The signal class's full name.</summary>
    string Hash { get; }

    /// <summary>How many handlers listen: what a closed screen must not leave behind.</summary>
    int HandlerCount { get; }
}

/// <summary>
/// The handlers of one signal, in the order they subscribed. The list is replaced, never changed, so a raise in progress
/// keeps the handlers it began with and costs no copy.
/// </summary>
internal struct Handlers<T> where T : Delegate
{
    private T[]? _all;

    public readonly T[] All => _all ?? [];

    public void Add(T handler) => _all = [.. All, handler];

    public void Remove(T handler)
    {
        int index = Array.LastIndexOf(All, handler);
        if (index >= 0)
            _all = [.. _all.AsSpan(0, index), .. _all.AsSpan(index + 1)];
    }

    public void Clear() => _all = null;
}

public abstract class BaseSignal : ISignal
{
    private string? _hash;

    /// <summary>Hears every raise of the signal with its arguments.</summary>
    public Action<ISignal, object[]>? BaseListener { get; private set; }

    public string Hash => _hash ??= GetType().FullName!;

    public abstract int HandlerCount { get; }

    public void Subscribe(Action<ISignal, object[]> callback)
    {
        if (BaseListener is null || !BaseListener.GetInvocationList().Contains(callback))
            BaseListener += callback;
    }

    public void Invoke(object[] args) => BaseListener?.Invoke(this, args);
}

/// <summary>A message without arguments. Raising it calls its handlers at once, in the order they subscribed.</summary>
public abstract class Signal : BaseSignal
{
    private Handlers<Action> _callback;

    public override int HandlerCount => _callback.All.Length;

    public void Subscribe(Action handler) => _callback.Add(handler);

    public void Unsubscribe(Action handler) => _callback.Remove(handler);

    public void UnsubscribeAll() => _callback.Clear();

    public void Invoke()
    {
        foreach (var handler in _callback.All)
            handler();
        if (BaseListener is not null)
            Invoke([]);
    }

    /// <summary>
    /// For news that many features hear, at moments when the game must go on: a handler that fails is reported, and keeps neither the
    /// others from hearing it nor the raiser from its next step.
    /// </summary>
    public void Announce()
    {
        foreach (var handler in _callback.All)
        {
            try
            {
                handler();
            }
            catch (Exception exception)
            {
                FirebaseCrashlyticsWrapper.LogExceptionImportant(exception);
            }
        }

        if (BaseListener is not null)
            Invoke([]);
    }
}

public abstract class Signal<T> : ISignal
{
    private Handlers<Action<T>> _callback;
    private string? _hash;

    public string Hash => _hash ??= GetType().FullName!;

    public int HandlerCount => _callback.All.Length;

    public void Subscribe(Action<T> handler) => _callback.Add(handler);

    public void Unsubscribe(Action<T> handler) => _callback.Remove(handler);

    public void UnsubscribeAll() => _callback.Clear();

    public void Invoke(T argument)
    {
        foreach (var handler in _callback.All)
            handler(argument);
    }
}

public abstract class Signal<T1, T2> : ISignal
{
    private Handlers<Action<T1, T2>> _callback;
    private string? _hash;

    public string Hash => _hash ??= GetType().FullName!;

    public int HandlerCount => _callback.All.Length;

    public void Subscribe(Action<T1, T2> handler) => _callback.Add(handler);

    public void Unsubscribe(Action<T1, T2> handler) => _callback.Remove(handler);

    public void UnsubscribeAll() => _callback.Clear();

    public void Invoke(T1 first, T2 second)
    {
        foreach (var handler in _callback.All)
            handler(first, second);
    }
}

public abstract class Signal<T1, T2, T3> : ISignal
{
    private Handlers<Action<T1, T2, T3>> _callback;
    private string? _hash;

    public string Hash => _hash ??= GetType().FullName!;

    public int HandlerCount => _callback.All.Length;

    public void Subscribe(Action<T1, T2, T3> handler) => _callback.Add(handler);

    public void Unsubscribe(Action<T1, T2, T3> handler) => _callback.Remove(handler);

    public void UnsubscribeAll() => _callback.Clear();

    public void Invoke(T1 first, T2 second, T3 third)
    {
        foreach (var handler in _callback.All)
            handler(first, second, third);
    }
}
