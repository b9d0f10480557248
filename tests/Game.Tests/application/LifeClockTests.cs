using Modules.Contexts.Application.Inventory;

namespace Game.Tests.Application;

public sealed class LifeClockTests
{
    private static readonly DateTime Now = new(2026, 6, 1, 12, 0, 0, DateTimeKind.Utc);
    private static readonly LifeClock Lives = new(5, TimeSpan.FromMinutes(30));

    [Theory]
    [InlineData(-60, 5)]
    [InlineData(0, 5)]
    [InlineData(1, 4)]
    [InlineData(1800, 4)]          // one life was spent this very moment
    [InlineData(1801, 3)]
    [InlineData(9000, 0)]
    [InlineData(99999, 0)]
    public void Lives_follow_from_the_time_until_full(int secondsUntilFull, int expected) =>
        Assert.Equal(expected, Lives.LivesAt(Now, Now.AddSeconds(secondsUntilFull)));

    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.4, 1)]
    [InlineData(1800, 1800)]
    [InlineData(1800.4, 1)]
    [InlineData(3600, 1800)]
    public void The_countdown_to_the_next_life_begins_anew_with_each(double secondsUntilFull, int expected) =>
        Assert.Equal(expected, Lives.SecondsToNextLife(Now, Now.AddSeconds(secondsUntilFull)));

    [Fact]
    public void Earning_never_goes_above_full()
    {
        var fillDate = Lives.Spend(Now, DateTime.MinValue, 1);

        Assert.Equal(Now, Lives.Earn(Now, fillDate, 3));
    }
}
