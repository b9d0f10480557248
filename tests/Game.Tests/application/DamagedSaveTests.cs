using Game.Tests.Play;
using Modules;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Inventory;
using Modules.Infrastructure;

namespace Game.Tests.Application;

/// <summary>Whatever stands in the saved game, it opens, can be played, and keeps what can still be read.</summary>
public sealed class DamagedSaveTests : GameRun
{
    protected override bool HasEvents => false;

    private const string Rich = """{"currencyAmountByType":{"1":700}}""";

    [Theory]
    [InlineData("""{"level":2147483647}""", Rich, 100_000, 700)]
    [InlineData("""{"level":30,"retryCount":-2000000000}""", Rich, 30, 700)]
    [InlineData("""{"level":30,"sessionCount":"many","profileInfo":7,"lastSelectedSeedIds":[null]}""", Rich, 30, 700, "SaveLoad Load PlayerModel")]
    [InlineData("""{"level":30}""", """{"currencyAmountByType":{"1":-5,"4":-1}}""", 30, 0)]
    [InlineData("""{"level":30}""", """{"currencyAmountByType":{"1":700,"4":"x"},"lifeFillDate":"yesterday"}""", 30, 700, "SaveLoad Load InventoryModel")]
    [InlineData("""{"level":30}""", """{"currencyAmountByType":{"1":700},"pendingCurrencyAmountByType":{"1":2147483647,"2":2147483647}}""", 30, 1_000_000_000)]
    [InlineData("""{"level":30}""",
        """{"currencyAmountByType":{"1":700},"limitlessCurrencyEndDateByType":{"2":"9999-12-31T23:59:59Z"}"""
            + ""","pendingLimitlessCurrencyByType":{"2":"10675199.02:48:05"}}""",
        30, 700)]
    [InlineData("""{"level":30}""", "null", 30, 0, "SaveLoad Load InventoryModel")]
    [InlineData("""{"level":30}""", "", 30, 0, "SaveLoad Load InventoryModel")]
    public void It_opens_and_can_be_played(string player, string inventory, int level, int coins, string? report = null)
    {
        if (report is not null)
            ExpectFailure(report);
        Open(player, inventory);

        Assert.Equal((level, coins), (Player.GetLevel(), Coins));
        Play("accept");
        Game.TapButton($"Level {level}");
        Game.RunUntil(() => PlayedGame.IsPlaying, "the level begins");
    }

    [Theory]
    [InlineData("NotificationSchedule", """{"pending":[null]}""")]
    [InlineData("UnsentProfile", """{"userName""", "UnsentProfile")]
    public void Damage_beside_it_locks_nobody_out(string name, string text, string? report = null)
    {
        if (report is not null)
            ExpectFailure(report);
        World.Settings.SetText(name, text);
        Open("""{"level":30}""", Rich);

        Assert.NotNull(ContextsContainer.Get<LoginService>().TokenService.AccessToken);
        Game.TapButton("Level 30");
        Game.RunUntil(() => PlayedGame.IsPlaying, "the level begins");
    }

    [Fact]
    public void A_model_that_is_damaged_is_taken_from_the_save_before()
    {
        Start(24);
        int coins = Coins;
        World.Settings.Flush();
        World.Settings.SetInt("one more save", 1);

        Restart(
            folder => Replace(
                Path.Combine(folder, "settings.json"), @"{\u0022currencyAmountByType\u0022:{", @"{\u0022currencyAmountByType\u0022:["),
            game =>
            {
                game.RunUntil(() => game.HasButton("Level 24"), "home is open");
                Assert.Equal(coins, Coins);
                Assert.True(game.Host.World.Settings.Has("InventoryModel.damaged"));
            });
    }

    [Fact]
    public void A_life_that_was_lost_years_ahead_takes_no_longer_than_any_other()
    {
        Open("""{"level":30}""", """{"currencyAmountByType":{"1":700},"lifeFillDate":"9999-12-31T23:59:59Z"}""");
        Assert.Equal(0, Lives);

        Clock.Advance(TimeSpan.FromMinutes(31));
        Assert.Equal(1, Lives);
        Inventory.Earn(CurrencyType.Life, 5);
        Assert.Equal(5, Lives);
    }

    [Fact]
    public void Full_lives_stay_full_when_a_wrong_clock_is_set_right()
    {
        Open("""{"level":30}""", Rich);
        Inventory.Spend(CurrencySpendReason.None, CurrencyType.Life, 1);
        Clock.Advance(TimeSpan.FromMinutes(31));
        Host.Run(1.1);
        Clock.Advance(TimeSpan.FromHours(-2));

        Assert.Equal(5, Lives);
    }

    [Fact]
    public void Refilling_is_not_paid_when_the_last_life_came_meanwhile()
    {
        Open("""{"level":30}""", Rich);
        Inventory.Spend(CurrencySpendReason.None, CurrencyType.Life, 1);
        SignalBus.Get<OpenPopUpSignal>().Invoke(new RefillPopupArguments(RefillPopUpOpenReason.LobbyHeartIcon));
        Clock.Advance(TimeSpan.FromMinutes(31));

        Game.TapButton("Refill");
        Host.Run(1);

        Assert.Equal((700, 5), (Coins, Lives));
    }

    private void Open(string player, string inventory)
    {
        World.Settings.SetInt("TermsAndConditionsAccepted", 1);
        World.Settings.SetInt("LaucnStatusNumber", 2);
        World.Settings.SetText("PlayerModel", player);
        World.Settings.SetText("InventoryModel", inventory);
        EndOtherEvents();
        GameStart.Begin(World);
        Settle();
    }
}
