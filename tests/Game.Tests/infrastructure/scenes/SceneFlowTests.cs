using Engine.Scenes;
using Modules.Infrastructure;

namespace Game.Tests.Infrastructure;

/// <summary>Three scenes as the game uses them: one that stays, and two on top of it.</summary>
public sealed class SceneFlowTests : GameTest
{
    private readonly List<string> _log = [];

    private sealed class Log(List<string> lines)
    {
        public void Add(string line) => lines.Add(line);
    }

    private sealed class Service(Log log) : IService, IAsyncInitializable
    {
        public void Initialize() => log.Add("initialized");

        public async Task InitializeAsync()
        {
            await Engine.Hosting.World.Current.Time.NextFrame();
            log.Add("ready");
        }

        public void Dispose() => log.Add("disposed");
    }

    private sealed class ApplicationInstaller(Log log) : AsyncMonoInstaller
    {
        public override async Task InstallAsync()
        {
            ContextsContainer.ApplicationContext = ContextsContainer.CurrentContext = SceneContext;
            Container.RegisterSingletonUsingInstance(log);
            await Engine.Hosting.World.Current.Time.Delay(1);
            log.Add("application installed");
        }

        protected override void OnSceneObjectResolutionEnd() => CommandExecutor.QueueCommand(new Switch("Home"));
    }

    private sealed class InnerInstaller(string name) : MonoInstaller
    {
        public override void Install()
        {
            var application = ContextsContainer.ApplicationContext!;
            ContextsContainer.CurrentContext = SceneContext;
            application.SetContextAsChild(SceneContext);
            SceneContext.SetContextAsParent(application);
            Container.RegisterSingleton<Service>();
            Container.GetInstance<Log>()!.Add($"{name} installed");
        }

        protected override void OnInstallComplete() => Container.GetInstance<Log>()!.Add($"{name} complete");
    }

    private sealed class Switch(string scene) : ICommand
    {
        public Task ExecuteAsync() => new LoadSceneCommand { SceneName = scene, IsAdditive = true, IsAsync = true }.ExecuteAsync();
    }

    private void Register(string name, Func<Component> installer) =>
        World.Scenes.Register(name, scene => scene.Add(new GameObject(name).With(new SceneContext()).With(installer())));

    [Fact]
    public void Scenes_start_in_order_with_their_services_and_a_missing_one_stops_nothing()
    {
        ExpectFailure("There is no scene \"Nowhere\"");
        Register("Application", () => new ApplicationInstaller(new Log(_log)));
        Register("Home", () => new InnerInstaller("home"));
        Register("Play", () => new InnerInstaller("play"));

        World.Scenes.Load("Application");
        Host.RunUntil(() => _log.Contains("home complete"));
        var home = ContextsContainer.CurrentContext!;
        CommandExecutor.QueueCommand(new Switch("Nowhere"));
        CommandExecutor.QueueCommand(new Switch("Play"));
        Host.RunUntil(() => _log.Contains("play complete"));
        home.Dispose();
        Host.Await(new UnloadSceneCommand { SceneName = "Home" }.ExecuteAsync());

        Assert.Equal(
        [
            "application installed", "home installed", "initialized", "ready", "home complete",
            "play installed", "initialized", "ready", "play complete", "disposed",
        ], _log);
        Assert.Equal("Play", World.Scenes.ActiveScene!.Name);
        Assert.Null(World.Scenes.Find("Home"));
        Assert.Same(ContextsContainer.Get<Service>(), ContextsContainer.ApplicationContext!.Container.GetInstance<Service>());
    }

    [Fact]
    public void A_template_that_does_not_exist_is_reported_once_and_keeps_nobody_waiting()
    {
        ExpectFailure("posters/lost");
        ExpectFailure("damaged");
        var assets = new AssetManager
        {
            FindTemplate = id => id switch
            {
                "posters/sea" => () => new GameObject("Sea"),
                "posters/torn" => throw new InvalidDataException("The poster is damaged."),
                _ => null,
            },
        };
        Scene.Add(new GameObject().With(assets));

        foreach (var loading in new[] { assets.AwaitLoad("Posters/Sea"), assets.AwaitLoad("Posters/Lost"), assets.AwaitLoad("Posters/Torn") })
            Host.Await(loading);
        Host.Run(1);

        Assert.Null(assets.Instantiate("Posters/Lost"));
        var first = assets.Instantiate("Posters/Sea")!;
        assets.Recycle("posters/SEA", first);
        Assert.False(first.IsActive);
        Assert.Same(first, assets.Instantiate("Posters/Sea"));
        Assert.NotSame(first, assets.Instantiate("Posters/Sea"));
        Assert.Equal(1, FailureLog.Current.Failures[0].Count);
    }

    [Fact]
    public void Work_from_other_threads_runs_in_the_frame_in_its_order()
    {
        CorvelEngineThreadExecuter.Initialize();
        CorvelEngineThreadExecuter.Initialize();
        CorvelEngineThreadExecuter.RunOnMainThread(null);
        CorvelEngineThreadExecuter.RunOnMainThread(() =>
        {
            _log.Add("A");
            CorvelEngineThreadExecuter.RunOnMainThread(() => _log.Add("C"));
        });
        CorvelEngineThreadExecuter.RunOnMainThread(() => _log.Add("B"));
        Assert.Empty(_log);

        Host.Frame();

        Assert.Equal(["A", "B", "C"], _log);
    }
}
