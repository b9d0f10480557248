using Engine.Hosting;
using Engine.Time;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Startup;

/// <summary>Tears home down; <see cref="RestartGameSignal"/> makes the application build it again.</summary>
public sealed class RestartGameCommand : ICommand
{
    public Task ExecuteAsync()
    {
        ContextsContainer.CurrentContext!.Container.UpdateServices();
        SignalBus.Get<CloseAllPopUpsSignal>().Invoke();
        SignalBus.Get<DisableInputSignal>().Invoke();
        SignalBus.Get<RestartGameSignal>().Invoke();
        ContextsContainer.HomeContext?.Dispose();
        new UnloadSceneCommand { SceneName = SceneNames.Home }.ExecuteAsync().Forget();
        OpenScene(SceneNames.Application);
        return Task.CompletedTask;
    }

    public void OpenScene(string scene)
    {
        if (World.Current.Scenes.Find(scene) is { } loaded)
            World.Current.Scenes.ActiveScene = loaded;
    }
}
