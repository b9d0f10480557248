using Engine.Scenes;
using Modules.Infrastructure;

namespace Game.Tests.Infrastructure;

public sealed class SecondTimerTests : GameTest
{
    private readonly SecondTimer _timer;
    private int _calls;

    public SecondTimerTests()
    {
        var updater = new CustomUpdater();
        Scene.Add(new GameObject().With(updater));
        _timer = new SecondTimer(updater);
    }

    [Fact]
    public void Calls_once_when_the_moment_has_come()
    {
        _timer.Start(() => _calls++, Clock.UtcNow.AddSeconds(5));

        Host.Run(4);
        Assert.Equal(0, _calls);
        Host.Run(10);
        Assert.Equal(1, _calls);
    }

    [Fact]
    public void May_be_started_again_by_its_own_callback()
    {
        _timer.Start(Again, Clock.UtcNow.AddSeconds(2));

        Host.Run(10);

        Assert.Equal(3, _calls);

        void Again()
        {
            if (++_calls < 3)
                _timer.Start(Again, Clock.UtcNow.AddSeconds(2));
        }
    }

    [Fact]
    public void A_start_replaces_the_one_before_even_with_a_moment_that_is_past()
    {
        _timer.Start(() => _calls++, Clock.UtcNow.AddSeconds(2));
        _timer.Start(() => _calls += 100, Clock.UtcNow);

        Host.Run(5);

        Assert.Equal(0, _calls);
    }
}
