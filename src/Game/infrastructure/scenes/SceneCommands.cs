using Engine.Hosting;
using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>Closes all pop-ups and loads a scene. A scene that doesn't exist fails the task at once.</summary>
public sealed class LoadSceneCommand : ICommand
{
    public required string SceneName { get; init; }

    /// <summary>On top of the loaded scenes instead of in their place.</summary>
    public bool IsAdditive { get; init; }

    /// <summary>At the beginning of the next frame instead of at once.</summary>
    public bool IsAsync { get; init; }

    /// <summary>Objects that are added without a parent go into this scene from now on.</summary>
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
}

/// <summary>Closes all pop-ups and unloads a scene.</summary>
public sealed class UnloadSceneCommand : ICommand
{
    public required string SceneName { get; init; }

    public Task ExecuteAsync()
    {
        SignalBus.Get<CloseAllPopUpsSignal>().Invoke();
        return World.Current.Scenes.UnloadAsync(SceneName);
    }
}
