using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Purchases;
using Modules.Contexts.Application.Purchases.Local;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Application.Sync;
using Modules.Infrastructure;
using Newtonsoft.Json.Linq;

namespace Game.Tests.Purchases;

/// <summary>Of two saved games of a player the one that is ahead takes the place of the other, but for what was paid for.</summary>
public sealed class TwoDevicesTests : GameRun
{
    private static readonly CurrencyType[] Types = [.. Enum.GetValues<CurrencyType>().Where(type => type != CurrencyType.Life)];

    protected override bool HasEvents => false;

    private static InAppPurchaseHistoryService History => ContextsContainer.Get<InAppPurchaseHistoryService>();

    /// <summary>Amounts by type, and hours of limitless lives.</summary>
    private int[] Owned =>
    [
        .. Types.Select(Inventory.GetVisibleCurrencyAmountByType),
        (int)Math.Ceiling(Math.Max(0, (Inventory.GetVisibleLimitlessCurrencyEndDateByType(CurrencyType.Life) - Clock.UtcNow).TotalHours)),
    ];

    [Theory]
    [InlineData(30, 24)]
    [InlineData(24, 24)]
    [InlineData(24, 30)]
    public void All_that_was_bought_on_either_is_there_once(int levelOfFirst, int levelOfSecond)
    {
        Start(levelOfFirst);
        int[] given = Owned;
        int count = BuyAll();
        int[] bought = [.. Owned.Zip(given, (now, before) => now - before)];
        SignIn();

        RestartOnNewDevice(game =>
        {
            Player.SetLevel(levelOfSecond);
            BuyAll();
            for (int i = 0; i < 2; i++)
            {
                SignIn();
                Assert.Equal(given.Zip(bought, (gift, purchase) => gift + 2 * purchase), Owned);
                Assert.Equal((2 * count, true), (History.GetInAppCount(), History.HasNoAds()));
            }
        });
    }

    /// <summary>Both are open at once, so each takes the place of the other's copy again and again.</summary>
    [Fact]
    public void What_the_other_one_buys_meanwhile_stays_in_the_copy()
    {
        Start(24);
        SignIn();
        int coins = Coins;
        var copy = CopyWithPurchase();
        BuiltInBackend.Current.Players.LogIn(UserIdService.GetUniqueDeviceID(), out _).Copy = copy;
        Upload();
        Assert.Equal(coins + 1000, Coins);
        AssertPurchaseIsCopied();

        GoHomeAsWinner();
        Game.TapButton("Collect"); // it is only shown
        Game.Run(3);
        Assert.Equal(coins + 1000, Coins);
    }

    /// <summary>The upload belongs to the account that the device leaves.</summary>
    [Fact]
    public void An_upload_that_is_under_way_takes_nothing_from_the_account_that_is_joined()
    {
        Start(24);
        Upload();
        Restart(game =>
        {
            game.RunUntil(() => game.HasButton("Level 24"), "home is open");
            int coins = Coins;
            var joined = BuiltInBackend.Current.Players.LogIn("another device", out _);
            (joined.SocialId, joined.Progress, joined.Copy) = ("social-1", 10, CopyWithPurchase());
            ContextsContainer.Get<SyncService>().TrySyncAllData(shouldFetchSegment: false);
            SignIn();
            Assert.Equal(coins + 1000, Coins);
            AssertPurchaseIsCopied();
        });
    }

    /// <summary>In a saved game of before, only the number of a purchase is known that the shop may tell of once more.</summary>
    [Fact]
    public void What_an_older_game_has_given_isnt_given_again()
    {
        World.Settings.SetText("InAppPurchaseHistoryModel", """{"inAppCount":1,"grantedTransactions":["old"]}""");
        Start(24);
        int[] owned = Owned;
        Tell("old", ISeller.All.SelectMany(seller => seller.Products).First().ProductId);
        Assert.Equal(owned, Owned);
        Assert.Equal(1, History.GetInAppCount());
    }

    private static JObject CopyWithPurchase() => new()
    {
        ["InAppPurchaseHistoryModel"] = Json.Write(new InAppPurchaseHistoryModel
        {
            InAppCount = 1, Purchases = [new GrantedPurchase("there", 5, [new RewardModel { CurrencyType = CurrencyType.Coin, Amount = 1000 }])],
        }),
    };

    private static void AssertPurchaseIsCopied() => Assert.Contains(
        "there", (string?)BuiltInBackend.Current.Players.LogIn(UserIdService.GetUniqueDeviceID(), out _).Copy!["InAppPurchaseHistoryModel"]);

    private void Upload()
    {
        ContextsContainer.Get<SyncService>().TrySyncAllData(shouldFetchSegment: false);
        Game.Run(1);
    }

    /// <summary>One of each product. Tells how many there are.</summary>
    private int BuyAll()
    {
        var products = ISeller.All.SelectMany(seller => seller.Products).Select(product => product.ProductId).ToList();
        foreach (string product in products)
            Tell(Guid.NewGuid().ToString("N"), product);
        return products.Count;
    }

    /// <summary>The shop has sold it.</summary>
    private void Tell(string transaction, string product)
    {
        ((IPurchaseListener)new IAPManager(new TestShop())).ProcessPurchase(new StorePurchase(transaction, product));
        Game.Run(0.1);
    }

    private void SignIn()
    {
        Game.Host.Await(ContextsContainer.Get<SyncService>().SyncFacebookAsync("social-1", "", "Ludovica"));
        Game.Run(1);
    }
}
