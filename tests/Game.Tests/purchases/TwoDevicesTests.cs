using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Purchases;
using Modules.Contexts.Application.Purchases.Local;
using Modules.Contexts.Application.Sync;
using Modules.Infrastructure;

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

        Restart(
            folder =>
            {
                File.Delete(Path.Combine(folder, "settings.json"));
                File.Delete(Path.Combine(folder, "device"));
            },
            game =>
            {
                game.TapButton("Let's go");
                game.RunUntil(() => game.Finger is not null, "a new player's first level begins");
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

    /// <summary>One of each product. Tells how many there are.</summary>
    private int BuyAll()
    {
        var shop = (IPurchaseListener)new IAPManager(new TestShop(), History);
        var products = ISeller.All.SelectMany(seller => seller.Products).Select(product => product.ProductId).ToList();
        foreach (string product in products)
            shop.ProcessPurchase(new StorePurchase(Guid.NewGuid().ToString("N"), product));
        Game.Run(0.1);
        return products.Count;
    }

    private void SignIn()
    {
        Game.Host.Await(ContextsContainer.Get<SyncService>().SyncFacebookAsync("social-1", "", "Ludovica"));
        Game.Run(1);
    }
}
