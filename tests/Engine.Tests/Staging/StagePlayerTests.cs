using Engine.Animation;
using Engine.Hosting;
using Engine.Input;
using Engine.Scenes;
using Engine.Staging;
using Xunit;

namespace Engine.Tests.Staging;

public sealed class StagePlayerTests : IDisposable
{
    private readonly HeadlessHost _host = new(new WorldOptions { Width = 1000, Height = 960 });
    private readonly List<string> _log = [];

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Places_are_those_of_the_view_whatever_the_shape_of_the_window()
    {
        Watch();

        Play("tap 0 0", "tap 1080 1920", "drag 540 960 540 480 0.05");

        // The view is 540 pixels wide, in the middle of 1000.
        Assert.Equal(
            ["Began 230,960", "Ended 230,960", "Began 770,0", "Ended 770,0",
                "Began 500,480", "Moved 500,560", "Moved 500,640", "Moved 500,720", "Ended 500,720"],
            _log);
    }

    [Fact]
    public void Rest_lasts_until_nothing_moves_except_what_always_does()
    {
        var ball = new GameObject();
        ball.MoveXTo(1, 0.5f).Loop(-1);
        ball.MoveYTo(1, 2).After(1);

        Play("# waits for the ball", "", "rest");

        Assert.Equal(1, ball.Transform.Position.Y);
        Assert.InRange(_host.World.Time.Now, 3, 3.5);
    }

    [Theory]
    [InlineData("fly 1 2", "line 2, \"fly 1 2\": there is no such word")]
    [InlineData("tap 10", "line 2, \"tap 10\": a value is missing behind \"10\"")]
    [InlineData("wait long", "line 2, \"wait long\": \"long\" is no number")]
    [InlineData("later soon", "line 2, \"later soon\": \"soon\" is no time such as 30s, 10m, 3h or 2d")]
    [InlineData("key Any", "line 2, \"key Any\": there is no key \"Any\"")]
    [InlineData("level 3", "line 2, \"level 3\": this word needs the game, not a single scene")]
    public void A_mistake_names_its_line(string line, string message) =>
        Assert.Equal(message, Assert.Throws<StageException>(() => Play("wait 0", line)).Message);

    [Theory]
    [InlineData("strip run 3 0.1", 0, 6, 12)]
    [InlineData("film run 3\nshot one", 0, 1, 2)] // both want the first frame
    public void A_strip_shows_the_frames_it_was_asked_for(string script, params int[] frames)
    {
        var window = new StageWindow(_host.World.Files.Temporary);
        window.Begin(new StagePlayer(_host.World, camera: window), $"wait 1\n{script}");
        List<int> seen = [];
        long start = 0;
        while (window.Advance(_host))
            window.Drawn(new Counter(() =>
            {
                start = start == 0 ? _host.World.Time.FrameCount : start;
                seen.Add((int)(_host.World.Time.FrameCount - start));
            }));

        Assert.Null(window.Error);
        Assert.Equal(frames, seen);
        Assert.True(File.Exists(Path.Combine(_host.World.Files.Temporary, "run.png")));
    }

    [Fact]
    public void Pictures_show_the_same_part_of_the_view_when_the_window_has_another_size()
    {
        var camera = new SizeCamera(_host.World);

        _host.Await(new StagePlayer(_host.World, camera: camera).Play("look 0 960 1080 1920\nshot a\nsize 540 480\nshot b"));

        Assert.Equal([(540, 480), (270, 240)], camera.Sizes);
    }

    private void Play(params string[] lines) => _host.Await(new StagePlayer(_host.World).Play(string.Join('\n', lines)));

    private void Watch()
    {
        _host.World.Scenes.Register("test", scene => scene.Add(new GameObject().With(new Watcher(_log))));
        _host.World.Scenes.Load("test");
    }

    private sealed class Watcher(List<string> log) : Component, IFrameHook
    {
        public void OnFrame(float seconds)
        {
            var pointer = World.Current.Pointer;
            if (pointer.Phase is PointerPhase.Began or PointerPhase.Moved or PointerPhase.Ended)
                log.Add($"{pointer.Phase} {pointer.Position.X:0},{pointer.Position.Y:0}");
        }
    }

    private sealed class SizeCamera(World world) : IStageCamera
    {
        public List<(int Width, int Height)> Sizes { get; } = [];

        public Task<Snapshot> Take()
        {
            var (width, height) = (world.Screen.Width, world.Screen.Height);
            return Task.FromResult(new Snapshot(width, height, new byte[width * height * 4]));
        }

        public void Keep(string name, Snapshot picture) => Sizes.Add((picture.Width, picture.Height));

        public void Resize(int width, int height) => world.Screen.Resize(width, height);
    }

    private sealed class Counter(Action read) : IScreenReader
    {
        public Snapshot Read()
        {
            read();
            return new Snapshot(4, 8, new byte[4 * 8 * 4]);
        }
    }
}
