namespace Modules.Infrastructure;

/// <summary>
/// Blocks every touch until it is disposed, whatever happens meanwhile. Blocks may overlap: the last one to end lets touches through.
/// <code>using (InputBlock.Begin()) await Celebrate();</code>
/// </summary>
public sealed class InputBlock : IDisposable
{
    private static readonly PerGame<List<InputBlock>> Open = new(() => []);

    private InputBlock()
    {
    }

    public static InputBlock Begin()
    {
        var block = new InputBlock();
        Open.Value.Add(block);
        SignalBus.Get<DisableInputSignal>().Invoke();
        return block;
    }

    public void Dispose()
    {
        if (Open.Value.Remove(this) && Open.Value.Count == 0)
            SignalBus.Get<EnableInputSignal>().Invoke();
    }
}
