using Engine.Hosting;
using Modules.Contexts.Application.Startup;
using Modules.Contexts.GamePlay.Loop;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.BetweenLevels;

/// <summary>From home into play. Both scenes stay loaded; only what is shown and asked changes.</summary>
public sealed class HomeSceneToGamePlaySceneCommand : ICommand
{
    private const double LongestPreparation = 1;

    public async Task ExecuteAsync()
    {
        try
        {
            await new PreloadPlaySceneInHomeSceneCommand().ExecuteAsync(); // who plays at once comes before it
            await World.Current.Time.Within(PlayRehearsal.PreparePictures(), LongestPreparation);
            await World.Current.Backstage.TidyUp();
            SignalBus.Get<SceneIsChangingSignal>().Announce();
            SignalBus.Get<StopMusic>().Invoke();
            Show(ContextsContainer.GamePlayContext!);
        }
        catch
        {
            // The play button has blocked all touches: without this the player would be stuck at home.
            ContextsContainer.CurrentContext = ContextsContainer.HomeContext;
            ContextsContainer.Get<CameraService>().ShowHomeCameraAndEnableInput();
            throw;
        }

        ContextsContainer.HomeContext!.Container.GetInstance<IUIRoot>()!.Hide();
        SignalBus.Get<ContextChangedSignal>().Announce();
    }

    private static void Show(SceneContext play)
    {
        ContextsContainer.CurrentContext = play;
        World.Current.Scenes.ActiveScene = World.Current.Scenes.Find(SceneNames.GamePlay);
        play.Container.GetInstance<IUIRoot>()!.Show();
        CommandExecutor.QueueCommand(CommandPool.GetCommand<BootstrapGamePlayContextCommand>());
    }
}
