using Modules.Infrastructure;

namespace Modules.Contexts.Home.Events;

/// <summary>Says how things stand at this moment, as often as anybody asks. Only <see cref="UpdateState"/> tells others, and only of a change.</summary>
/// <typeparam name="TSignal">What it tells them with.</typeparam>
public abstract class RunStateService<TState, TSignal>
    where TState : struct, Enum
    where TSignal : Signal, new()
{
    private TState _lastState;

    public abstract TState GetState();

    public void UpdateState()
    {
        var state = GetState();
        if (EqualityComparer<TState>.Default.Equals(state, _lastState))
            return;
        _lastState = state;
        SignalBus.Get<TSignal>().Announce();
    }
}
