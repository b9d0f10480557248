namespace Modules.Infrastructure;

/// <summary>
/// Blocks touches until the end of its scope, whatever happens in it: <c>using var block = new InputBlock();</c>.
/// The input switch is no counter, so the first scope to end lets touches through again.
/// </summary>
public sealed class InputBlock : IDisposable
{
    private bool _isOver;

    public InputBlock() => SignalBus.Get<DisableInputSignal>().Invoke();

    public void Dispose()
    {
        if (_isOver)
            return;
        _isOver = true;
        SignalBus.Get<EnableInputSignal>().Invoke();
    }
}
