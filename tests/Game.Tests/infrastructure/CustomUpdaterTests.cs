using Modules.Infrastructure;
using Shared;

namespace Game.Tests.Infrastructure;

public sealed class CustomUpdaterTests : GameTest
{
    private readonly CustomUpdater _updater = new();
    private readonly List<string> _log = [];

    private sealed class Subscriber(string name, List<string> log, Action? also = null)
        : IFrameUpdate, ISecondUpdate, IIntervalUpdate, ILateUpdate, IBackendTick
    {
        public void FrameUpdate(float elapsedSeconds) => Call("frame");

        public void SecondUpdate() => Call("second");

        public void IntervalUpdate() => Call("interval");

        public void LateFrameUpdate() => Call("late");

        public void CommunicateWithBackend() => Call("backend");

        private void Call(string what)
        {
            log.Add($"{name} {what}");
            also?.Invoke();
        }
    }

    private Subscriber Make(string name, Action? also = null) => new(name, _log, also);

    private void Frames(int count, float seconds)
    {
        for (int i = 0; i < count; i++)
        {
            _updater.OnFrame(seconds);
            _updater.OnLateFrame(seconds);
        }
    }

    private string Take()
    {
        string all = string.Join(", ", _log);
        _log.Clear();
        return all;
    }

    [Fact]
    public void A_subscriber_added_or_removed_in_a_frame_counts_from_the_next()
    {
        var late = Make("B");
        var removed = Make("C");
        _updater.AddFrameUpdate(Make("A", () =>
        {
            _updater.AddFrameUpdate(late);
            _updater.RemoveFrameUpdate(removed);
        }));
        _updater.AddFrameUpdate(removed);

        Frames(1, 0.1f);
        Assert.Equal("A frame, C frame", Take());
        Frames(1, 0.1f);
        Assert.Equal("A frame, B frame", Take());
    }

    [Fact]
    public void The_second_tick_calls_the_last_registered_first_and_never_catches_up()
    {
        _updater.AddSecondUpdate(Make("A"));
        _updater.AddSecondUpdate(Make("B"));

        Frames(2, 0.4f);
        Assert.Equal("", Take());
        Frames(3, 0.4f);
        Assert.Equal("B second, A second", Take());
        Frames(1, 30);
        Assert.Equal("B second, A second", Take());
    }

    [Fact]
    public void Delayed_actions_run_once_when_their_time_is_up()
    {
        _updater.AddDelayedAction(() => _log.Add("half"), 0.5f);
        _updater.AddDelayedAction(() => _updater.AddDelayedAction(() => _log.Add("nested"), 0), 0);

        Frames(1, 0.3f);
        Assert.Equal("", Take());
        Frames(5, 0.3f);
        Assert.Equal("nested, half", Take());
    }

    [Fact]
    public void Interval_subscribers_have_their_own_period_and_leave_completely()
    {
        var twice = Make("A");
        _updater.AddIntervalUpdate(twice, 2);
        _updater.AddIntervalUpdate(twice, 3);

        Frames(3, 1);
        Assert.Equal("A interval, A interval", Take());
        _updater.RemoveIntervalUpdate(twice);
        Frames(9, 1);
        Assert.Equal("", Take());
    }

    [Fact]
    public void The_backend_is_asked_as_often_as_it_wants()
    {
        _updater.AddCustomIntervalUpdate(Make("A"));
        _updater.SetBackendUpdateInterval(3);

        Frames(5, 1);
        Assert.Equal("A backend", Take());
    }

    [Fact]
    public void One_that_fails_is_reported_and_keeps_nobody_from_their_turn()
    {
        ExpectFailure("broken");
        void Fail() => throw new InvalidOperationException("broken");
        _updater.AddFrameUpdate(Make("bad", Fail));
        _updater.AddFrameUpdate(Make("good"));
        _updater.AddSecondUpdate(Make("good"));
        _updater.AddSecondUpdate(Make("bad", Fail));
        _updater.AddIntervalUpdate(Make("good"), 1);
        _updater.AddDelayedAction(() => { _log.Add("bad action"); Fail(); }, 0);

        Frames(1, 1);
        Assert.Equal("bad frame, good frame, bad second, good second, bad action, good interval", Take());
        Frames(1, 0.5f);
        Assert.Equal("bad frame, good frame", Take());
    }

    [Fact]
    public void A_steady_frame_allocates_nothing()
    {
        var idle = new Idle();
        _updater.AddFrameUpdate(idle);
        _updater.AddSecondUpdate(idle);
        _updater.AddLateUpdate(idle);
        _updater.AddIntervalUpdate(idle, 1);
        _updater.AddDelayedAction(() => { }, 1000);
        Frames(100, 0.1f);

        Memory.AssertNoneIsAllocated(() => Frames(100, 0.1f));
    }

    private sealed class Idle : IFrameUpdate, ISecondUpdate, IIntervalUpdate, ILateUpdate
    {
        public void FrameUpdate(float elapsedSeconds)
        {
        }

        public void SecondUpdate()
        {
        }

        public void IntervalUpdate()
        {
        }

        public void LateFrameUpdate()
        {
        }
    }
}
