using Engine.Hosting;
using Engine.Scenes;
using Xunit;

namespace Engine.Tests.Scenes;

public sealed class SceneManagerTests : IDisposable
{
    private readonly HeadlessHost _host = new();
    private readonly List<string> _log = [];

    public SceneManagerTests()
    {
        Scenes.BeforeFirstScene += () => _log.Add("before all");
        foreach (string name in new[] { "home", "play" })
            Scenes.Register(name, scene =>
            {
                _log.Add($"build {name}");
                scene.Add(new GameObject().With(new Recorder(name, _log)));
            });
    }

    private SceneManager Scenes => _host.World.Scenes;

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Scenes_stay_side_by_side_until_a_single_one_replaces_them()
    {
        Scenes.Load("home");
        Scenes.Load("play", LoadMode.Additive);
        Assert.Equal("home", Scenes.ActiveScene?.Name);
        Assert.Equal(
            ["before all", "build home", "home created", "home enabled", "build play", "play created", "play enabled"], _log);
        _log.Clear();

        Scenes.Load("play");

        Assert.Equal("play", Assert.Single(Scenes.Loaded).Name);
        Assert.Same(Scenes.Loaded[0], Scenes.ActiveScene);
        Assert.Equal(
            ["play disabled", "play destroyed", "home disabled", "home destroyed", "build play", "play created", "play enabled"], _log);
    }

    [Fact]
    public void Awaited_loading_and_unloading_happens_between_frames()
    {
        _host.Await(LoadBoth());

        Assert.Equal("play", Assert.Single(Scenes.Loaded).Name);
        Assert.Equal("play", Scenes.ActiveScene?.Name);

        async Task LoadBoth()
        {
            await Scenes.LoadAsync("home");
            await Scenes.LoadAsync("play", LoadMode.Additive);
            await Scenes.UnloadAsync("home");
        }
    }

    [Fact]
    public void What_lasts_outlives_its_scene()
    {
        var scene = Scenes.Load("home");
        var music = scene.Roots[0];

        Scenes.Lasting.Add(music);
        Scenes.Load("play");

        Assert.False(music.IsDestroyed);
        Assert.DoesNotContain("home disabled", _log);
    }
}
