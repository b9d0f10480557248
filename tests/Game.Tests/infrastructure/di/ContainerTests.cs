using Modules.Infrastructure;

namespace Game.Tests.Infrastructure;

public sealed class ContainerTests : GameTest
{
    private interface IEngineRoom;

    private interface IBridge;

    private sealed class EngineRoom(IBridge bridge) : IEngineRoom
    {
        public IBridge Bridge => bridge;
    }

    private abstract class Deck(IEngineRoom engineRoom)
    {
        public IEngineRoom Below => engineRoom;
    }

    private sealed class Bridge(IEngineRoom room) : Deck(room), IBridge, IInitializable, IAsyncInitializable, IDisposable
    {
        private List<string>? _log;

        public List<string> Log => _log ??= [];

        public void Initialize() => Log.Add(Below is null ? "alone" : "initialized");

        public Task InitializeAsync()
        {
            Log.Add("async");
            return Task.CompletedTask;
        }

        public void Dispose() => Log.Add("disposed");
    }

    private sealed class Dinghy(IEngineRoom? engineRoom)
    {
        public bool HasEngine => engineRoom is not null;
    }

    private sealed class Forgetful
    {
        private readonly List<int> _numbers = [];

        public int Count => _numbers.Count;
    }

    private sealed class ForgetfulByInheritance : ForgetfulBase;

    private abstract class ForgetfulBase
    {
        protected int Lives = 5;
    }

    private sealed class Marked
    {
        [Inject("left")] private string? _left;

        [Inject] public IBridge? Bridge { get; set; }

        public string? Left => _left;

        public void Forget() => _left = null;
    }

    [Fact]
    public async Task Services_that_need_each_other_are_ready_when_they_are_initialized()
    {
        var container = new Container();
        container.RegisterSingleton<IBridge, Bridge>();
        container.RegisterSingleton<IEngineRoom, EngineRoom>();

        await container.InitializeAsync();
        container.Dispose();

        var bridge = (Bridge)container.GetInstance<IBridge>()!;
        Assert.Equal(["initialized", "async", "disposed"], bridge.Log);
        Assert.Same(bridge, ((EngineRoom)bridge.Below).Bridge);
        Assert.Null(container.GetInstance<Bridge>());
    }

    [Fact]
    public async Task A_service_may_opt_out_of_initialization_but_not_of_waiting_and_disposal()
    {
        var container = new Container();
        container.RegisterSingleton<IBridge, Bridge>(autoInitialize: false);
        container.RegisterSingleton<IEngineRoom, EngineRoom>();

        await container.InitializeAsync();
        container.Dispose();

        Assert.Equal(["async", "disposed"], container.GetInstancesByInterfaceType<Bridge>()[0].Log);
    }

    private sealed class Broken : IDataInitializable, IAsyncInitializable, IInitializeForNewDownload, IRestartableService
    {
        public void Initialize() => throw new InvalidOperationException("out of order");

        public void InitializeData() => Initialize();

        public void InitializeForNewDownload() => Initialize();

        public void Dispose() => Initialize();

        public async Task InitializeAsync()
        {
            await Engine.Hosting.World.Current.Time.NextFrame();
            Initialize();
        }
    }

    [Fact]
    public void One_that_fails_is_reported_and_keeps_no_other_from_its_turn()
    {
        ExpectFailure("out of order");
        ExpectFailure("Bridge needs IEngineRoom");
        var container = new Container();
        container.RegisterSingleton<Broken>();
        container.RegisterSingleton<Bridge>();

        Host.Await(container.InitializeAsync());
        container.InitializeDataInitializables();
        container.InitializeServicesForNewDownload();
        container.UpdateServices();
        container.Dispose();

        Assert.Equal(["alone", "async", "disposed"], container.GetInstance<Bridge>()!.Log);
    }

    [Theory]
    [InlineData(typeof(Forgetful))]
    [InlineData(typeof(ForgetfulByInheritance))]
    public void A_field_initializer_that_would_never_run_is_refused(Type service)
    {
        var container = new Container();

        var error = Assert.Throws<InvalidOperationException>(() => container.RegisterSingleton(service, service));

        Assert.Contains("Initialize()", error.Message);
        Assert.Empty(container.GetInstancesByInterfaceType<object>());
    }

    [Fact]
    public void Lookups_ask_the_child_then_themselves_then_the_parent_and_never_a_sibling()
    {
        var (application, home, play) = (new Container(), new Container(), new Container());
        home.ParentContainer = play.ParentContainer = application;
        application.ChildContainer = play;
        application.RegisterSingletonUsingInstance("application");
        play.RegisterSingletonUsingInstance("play");
        play.RegisterSingletonUsingInstance<object>("only in play");

        Assert.Equal("play", application.GetInstance<string>());
        Assert.Equal("play", home.GetInstance<string>());
        Assert.Null(home.GetInstance<object>());

        home.RegisterSingletonUsingInstance("home");
        Assert.Equal("home", home.GetInstance<string>());
    }

    [Fact]
    public void Marked_members_are_filled_by_type_and_by_id_and_a_transient_is_new_each_time()
    {
        var container = new Container();
        container.RegisterSingleton<IBridge, Bridge>();
        container.RegisterSingletonWithId(typeof(string), "port", "left");
        container.RegisterTransient<Marked>(typeof(Marked));

        var first = container.GetInstance<Marked>()!;

        Assert.Equal("port", first.Left);
        Assert.NotNull(first.Bridge);
        Assert.NotSame(first, container.GetInstance<Marked>());
    }

    [Fact]
    public async Task A_missing_dependency_is_reported_unless_the_service_can_do_without()
    {
        ExpectFailure("Bridge needs IEngineRoom");
        var container = new Container();
        container.RegisterSingleton<IBridge, Bridge>();
        container.RegisterSingleton<Dinghy>();

        await container.InitializeAsync();

        Assert.Equal(["alone", "async"], ((Bridge)container.GetInstance<IBridge>()!).Log);
        Assert.False(container.GetInstance<Dinghy>()!.HasEngine);
    }

    [Fact]
    public void A_second_service_under_the_same_type_is_refused_and_leaves_nothing_behind()
    {
        var container = new Container();
        container.RegisterSingleton<IBridge, Bridge>();

        Assert.Throws<ArgumentException>(() => container.RegisterSingleton<IBridge, Bridge>());

        Assert.Single(container.GetInstancesByInterfaceType<IBridge>());
    }
}
