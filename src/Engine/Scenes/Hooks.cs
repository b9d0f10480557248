/*
 * Sorts running components by the hook interfaces they implement, so that each call reaches only
 * those that want it. Life adds a component when it is enabled and removes it when it is disabled.
 * Starts wait in a queue of their own; the other hooks stand in HookLists, which may change during
 * a run.
 */
using Engine.Hosting;

namespace Engine.Scenes;

/// <summary>The components that want a call each frame, in the order in which they were enabled.</summary>
internal sealed class Hooks
{
    private readonly Queue<Component> _starting = new();
    private readonly HookList<IFrameHook> _frame = new();
    private readonly HookList<ILateFrameHook> _lateFrame = new();

    public HookList<IPauseHook> Pause { get; } = new();

    public HookList<IFocusHook> Focus { get; } = new();

    public HookList<IQuitHook> Quit { get; } = new();

    public void Add(Component component)
    {
        if (!component.IsStarted)
            _starting.Enqueue(component);
        if (component is IFrameHook frame)
            _frame.Add(frame);
        if (component is ILateFrameHook late)
            _lateFrame.Add(late);
        if (component is IPauseHook pause)
            Pause.Add(pause);
        if (component is IFocusHook focus)
            Focus.Add(focus);
        if (component is IQuitHook quit)
            Quit.Add(quit);
    }

    /// <summary>
    /// The start queue keeps its entry; RunStarts drops it, since IsRunning is false by then.
    /// </summary>
    public void Remove(Component component)
    {
        if (component is IFrameHook frame)
            _frame.Remove(frame);
        if (component is ILateFrameHook late)
            _lateFrame.Remove(late);
        if (component is IPauseHook pause)
            Pause.Remove(pause);
        if (component is IFocusHook focus)
            Focus.Remove(focus);
        if (component is IQuitHook quit)
            Quit.Remove(quit);
    }

    /// <summary>What a start hook activates starts in the same call.</summary>
    public void RunStarts()
    {
        while (_starting.TryDequeue(out var component))
        {
            // Switched off and on again before its start, a component stands in the queue twice;
            // IsStarted drops the second entry.
            if (component.IsStarted || !component.IsRunning)
                continue; // switched off before its first frame; it queues again when it is back
            // Set before the hook runs, so that one that throws is not started again.
            component.IsStarted = true;
            Guard.Run(component, static c => c.OnStarted());
        }
    }

    public void RunFrame(float seconds) => _frame.Run(seconds, static (hook, s) =>
    {
        // Life hooks get their own time instead of the frame's, and no call while that is zero. A
        // hook that is no Component has no object, so Misses answers false and it runs.
        if (hook is not ILifeHook)
            hook.OnFrame(s);
        else if (World.Current.Time.DeltaOfLife is > 0 and var own && !World.Current.Attention.Misses((hook as Component)?.Object))
            hook.OnFrame(own);
    });

    public void RunLateFrame(float seconds) => _lateFrame.Run(seconds, static (hook, s) => hook.OnLateFrame(s));
}
