using Engine.Animation;
using Engine.Hosting;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.Home.BetweenLevels;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Startup;

/// <summary>Tears home down; <see cref="RestartGameSignal"/> makes the application build it again.</summary>
public sealed class RestartGameCommand : ICommand
{
    public async Task ExecuteAsync()
    {
        if (World.Current.Scenes.Find(SceneNames.Home) is null)
            return; // an earlier restart is about to build it

        ContextsContainer.CurrentContext!.Container.UpdateServices();
        SignalBus.Get<CloseAllPopUpsSignal>().Invoke();
        SignalBus.Get<DisableInputSignal>().Invoke();
        if (ContextsContainer.IsGamePlayContext)
            LeavePlay();
        SignalBus.Get<RestartGameSignal>().Invoke();
        await new UnloadSceneCommand { SceneName = SceneNames.Home }.ExecuteAsync();
        OpenScene(SceneNames.Application);
    }

    private static void LeavePlay()
    {
        Tweens.KillGameplay();
        ContextsContainer.Get<ILevelManager>().Dispose();
        GamePlaySceneToHomeSceneCommand.LeavePlay(ContextsContainer.ApplicationContext!);
    }

    public void OpenScene(string scene)
    {
        if (World.Current.Scenes.Find(scene) is { } loaded)
            World.Current.Scenes.ActiveScene = loaded;
    }
}
