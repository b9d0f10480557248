using Game.Tests.Play;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Purchases;
using Modules.Contexts.Application.Purchases.Local;
using Modules.Contexts.Home.Store;
using Modules.Infrastructure;
using Modules.Infrastructure.Lists;

namespace Game.Tests.Purchases;

/// <summary>Purchases as a player makes them: a button in the store, the test shop's sheet, and what comes of it.</summary>
public sealed class PurchaseTests : GameRun
{
    private const string Buy = "Buy for $0.99";

    /// <summary>Players aren't offered a payment that fails.</summary>
    public PurchaseTests()
        : base(isForDebugging: true)
    {
    }

    private static InAppPurchaseHistoryService History => ContextsContainer.Get<InAppPurchaseHistoryService>();

    [Fact]
    public void What_is_bought_on_the_page_flies_to_its_counter_at_home()
    {
        StartInStore();
        int coins = Coins;
        List<bool> ends = [];
        SignalBus.Get<PurchaseCompletedSignal>().Subscribe(ends.Add);
        Game.TapButton("$0.99");
        Game.TapButton(Buy);
        Game.TapButton("Great");
        Game.RunUntil(() => ends.Count > 0 && Game.HasButton("Level 24"), "home is shown again");

        Assert.Equal([true], ends);
        Assert.Equal(coins + 500, Coins);
        Assert.Equal((1, 0.99f, false), (History.GetInAppCount(), History.GetInAppLtv(), History.HasNoAds()));
    }

    [Theory]
    [InlineData("Payment fails")]
    [InlineData("Cancel")]
    public void A_purchase_that_comes_to_nothing_leaves_all_as_it_was(string choice)
    {
        StartInStore();
        int coins = Coins;
        Game.TapButton("$0.99");
        Game.TapButton(choice);
        Game.TapButton("Got it");
        Game.RunUntil(() => Game.HasButton("$0.99"), "the store answers again");
        Assert.Equal((coins, false), (Coins, History.IsPayerUser()));
    }

    /// <summary>Paid once, given once: whatever the player was looking at when the power failed.</summary>
    [Theory]
    [InlineData(0.3)]
    [InlineData(0.62)]
    [InlineData(0.65)]
    [InlineData(0.68)]
    [InlineData(0.75)]
    [InlineData(1.5)]
    public void The_game_may_end_at_any_moment_of_a_purchase(double seconds)
    {
        StartInStore();
        int coins = Coins;
        Game.TapButton("$0.99");
        Game.TapButton(Buy);
        Game.Run(seconds);
        bool isPaid = File.Exists(Path.Combine(World.Files.Services, "test-shop.json"));
        Restart(game =>
        {
            game.RunUntil(() => game.HasButton("Level 24"), "home is open");
            game.Run(1);
            Assert.Equal(coins + (isPaid ? 500 : 0), Coins);
            Assert.Equal(isPaid, History.IsPayerUser());
        });
    }

    /// <summary>The shop hasn't heard that the player has it, and tells of it again and again.</summary>
    [Fact]
    public void What_the_shop_tells_twice_is_given_once()
    {
        Start(24);
        int coins = Coins;
        var shop = (IPurchaseListener)new IAPManager(new TestShop());
        var purchase = new StorePurchase("one", "coins_1200");
        shop.ProcessPurchase(purchase);
        shop.ProcessPurchase(purchase);
        Host.Run(0.1);
        Assert.Equal(coins + 1200, Coins);
    }

    [Fact]
    public void What_nobody_sells_is_reported_and_stays_with_the_shop()
    {
        Start(24);
        ExpectFailure("Nobody sells \"gone\"");
        var shop = (IPurchaseListener)new IAPManager(new TestShop());
        shop.ProcessPurchase(new StorePurchase("one", "gone"));
        Host.Run(0.1);
        Assert.False(History.IsGranted("one") || History.IsPayerUser());
    }

    [Fact]
    public void Over_play_the_store_pays_at_once_and_closes()
    {
        Start(24);
        Game.TapButton("Level 24");
        Game.RunUntil(() => PlayedGame.IsPlaying, "the level begins");
        var closing = new OpenStorePopupCommand(new StorePopUpArguments(StorePopUpSource.Booster)).ExecuteAsync();
        Game.TapButton("More offers");
        Game.TapButton("$2.99");
        Assert.Equal(IAPReason.Booster, StorePopUp.GetIAPReason());
        Game.TapButton("Buy for $2.99");
        Game.RunUntil(() => Game.HasButton("Great"), "it is paid");
        Assert.Equal(2000, Coins);
        Game.TapButton("Great");
        Game.RunUntil(() => closing.IsCompleted, "the store closes");
        Assert.True(History.HasNoAds());
        Assert.True(Inventory.HasVisibleLimitlessCurrencyByType(CurrencyType.Life));
    }

    private void StartInStore()
    {
        Start(24);
        Game.TapButton("icons/nav-shop");
        Game.Run(1);
        Game.RunUntil(() => Game.HasButton("$1.99"), "the store is open");
        var list = World.Scenes.Find("HomeScene")!.Roots.Select(root => root.GetBelow<ListView<StoreViewModel[]>>()).First(list => list is not null)!;
        list.MoveTo(list.Count - 1);
        Game.Run(0.1);
    }
}
