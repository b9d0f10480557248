using Engine.Hosting;
using Engine.Time;
using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.Loading;
using Modules.Contexts.GamePlay.Loop;
using Modules.Contexts.Home.BetweenLevels;
using Modules.Contexts.Home.Screen;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Startup;

/// <summary>Hands over from start-up to home, with the play screen made ready behind it.</summary>
public sealed class ApplicationSceneToHomeSceneCommand : ICommand
{
    private const double LongestWait = 5;

    public async Task ExecuteAsync()
    {
        try
        {
            await ContextsContainer.Get<AssetManager>().WaitForInitializationAsync();
            await WaitForFeatures();
            await new PreBootstrapHomeContextCommand().ExecuteAsync();
            await new LoadSceneCommand { SceneName = SceneNames.Home, IsAdditive = true, IsAsync = true }.ExecuteAsync();
            await new PreloadPlaySceneInHomeSceneCommand().ExecuteAsync();
            World.Current.Backstage.IsHurrying = false;
            SignalBus.Get<ContextChangedSignal>().Announce();
            PicturesOfHome.Remember().Forget();
            PlayRehearsal.Run().Forget();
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

    /// <summary>All at once, and never for long: a picture that is late is better than no game.</summary>
    private static async Task WaitForFeatures()
    {
        double end = World.Current.Time.Now + LongestWait;
        foreach (var wait in ContextsContainer.Get<GameFeatures>().HomeWaitsFor.ConvertAll(Guard.RunAsync))
            if (!await World.Current.Time.Within(wait, end - World.Current.Time.Now))
                FirebaseCrashlyticsWrapper.LogExceptionImportant(new HandledException("Home opened without something that it waited for.", nameof(ApplicationSceneToHomeSceneCommand)));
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
