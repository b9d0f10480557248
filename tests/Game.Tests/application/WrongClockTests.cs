using Modules.Contexts.Application.Inventory;

namespace Game.Tests.Application;

/// <summary>The player's clock is wrong, and is set right: that costs no life, and brings no year without a lost one.</summary>
public sealed class WrongClockTests : GameRun
{
    protected override bool HasEvents => false;

    /// <param name="ahead">Hours that the clock is ahead while two hours of limitless lives are earned.</param>
    /// <param name="later">Hours that it stays so.</param>
    /// <param name="left">Hours that are left once it is right.</param>
    [Theory]
    [InlineData(365 * 24, 0, 2)]
    [InlineData(365 * 24, 3, 2)]
    [InlineData(30 * 24, 1, 2)]
    [InlineData(3, 0, 5)] // it may be ahead again tomorrow, as with two systems on one machine
    [InlineData(0, 1, 1)]
    [InlineData(-2, 0, 0)]
    public void Limitless_lives_last_as_long_as_they_did_when_they_were_earned(double ahead, double later, double left)
    {
        Start(24);
        Clock.Advance(TimeSpan.FromHours(ahead));
        Inventory.EarnLimitless(CurrencyType.Life, TimeSpan.FromHours(2));
        Clock.Advance(TimeSpan.FromHours(later));
        Game.Run(1.1);
        Clock.Advance(TimeSpan.FromHours(-ahead));

        Restart(game =>
        {
            game.RunUntil(() => game.HasButton("Level 24"), "home is open");
            Assert.Equal(left, Math.Max(0, (Inventory.GetVisibleLimitlessCurrencyEndDateByType(CurrencyType.Life) - Clock.UtcNow).TotalHours), 0.1);
        });
    }

    /// <param name="days">By which the clock is wrong for ten minutes.</param>
    [Theory]
    [InlineData(365)]
    [InlineData(-365)] // as after a start without a battery
    public void What_is_left_of_limitless_lives_outlives_a_clock_that_was_wrong_for_a_while(int days)
    {
        Start(24);
        Inventory.EarnLimitless(CurrencyType.Life, TimeSpan.FromHours(2));
        Clock.Advance(TimeSpan.FromDays(days));
        Game.Run(1.1);
        Assert.Equal(days < 0, Inventory.HasVisibleLimitlessCurrencyByType(CurrencyType.Life));
        Clock.Advance(TimeSpan.FromMinutes(10) - TimeSpan.FromDays(days));
        Assert.Equal(110, (Inventory.GetVisibleLimitlessCurrencyEndDateByType(CurrencyType.Life) - Clock.UtcNow).TotalMinutes, 0.1);
    }

    /// <param name="minutes">Since two lives were lost.</param>
    /// <param name="back">Hours by which the clock is set back then.</param>
    /// <param name="lives">Before and after that, and twenty minutes later.</param>
    [Theory]
    [InlineData(0, 1, 3, 3)]
    [InlineData(15, 1, 3, 4)]
    [InlineData(15, 365 * 24, 3, 4)]
    [InlineData(45, 0.5, 4, 5)]
    [InlineData(45, 365 * 24, 4, 5)]
    [InlineData(61, 365 * 24, 5, 5)]
    public void A_clock_that_is_set_back_takes_no_life(double minutes, double back, params int[] lives)
    {
        Start(24);
        Inventory.Spend(CurrencySpendReason.None, CurrencyType.Life, 2);
        Clock.Advance(TimeSpan.FromMinutes(minutes));
        Game.Run(1.1);
        Assert.Equal(lives[0], Lives);
        Restart(game =>
        {
            Clock.Advance(TimeSpan.FromHours(-back));
            game.RunUntil(() => game.HasButton("Level 24"), "home is open");
            int after = Lives;
            Clock.Advance(TimeSpan.FromMinutes(20));
            Assert.Equal([lives[0], lives[1]], [after, Lives]);
        });
    }

    /// <summary>As they are corrected every day.</summary>
    [Fact]
    public void A_life_that_has_just_come_survives_a_clock_that_is_corrected_by_seconds()
    {
        Start(24);
        Inventory.Spend(CurrencySpendReason.None, CurrencyType.Life, 2);
        foreach (double minutes in (ReadOnlySpan<double>)[29.5, 0.6, -0.2])
        {
            Clock.Advance(TimeSpan.FromMinutes(minutes));
            Game.Run(1.1);
        }

        Assert.Equal(4, Lives);
    }
}
