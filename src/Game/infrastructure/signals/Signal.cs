using Engine.Scenes;

namespace Modules.Infrastructure;

public interface ISignal
{
    /// <summary>The signal class's full name.</summary>
    string Hash { get; }

    /// <summary>How many handlers listen: what a closed screen must not leave behind.</summary>
    int HandlerCount { get; }

    /// <summary>Ends all that are methods of this object.</summary>
    void Forget(object listener);
}

/// <summary>
/// Keeps handlers in the order they subscribed. The list is replaced, never changed, so a raise in progress keeps the handlers it
/// began with and costs no copy. A method of a component or service ends with it.
/// </summary>
public abstract class Subscribable<THandler> : ISignal
    where THandler : Delegate
{
    private string? _hash;
    private THandler[] _handlers = [];

    public string Hash => _hash ??= GetType().FullName!;

    public int HandlerCount => Handlers.Length;

    protected THandler[] Handlers
    {
        get
        {
            if (Array.Exists(_handlers, HasEnded))
                _handlers = Array.FindAll(_handlers, static handler => !HasEnded(handler));
            return _handlers;
        }
    }

    public void Subscribe(THandler handler) => _handlers = [.. Handlers, handler];

    /// <summary>Takes out the last of equal ones.</summary>
    public void Unsubscribe(THandler handler)
    {
        int index = Array.LastIndexOf(_handlers, handler);
        if (index >= 0)
            _handlers = [.. _handlers.AsSpan(0, index), .. _handlers.AsSpan(index + 1)];
    }

    public void UnsubscribeAll() => _handlers = [];

    public void Forget(object listener)
    {
        if (Array.Exists(_handlers, handler => handler.Target == listener))
            _handlers = Array.FindAll(_handlers, handler => handler.Target != listener);
    }

    private static bool HasEnded(THandler handler) => handler.Target is Component { IsDestroyed: true };
}

public abstract class BaseSignal : Subscribable<Action>
{
    /// <summary>Hears every raise of the signal with its arguments.</summary>
    public Action<ISignal, object[]>? BaseListener { get; private set; }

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
    public void Invoke()
    {
        foreach (var handler in Handlers)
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
        foreach (var handler in Handlers)
            Guard.Run(handler);

        if (BaseListener is not null)
            Invoke([]);
    }
}

public abstract class Signal<T> : Subscribable<Action<T>>
{
    public void Invoke(T argument)
    {
        foreach (var handler in Handlers)
            handler(argument);
    }
}

public abstract class Signal<T1, T2> : Subscribable<Action<T1, T2>>
{
    public void Invoke(T1 first, T2 second)
    {
        foreach (var handler in Handlers)
            handler(first, second);
    }
}

public abstract class Signal<T1, T2, T3> : Subscribable<Action<T1, T2, T3>>
{
    public void Invoke(T1 first, T2 second, T3 third)
    {
        foreach (var handler in Handlers)
            handler(first, second, third);
    }
}
