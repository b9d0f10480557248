using Modules.Contexts.Application.Loading;
using Modules.Contexts.Home.BetweenLevels;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Startup;

/// <summary>Hands over from start-up to home, with the play screen made ready behind it.</summary>
public sealed class ApplicationSceneToHomeSceneCommand : ICommand
{
    public async Task ExecuteAsync()
    {
        try
        {
            await ContextsContainer.Get<AssetManager>().WaitForInitializationAsync();
            await new PreBootstrapHomeContextCommand().ExecuteAsync();
            await new LoadSceneCommand { SceneName = SceneNames.Home, IsAdditive = true, IsAsync = true }.ExecuteAsync();
            await new PreloadPlaySceneInHomeSceneCommand().ExecuteAsync();
            SignalBus.Get<ContextChangedSignal>().Announce();
        }
        catch (Exception e)
        {
            FirebaseCrashlyticsWrapper.LogExceptionImportant(
                new HandledException($"{e.Message} ApplicationSceneToHomeSceneCommand {e.StackTrace}", "ApplicationSceneToHomeSceneCommand"));
            // Home can do without a play screen that is made ready: it opens next and loads it when it is needed.
            if (ContextsContainer.HomeContext is { } home)
                ContextsContainer.CurrentContext = home;
            else
                HomeTrouble.Show(ContextsContainer.Get<SplashView>(), () => CommandExecutor.QueueCommand(new ApplicationSceneToHomeSceneCommand()));
        }
    }
}

/// <summary>The play screen is loaded once and stays.</summary>
public sealed class PreloadPlaySceneInHomeSceneCommand : ICommand
{
    public async Task ExecuteAsync()
    {
        if (ContextsContainer.GamePlayContext is not null)
            return;
        await new LoadSceneCommand { SceneName = SceneNames.GamePlay, IsAdditive = true, IsAsync = true, StartActive = false }
            .ExecuteAsync();
        ContextsContainer.GamePlayContext!.Container.GetInstance<IUIRoot>()!.Hide();
        ContextsContainer.CurrentContext = ContextsContainer.HomeContext;
        ContextsContainer.Get<CameraService>().ShowHomeCameraAndEnableInput();
    }
}
