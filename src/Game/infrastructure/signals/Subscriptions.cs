namespace Modules.Infrastructure;

/// <summary>What one object listens to, so that it can stop with one call. Being a struct, it also works where no constructor runs.</summary>
public struct Subscriptions
{
    private List<Action>? _ends;

    public void To<THandler>(Subscribable<THandler> signal, THandler handler)
        where THandler : Delegate
    {
        signal.Subscribe(handler);
        (_ends ??= []).Add(() => signal.Unsubscribe(handler));
    }

    public void End()
    {
        foreach (var end in _ends ?? [])
            end();
        _ends = null;
    }
}
