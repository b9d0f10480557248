namespace Modules.Infrastructure;

/// <summary>Keeps one instance of each signal class.</summary>
public sealed class Bus
{
    private readonly Dictionary<Type, ISignal> _signals = [];

    /// <summary>All handlers of all signals, for tests that look for screens which forgot to unsubscribe.</summary>
    public int HandlerCount => _signals.Values.Sum(signal => signal.HandlerCount);

    public T Get<T>() where T : class, ISignal, new()
    {
        if (!_signals.TryGetValue(typeof(T), out var signal))
            _signals.Add(typeof(T), signal = new T());
        return (T)signal;
    }

    public ISignal Bind(Type signalType)
    {
        if (!_signals.TryGetValue(signalType, out var signal))
            _signals.Add(signalType, signal = (ISignal)Activator.CreateInstance(signalType)!);
        return signal;
    }

    public ISignal Bind<T>() where T : class, ISignal, new() => Get<T>();

    public void Forget(object listener)
    {
        foreach (var signal in _signals.Values)
            signal.Forget(listener);
    }

    public ISignal? GetSignalByHash(string signalHash) => _signals.Values.FirstOrDefault(signal => signal.Hash == signalHash);
}

/// <summary>
/// How features that don't know each other talk. Subscribe with a method: it ends by itself with its component, or with its service
/// when the container disposes it. Only a lambda that keeps values, and objects that are neither, have to take their leave.
/// </summary>
public static class SignalBus
{
    private static readonly PerGame<Bus> Current = new(() => new Bus());

    public static Bus Bus => Current.Value;

    public static T Get<T>() where T : class, ISignal, new() => Current.Value.Get<T>();

    /// <summary>Ends all that this object listens to.</summary>
    public static void Leave(object listener) => Current.Value.Forget(listener);
}
