using Engine.Hosting;
using Engine.Scenes;
using Engine.Time;
using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.Loading;
using Modules.Contexts.GamePlay.Loop;
using Modules.Contexts.Home.BetweenLevels;
using Modules.Contexts.Home.Screen;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Startup;

/// <summary>Hands over from start-up to home. The play screen is made ready behind it, as soon as home has come to rest.</summary>
public sealed class ApplicationSceneToHomeSceneCommand : ICommand
{
    private const double LongestWait = 5, SecondsOfArrival = 1;

    public async Task ExecuteAsync()
    {
        try
        {
            await ContextsContainer.Get<AssetManager>().WaitForInitializationAsync();
            await WaitForFeatures();
            await new PreBootstrapHomeContextCommand().ExecuteAsync();
            await new LoadSceneCommand { SceneName = SceneNames.Home, IsAdditive = true, IsAsync = true }.ExecuteAsync();
            await World.Current.Time.NextFrame(); // the backend may have answered by then, and what runs can greet
            SignalBus.Get<ContextChangedSignal>().Announce();
            PicturesOfHome.Remember().Forget();
            MakePlayReady().Forget();
        }
        catch (Exception e)
        {
            FirebaseCrashlyticsWrapper.LogExceptionImportant(
                new HandledException($"{e.Message} ApplicationSceneToHomeSceneCommand {e.StackTrace}", "ApplicationSceneToHomeSceneCommand"));
            if (ContextsContainer.HomeContext is { } home)
                ContextsContainer.CurrentContext = home;
            else
                HomeTrouble.Show(ContextsContainer.Get<SplashView>(), () => CommandExecutor.QueueCommand(new ApplicationSceneToHomeSceneCommand()));
        }
    }

    /// <summary>It takes some frames, in which a pop-up that slides in would halt.</summary>
    private static async Task MakePlayReady()
    {
        await World.Current.Time.Delay(SecondsOfArrival);
        await World.Current.Time.Until(static () => !World.Current.Tweens.IsMoving);
        await new PreloadPlaySceneInHomeSceneCommand().ExecuteAsync();
        await PlayRehearsal.Run();
    }

    /// <summary>All at once, and never for long: a picture that is late is better than no game.</summary>
    private static async Task WaitForFeatures()
    {
        double end = World.Current.Time.Now + LongestWait;
        foreach (var wait in ContextsContainer.Get<GameFeatures>().HomeWaitsFor.ConvertAll(Guard.RunAsync))
            if (!await World.Current.Time.Within(wait, end - World.Current.Time.Now))
                FirebaseCrashlyticsWrapper.LogExceptionImportant(new HandledException("Home opened without something that it waited for.",
                    nameof(ApplicationSceneToHomeSceneCommand)));
    }
}

/// <summary>The play screen is loaded once, unseen, and stays. Nothing that is shown meanwhile notices.</summary>
public sealed class PreloadPlaySceneInHomeSceneCommand : ICommand
{
    public Task ExecuteAsync()
    {
        if (ContextsContainer.GamePlayContext is not null)
            return Task.CompletedTask;
        var shown = ContextsContainer.CurrentContext;
        try
        {
            World.Current.Scenes.Load(SceneNames.GamePlay, LoadMode.Additive);
            ContextsContainer.GamePlayContext!.Container.GetInstance<IUIRoot>()!.Hide();
        }
        finally
        {
            ContextsContainer.CurrentContext = shown;
        }

        return Task.CompletedTask;
    }
}
