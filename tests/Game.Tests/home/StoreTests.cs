using System.Numerics;
using Engine.Rendering;
using Engine.Scenes;
using Game.Tests.Play;
using Modules.Contexts.Application.Ads;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Purchases;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.Store;
using Modules.Infrastructure;

namespace Game.Tests.Home;

public sealed class StoreTests : GameRun
{
    private static StoreModelService Store => ContextsContainer.Get<StoreModelService>();

    /// <summary>What the store says about its prices holds against its own prices for coins.</summary>
    [Fact]
    public void The_store_is_fair()
    {
        Start(24);
        Assert.Equal(Store.GetCoinBundles().OrderBy(bundle => bundle.CoinAmount / bundle.IAPConfigModel.DollarEquivalent), Store.GetCoinBundles());
        foreach (var bundle in Store.GetSpecialBundles().Concat<MixedBundleModel>(Store.GetPermanentBundles()))
        {
            float saved = PercentSaved(StoreSeller.GetRewards(bundle), bundle.IAPConfigModel.DollarEquivalent);
            Assert.True(saved >= (bundle.DiscountText.Length == 0 ? 0 : int.Parse(bundle.DiscountText.Trim('-', '%'))),
                $"{bundle.HeaderText} saves {saved} %.");
        }

        var best = Assert.Single(Store.GetPermanentBundles(), bundle => bundle.IsBest);
        Assert.Equal(best, Store.GetPermanentBundles().MaxBy(bundle => Worth(StoreSeller.GetRewards(bundle)) / bundle.IAPConfigModel.DollarEquivalent));
    }

    /// <summary>Against as many coins from the bundle of coins that is nearest in size.</summary>
    internal static float PercentSaved(List<RewardModel> rewards, float dollars)
    {
        int worth = Worth(rewards);
        var near = Store.GetCoinBundles().MinBy(bundle => Math.Abs(bundle.CoinAmount - worth))!;
        return 100 * (1 - dollars * near.CoinAmount / (worth * near.IAPConfigModel.DollarEquivalent));
    }

    /// <summary>In coins. An hour of lives counts as one refill.</summary>
    private static int Worth(List<RewardModel> rewards)
    {
        var economy = ContextsContainer.Get<RemoteConfigs>().FirebaseRemoteConfigs.GameEconomyModel;
        return rewards.Sum(reward => reward.CurrencyType switch
        {
            CurrencyType.Coin => reward.Amount,
            CurrencyType.Life => (int)reward.TimeSpan.TotalHours * economy.RefillPrice,
            _ => reward.Amount * economy.GetPriceByCurrency(reward.CurrencyType),
        });
    }

