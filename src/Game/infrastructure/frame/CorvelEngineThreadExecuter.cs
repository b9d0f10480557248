using Engine.Hosting;
using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>Brings callbacks that outside services deliver on their own threads to the game's thread.</summary>
public sealed class CorvelEngineThreadExecuter : Component, IFrameHook
{
    private sealed class State
    {
        public readonly Queue<Action> ExecutionQueue = [];
        public CorvelEngineThreadExecuter? Instance;
    }

    private static readonly PerGame<State> Current = new(() => new State());

    /// <summary>Called once, before the first scene is loaded.</summary>
    public static void Initialize()
    {
        var state = Current.Value;
        if (state.Instance is not null)
            return;
        state.Instance = new CorvelEngineThreadExecuter();
        World.Current.Scenes.Lasting.Add(new GameObject(nameof(CorvelEngineThreadExecuter)).With(state.Instance));
    }

    /// <summary>May be called from any thread.</summary>
    public static void RunOnMainThread(Action? action)
    {
        if (action is null)
            return;
        var queue = Current.Value.ExecutionQueue;
        lock (queue)
            queue.Enqueue(action);
    }

    public void OnFrame(float seconds)
    {
        // The actions run outside the lock, so that one of them may queue another.
        while (TryTake(out var action))
            action();
    }

    private static bool TryTake(out Action action)
    {
        var queue = Current.Value.ExecutionQueue;
        lock (queue)
            return queue.TryDequeue(out action!);
    }
}
