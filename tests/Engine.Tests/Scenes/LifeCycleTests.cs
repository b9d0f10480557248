using Engine.Hosting;
using Engine.Scenes;
using Xunit;

namespace Engine.Tests.Scenes;

public sealed class LifeCycleTests : IDisposable
{
    private readonly HeadlessHost _host = new();
    private readonly List<string> _log = [];

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_scene_comes_alive_in_waves_with_its_installer_first()
    {
        Load(
            Named("a").Add(Named("a1")),
            new GameObject().With(new InstallerRecorder("services", _log)));
        Expect("services created", "a created", "a1 created", "a enabled", "a1 enabled", "services enabled");

        _host.Frame();

        Expect(
            "a started", "a1 started", "services started", "a frame", "a1 frame", "services frame", "a late", "a1 late", "services late");
    }

    [Fact]
    public void An_inactive_object_is_created_inside_its_first_activation()
    {
        var panel = Named("panel").Add(Named("button"));
        panel.SetActive(false);
        Load(panel);
        Expect();

        panel.SetActive(true);
        Expect("panel created", "button created", "panel enabled", "button enabled");

        panel.SetActive(false);
        panel.SetActive(true);
        Expect("panel disabled", "button disabled", "panel enabled", "button enabled");
    }

    [Fact]
    public void An_object_that_is_switched_off_by_a_neighbour_while_it_comes_alive_stays_asleep()
    {
        var second = Named("second");
        var first = new GameObject().With(new Recorder("first", _log) { WhenCreated = () => second.SetActive(false) });

        Load(first, second);

        Expect("first created", "first enabled");
    }

    [Fact]
    public void What_is_switched_off_before_its_first_frame_starts_when_it_is_back()
    {
        var node = Named("a");
        Load(node);
        node.SetActive(false);
        _host.Frame();
        node.SetActive(true);
        _log.Clear();

        _host.Frame();

        Expect("a started", "a frame", "a late");
    }

    [Fact]
    public void A_destroyed_tree_ends_at_once_and_hears_nothing_more()
    {
        var node = Named("a").Add(Named("a1"));
        Load(node);
        _host.Frame();
        _log.Clear();

        node.Destroy();
        _host.Frame();

        Expect("a disabled", "a1 disabled", "a destroyed", "a1 destroyed");
        Assert.True(node.IsDestroyed);
        Assert.Empty(_host.World.Scenes.ActiveScene!.Roots);
    }

    [Fact]
    public void What_comes_too_late_ends_with_its_parent()
    {
        var screen = new GameObject();
        Load(screen);
        screen.Destroy();

        var late = Named("late");
        screen.Add(late);
        var component = screen.Add(new Recorder("later", _log));

        Assert.True(late.IsDestroyed && component.IsDestroyed);
        Expect();
    }

    [Fact]
    public void Whoever_destroys_itself_while_it_ends_is_destroyed_once()
    {
        GameObject? node = null;
        node = new GameObject().With(new Recorder("a", _log) { WhenDisabled = () => node!.Destroy() });
        Load(node);
        _log.Clear();

        node.Destroy();

        Expect("a disabled", "a destroyed");
    }

    [Fact]
    public void Moving_below_a_sleeping_parent_puts_to_sleep_and_back_wakes()
    {
        var node = Named("a");
        var sleeping = new GameObject { IsActive = false };
        Load(node, sleeping);
        _log.Clear();

        node.SetParent(sleeping);
        Expect("a disabled");

        node.SetParent(null);
        Expect("a enabled");
    }

    [Fact]
    public void An_error_in_one_hook_is_reported_and_the_others_go_on()
    {
        _host.ToleratesErrors = true;
        Load(new GameObject().With(new Recorder("bad", _log) { WhenCreated = () => throw new InvalidOperationException() }), Named("good"));

        Assert.Single(_host.Errors);
        Assert.Contains("good enabled", _log);
    }

    private GameObject Named(string name) => new GameObject(name).With(new Recorder(name, _log));

    private void Load(params GameObject[] roots)
    {
        _host.World.Scenes.Register("test", scene => Array.ForEach(roots, root => scene.Add(root)));
        _host.World.Scenes.Load("test");
    }

    private void Expect(params string[] expected)
    {
        Assert.Equal(expected, _log);
        _log.Clear();
    }
}
