using Game.Tests.LevelFiles;
using Game.Tests.Play;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.Purchases;
using Modules.Contexts.Application.Sync;
using Modules.Infrastructure;

namespace Game.Tests.Backend;

/// <summary>What the player reached comes back from the backend, and no answer of it takes anything away.</summary>
public sealed class AccountTests : GameRun
{
    protected override bool HasEvents => false;

    private static BuiltInBackend Backend => BuiltInBackend.Current;

    private static SyncService Sync => ContextsContainer.Get<SyncService>();

    [Fact]
    public void Level_coins_and_name_come_back_after_the_saved_game_is_deleted()
    {
        Start(24);
        TakeName("Ludovica");
        int coins = WinLevel();

        Restart(
            folder => File.Delete(Path.Combine(folder, "settings.json")),
            game =>
            {
                game.TapButton("Let's go");
                game.RunUntil(() => game.HasButton("Level 25"), "home is open");
                Assert.Equal(coins, Coins);
                Assert.Equal("Ludovica", Player.GetProfileInfo().UserName);
            });
    }

    [Fact]
    public void Two_devices_meet_in_one_player_who_has_reached_the_most()
    {
        Start(24);
        Host.Await(Sync.SyncFacebookAsync("social-1", "", "Ludovica"));
        int coins = WinLevel();

        RestartOnNewDevice(game =>
        {
            game.Host.Await(Sync.SyncFacebookAsync("social-1", "", "Ludo"));
            Assert.Equal((25, coins), (Player.GetLevel(), Coins));
        });
        RestartOnNewDevice(game =>
        {
            Player.SetLevel(70);
            game.Host.Await(Sync.SyncFacebookAsync("social-1", "", "Ludo"));
            Assert.Equal(70, Player.GetLevel());
        });
    }

    [Fact]
    public void An_unsent_name_stays_with_its_account()
    {
        Start(24);
        TakeName("Ludovica");
        Host.Await(Sync.SyncFacebookAsync("social-1", "", "Somebody"));
        RestartOnNewDevice(game =>
        {
            Backend.Suffer(BackendTrouble.Answers(500), Backend.Addresses.ChangeProfileUrl);
            TakeName("Pia");
            game.Host.Await(Sync.SyncFacebookAsync("social-1", "", "Somebody"));
            Restart(again =>
            {
                again.Run(3);
                Assert.Equal("Ludovica", Player.GetProfileInfo().UserName);
                Assert.Empty(Backend.Asked(Backend.Addresses.ChangeProfileUrl));
            });
        });
    }

    [Fact]
    public void Whoever_has_no_account_yet_has_an_id_that_lasts_and_keeps_his_name_when_he_gets_one()
    {
        NobodyAnswers();
        Start(24);
        string id = UserIdService.PublicId;
        Assert.Equal(id, Backend.Asked(Backend.Addresses.LoginUrl)[0].Headers["X-Client-ID"]);
        Restart(
            (PlayedGame _) =>
            {
                Assert.Equal(id, UserIdService.PublicId);
                TakeName("Ludovica");
                Restart(later =>
                {
                    later.Run(3);
                    Assert.NotEqual(id, UserIdService.PublicId);
                    Assert.Equal("Ludovica", Player.GetProfileInfo().UserName);
                });
            },
            _ => NobodyAnswers());

        static void NobodyAnswers() => Backend.Suffer(BackendTrouble.Answers(500));
    }

    /// <summary>Whoever loses one of the first levels begins anew at the first, below what the backend has seen.</summary>
    [Fact]
    public void What_is_bought_after_a_loss_in_the_first_levels_stays()
    {
        Start();
        Player.SetLevel(4);
        Upload();
        Player.SetLevel(1);
        Buy();
        Inventory.Spend(CurrencySpendReason.None, CurrencyType.Undo, 1);
        Upload();
        Assert.Equal(2, Backend.Asked(Backend.Addresses.SyncUrl)
            .Count(call => call.Body.StartsWith("{\"progress\":4,", StringComparison.Ordinal)));
        var (coins, undos) = (Coins, Undos);

        Restart(game =>
        {
            game.RunUntil(() => game.Finger is not null, "the first level begins");
            Assert.Equal((coins, undos), (Coins, Undos));
            Assert.True(Inventory.HasVisibleLimitlessCurrencyByType(CurrencyType.Life));
            Assert.True(ContextsContainer.Get<InAppPurchaseHistoryService>().HasNoAds());
        });
    }

    [Theory]
    [InlineData("off", 1)]
    [InlineData("late", 7)]
    [InlineData("425", 1)]
    [InlineData("500", 1)]
    [InlineData("empty", 1)]
    [InlineData("garbage", 1)]
    public void Home_opens_whatever_the_backend_does_and_nothing_is_lost(string trouble, double seconds)
    {
        Backend.Suffer(BackendTrouble.Parse(trouble));
        if (trouble == "off")
            ExpectFailure("No connection");
        Start(24);
        Assert.InRange(World.Time.Now, 0, seconds);
        Assert.True(ContextsContainer.Get<InputService>().IsActive);
        TakeName("Ludovica");
        int coins = WinLevel();
        Host.Run(30); // until the last limit has passed

        Restart(game =>
        {
            game.RunUntil(() => game.HasButton("Level 25"), "home is open");
            Assert.Equal((coins, "Ludovica"), (Coins, Player.GetProfileInfo().UserName));
            game.Run(1);
            Assert.Contains("Ludovica", Backend.Asked(Backend.Addresses.ChangeProfileUrl)[^1].Body);
        });
    }

    private static int Undos => Inventory.GetVisibleCurrencyAmountByType(CurrencyType.Undo);

    private static void Buy()
    {
        Inventory.Pending(CurrencyType.Coin, 1000);
        Inventory.PendingLimitless(CurrencyType.Life, TimeSpan.FromHours(2));
        ContextsContainer.Get<InAppPurchaseHistoryService>().RecordInAppPurchase(5, bundleContainsNoAds: true);
        Inventory.ApplyAllPending();
    }

    private void Upload()
    {
        Sync.TrySyncAllData(shouldFetchSegment: false);
        Host.Run(1);
    }

    private static void TakeName(string name)
    {
        Player.SetProfileInfo(new ProfileInfo { UserName = name, ImageId = "2" });
        Sync.ChangeProfileInfo(Player.GetProfileInfo());
    }

    /// <summary>Tells the coins that the player has afterwards.</summary>
    private int WinLevel()
    {
        Game.Open(LevelTexts.Board("RRR"));
        for (int x = 0; x < 3; x++)
            Game.Tap(x, 0);
        Game.TapButton("Next level");
        Game.RunUntil(() => PlayedGame.IsPlaying, "level 25 begins");
        return Coins;
    }
}