    [Fact]
    public void A_hasty_click_buys_and_does_not_scroll()
    {
        Start(24);
        Game.TapButton("icons/nav-shop");
        Host.Run(1);
        var button = ContextsContainer.Get<InputService>().UIRaycaster.Elements.OfType<Button>()
            .First(button => button.IsRaycastable && button.Object.GetBelow<TextRenderer>()?.Text == "$1.99");
        var point = World.Camera!.WorldToScreen(button.Transform.Position);
        World.Pointer.Press(new Vector2(point.X, point.Y));
        Host.Step();
        World.Pointer.Move(new Vector2(point.X + 2, point.Y - 8));
        Host.Step();
        World.Pointer.Release(new Vector2(point.X + 2, point.Y - 8));
        Host.Run(1);
        Assert.True(Game.HasButton("Buy for $1.99"));
        Game.TapButton("Cancel");
        Game.TapButton("Got it");
        Host.Run(1);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_has_scrolled_under_the_awning_cant_be_bought(bool isInPlay)
    {
        const float Lowest = 7.85f, Highest = 8.2f;
        Start(24);
        if (isInPlay)
        {
            Game.TapButton("Level 24");
            Game.RunUntil(() => PlayedGame.IsPlaying, "the level begins");
            SignalBus.Get<OpenPopUpSignal>().Invoke(new StorePopUpArguments(StorePopUpSource.Booster));
            Game.TapButton("More offers");
        }
        else
            Game.TapButton("icons/nav-shop");
        Host.Run(1.5);
        Button? hidden;
        while ((hidden = Prices().FirstOrDefault(price => price.Transform.Position.Y is > Lowest and < Highest)) is null)
            Play("wheel 540 1000 -0.1\nwait 0.2");
        var point = World.Camera!.WorldToScreen(hidden.Transform.Position);
        World.Pointer.Press(new Vector2(point.X, point.Y));
        Host.Step();
        World.Pointer.Release(new Vector2(point.X, point.Y));
        Host.Run(1);
        Assert.False(ContextsContainer.Get<IPopUpService>().IsPopUpOpen("IAPLoadingAnimationPopUp"));
        Assert.DoesNotContain(Texts(), text => text.StartsWith("Buy for", StringComparison.Ordinal));

        static IEnumerable<Button> Prices() => ContextsContainer.Get<InputService>().UIRaycaster.Elements.OfType<Button>()
            .Where(button => button.IsRaycastable && button.Object.GetBelow<TextRenderer>()?.Text.StartsWith('$') == true);

        IEnumerable<string> Texts() =>
            World.Scenes.Loaded.SelectMany(scene => scene.Roots).SelectMany(root => root.GetAllBelow<TextRenderer>()).Select(text => text.Text);
    }

    [Fact]
    public void Special_bundles_follow_each_other_and_never_come_back()
    {
        Start(24);
        var views = ContextsContainer.Get<StoreViewService>();
        List<string> seen = [];
        while (Store.TryGetCurrentSpecialOffer(out var special))
        {
            Assert.Equal(5, views.GetPreviewStoreModelViews().Count);
            Assert.Equal(StoreViewType.SpecialBundle, views.GetPopupStoreViews()[0].StoreViewType);
            seen.Add(special.IAPConfigModel.ProductId);
            Deliver(special.IAPConfigModel.ProductId);
        }

        Assert.Equal(Store.GetSpecialBundles().Select(bundle => bundle.IAPConfigModel.ProductId), seen);
        Deliver(seen[0]); // paid long ago, and told only now
        Assert.False(Store.TryGetCurrentSpecialOffer(out _));
        Assert.Equal(5, views.GetPreviewStoreModelViews().Count);
        Assert.Equal(StoreViewType.BasicHeader, views.GetHomeStoreViews()[0].StoreViewType);
    }

    /// <summary>At once, or in the queue until somebody shows it; the item against adverts only where there are any, and once.</summary>
    [Theory]
    [InlineData(true, false, false, 0)]
    [InlineData(false, false, false, 0)]
    [InlineData(false, true, false, 1)]
    [InlineData(false, true, true, 0)]
    [InlineData(true, true, false, 0)]
    public void A_bundle_brings_all_that_is_in_it(bool isDirect, bool areThereAds, bool isSecond, int items)
    {
        Start(24);
        ContextsContainer.Get<AdConfigService>().SetAdConfigModels(new AdConfigModel { IsInterEnabled = areThereAds }, new());
        if (isSecond)
            Deliver("bundle_picnic");
        int coins = Coins, magnets = Inventory.GetVisibleCurrencyAmountByType(CurrencyType.Magnet);
        var rewards = ContextsContainer.Get<RewardService>();
        new ApplyPurchaseSuccessCommand { Purchase = new("a", "bundle_feast"), GiveRewardsWithoutAnimation = isDirect }.ExecuteAsync();
        Assert.Equal(isDirect ? coins + 8000 : coins, Coins);
        rewards.ApplyAllPending();
        Assert.Equal((coins + 8000, magnets + 5), (Coins, Inventory.GetVisibleCurrencyAmountByType(CurrencyType.Magnet)));
        Assert.Equal(items, Inventory.GetVisibleCurrencyAmountByType(CurrencyType.NoAds));
        Assert.True(ContextsContainer.Get<InAppPurchaseHistoryService>().HasNoAds());
    }

    /// <summary>All that was bought flies to its place, also the sign against adverts, and the store hears of it.</summary>
    [Fact]
    public void What_ends_the_adverts_arrives_at_home()
    {
        Start(24);
        ContextsContainer.Get<AdConfigService>().SetAdConfigModels(new AdConfigModel { IsInterEnabled = true }, new());
        bool isCompleted = false;
        SignalBus.Get<PurchaseCompletedSignal>().Subscribe(isBought => isCompleted = isBought);
        Game.TapButton("icons/nav-shop");
        Game.TapButton("$2.99");
        Game.TapButton("Buy for $2.99");
        Game.TapButton("Great");
        Host.Run(15);
        Assert.True(isCompleted);
        Assert.Equal(1, Inventory.GetVisibleCurrencyAmountByType(CurrencyType.NoAds));
    }

    /// <summary>Nearly all touches rest meanwhile, so its six things hurry, though one flies after the other.</summary>
    [Fact]
    public void A_bundle_comes_home_quickly()
    {
        Start(24);
        int coins = Coins, magnets = Inventory.GetVisibleCurrencyAmountByType(CurrencyType.Magnet);
        Game.TapButton("icons/nav-shop");
        Game.TapButton("$5.99");
        Game.TapButton("Buy for $5.99");
        Game.TapButton("Great");
        Host.Run(4);
        Assert.True(ContextsContainer.Get<InputService>().IsActive);
        Assert.Equal((coins + 3500, magnets + 2), (Coins, Inventory.GetVisibleCurrencyAmountByType(CurrencyType.Magnet)));
    }

    [Fact]
    public void The_next_level_can_begin_while_a_bundle_comes_home()
    {
        Start(24);
        int coins = Coins, magnets = Inventory.GetVisibleCurrencyAmountByType(CurrencyType.Magnet);
        Game.TapButton("icons/nav-shop");
        Game.TapButton("$5.99");
        Game.TapButton("Buy for $5.99");
        Game.TapButton("Great");
        double since = World.Time.Now;
        Game.TapButton("Level 24");
        Assert.InRange(World.Time.Now - since, 0, 2); // all would take four seconds
        Game.RunUntil(() => PlayedGame.IsPlaying, "the level begins");
        Game.RunUntil(() => Game.TakesTouches, "the board answers", 0.1);
        Assert.Equal((coins + 3500, magnets + 2), (Coins, Inventory.GetVisibleCurrencyAmountByType(CurrencyType.Magnet)));
    }

    private static void Deliver(string productId) =>
        new ApplyPurchaseSuccessCommand { Purchase = new(Guid.NewGuid().ToString(), productId), IsWithoutRequest = true }.ExecuteAsync();
}
