using Engine.Hosting;
using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>Loads a scene. All pop-ups close first. A scene that doesn't exist fails the task.</summary>
public sealed class LoadSceneCommand : ICommand
{
    public bool IsAdditive { get; init; }

    public bool IsAsync { get; init; }

    public required string SceneName { get; init; }

    /// <summary>Whether loose objects go there from now on.</summary>
    public bool StartActive { get; init; } = true;

    public async Task ExecuteAsync()
    {
        SignalBus.Get<CloseAllPopUpsSignal>().Invoke();
        var scenes = World.Current.Scenes;
        var mode = IsAdditive ? LoadMode.Additive : LoadMode.Single;
        var scene = IsAsync ? await scenes.LoadAsync(SceneName, mode) : scenes.Load(SceneName, mode);
        if (StartActive)
            scenes.ActiveScene = scene;
    }

    public void Dispose()
    {
    }
}

public sealed class UnloadSceneCommand : ICommand
{
    public required string SceneName { get; init; }

    public Task ExecuteAsync()
    {
        SignalBus.Get<CloseAllPopUpsSignal>().Invoke();
        return World.Current.Scenes.UnloadAsync(SceneName);
    }

    public void Dispose()
    {
    }
}
