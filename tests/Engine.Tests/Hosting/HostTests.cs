using Engine.Hosting;
using Engine.Scenes;
using Engine.Time;
using Xunit;

namespace Engine.Tests.Hosting;

public sealed class HostTests : IDisposable
{
    private readonly HeadlessHost _host = new();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Awaited_flows_go_on_in_game_time_on_the_games_thread()
    {
        List<(int Thread, double Time)> log = [];
        var answer = new TaskCompletionSource();

        var flow = Flow();
        _host.Run(1);
        var other = new Thread(answer.SetResult);
        other.Start();
        other.Join();
        _host.Await(flow);

        int own = Environment.CurrentManagedThreadId;
        Assert.Equal([(own, 0), (own, 0.5), (own, 1)], log);

        async Task Flow()
        {
            Note();
            await _host.World.Time.Delay(0.5);
            Note();
            await answer.Task;
            Note();
        }

        void Note() => log.Add((Environment.CurrentManagedThreadId, Math.Round(_host.World.Time.Now, 1)));
    }

    [Fact]
    public void An_error_in_a_flow_that_nobody_awaits_is_reported()
    {
        _host.ToleratesErrors = true;

        Fail().Forget();
        _host.Run(0.1);

        Assert.IsType<FormatException>(Assert.Single(_host.Errors));

        async Task Fail()
        {
            await _host.World.Time.NextFrame();
            throw new FormatException();
        }
    }

    [Theory]
    [InlineData(1 / 60.0, 60, 60)]
    [InlineData(1 / 59.0, 59, 60)]
    [InlineData(1 / 144.0, 144, 60)]
    [InlineData(1 / 30.0, 30, 60)]
    [InlineData(3.0, 1, 5)] // a long hitch is not made up for
    public void Game_time_follows_real_time(double realSeconds, int pictures, int steps)
    {
        for (int i = 0; i < pictures; i++)
            _host.Advance(realSeconds);

        Assert.InRange(_host.World.Time.FrameCount, steps - 1, steps);
    }

    [Fact]
    public void Game_time_stands_still_in_the_background()
    {
        _host.SetPaused(true);
        _host.Advance(1);
        _host.SetPaused(false);
        _host.Advance(FrameTime.Step);

        Assert.Equal(1, _host.World.Time.FrameCount);
    }

    [Fact]
    public void Everybody_hears_of_a_new_size_even_if_somebody_fails()
    {
        _host.ToleratesErrors = true;
        int heard = 0;
        _host.World.Screen.Resized += () => throw new InvalidOperationException();
        _host.World.Screen.Resized += () => heard++;

        _host.World.Screen.Resize(900, 600);
        _host.World.Screen.Resize(900, 600);
        _host.World.Screen.Resize(0, 0); // minimised

        Assert.Equal((1, 900), (heard, _host.World.Screen.Width));
        Assert.Single(_host.Errors);
    }

    [Fact]
    public void Quitting_tells_everybody_and_then_ends_all_objects()
    {
        List<string> log = [];
        _host.World.Scenes.Register("test", scene => scene.Add(new GameObject().With(new Quitter(log))));
        _host.World.Scenes.Load("test");

        _host.World.RequestQuit();
        _host.Frame();
        _host.Frame();

        Assert.Equal(["quit", "destroyed"], log);
        Assert.Equal(1, _host.World.Time.FrameCount);
    }

    private sealed class Quitter(List<string> log) : Component, IQuitHook
    {
        public void OnQuit() => log.Add("quit");

        protected override void OnDestroyed() => log.Add("destroyed");
    }
}
