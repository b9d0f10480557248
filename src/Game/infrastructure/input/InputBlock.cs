using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>
/// Blocks touches until the end of its scope, whatever happens in it: <c>using var block = new InputBlock();</c>. Blocks count: touches
/// return when the last one has ended. What waits for a pop-up lifts its block meanwhile, or nothing on the pop-up answers.
/// </summary>
public sealed class InputBlock : IDisposable
{
    private static readonly PerGame<List<InputBlock>> Blocks = new(() => []);

    private bool _isOver;
    private int _lifts;

    /// <param name="allowed">The one kind of button that still answers, if any.</param>
    public InputBlock(Type? allowed = null)
    {
        Allowed = allowed;
        Begin();
    }

    /// <summary>Those that hold now.</summary>
    public static IReadOnlyList<InputBlock> Open => Blocks.Value;

    /// <summary>None: no button answers.</summary>
    public Type? Allowed { get; private set; }

    /// <summary>From now on this kind of button, or a button beside this component, answers, if the other open blocks allow it too.</summary>
    public void AllowOnly<TButton>()
        where TButton : Component => Allowed = typeof(TButton);

    /// <summary>
    /// Lets touches through while the task runs: <c>await block.LiftFor(popUps.OpenPopupAsync(arguments));</c>. With several at a time, such
    /// as a pop-up over another, until the last one has ended.
    /// </summary>
    public async Task LiftFor(Task task)
    {
        if (task.IsCompleted)
        {
            await task;
            return; // nothing was shown, and a finger that is down stays down
        }

        if (_lifts++ == 0)
            Blocks.Value.Remove(this);
        try
        {
            await task;
        }
        finally
        {
            if (--_lifts == 0 && !_isOver)
                Begin();
        }
    }

    public void Dispose()
    {
        _isOver = true;
        Blocks.Value.Remove(this);
    }

    internal static bool Allows(UITouchableElement element) =>
        Blocks.Value.TrueForAll(block => block.Allowed is { } allowed && element.Is(allowed));

    private void Begin()
    {
        Blocks.Value.Add(this);
        // A finger that is still down can't come up any more: what it holds must not stay pressed.
        SignalBus.Get<RefreshInputsSignal>().Invoke();
    }
}
