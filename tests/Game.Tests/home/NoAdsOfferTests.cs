using Modules.Contexts.Application.Ads;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Purchases;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Home.NoAdsOffer;
using Modules.Contexts.Home.Store;
using Modules.Infrastructure;

namespace Game.Tests.Home;

public sealed class NoAdsOfferTests : GameRun
{
    private static readonly EventWindow Run = EventCalendar.QuietSiesta.Next(new DateTime(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc));

    private static NoAdsOfferState State => ContextsContainer.Get<NoAdsOfferStateService>().GetState();

    private static InAppPurchaseHistoryService History => ContextsContainer.Get<InAppPurchaseHistoryService>();

    [Fact]
    public void It_comes_and_goes_with_its_run()
    {
        StartAt(Run.Start.AddMinutes(-2));
        Assert.Equal((NoAdsOfferState.NotStartedYet, false), (State, Game.HasButton("icons/no-ads")));
        BuiltInBackend.Current.Suffer(BackendTrouble.Offline); // it is known already
        WaitUntil(Run.Start);
        Assert.Equal((NoAdsOfferState.Active, true), (State, Game.HasButton("icons/no-ads")));
        WaitUntil(Run.End);
        Assert.Equal((NoAdsOfferState.LocalTimeIsUp, false), (State, Game.HasButton("icons/no-ads")));
        BuiltInBackend.Current.Suffer(null);
        ContextsContainer.Get<NoAdsOfferService>().IntervalUpdate();
        Host.Run(1);
        Assert.Equal(NoAdsOfferState.NoCache, State);
    }

    [Fact]
    public void Whoever_buys_it_has_its_rewards_and_no_more_adverts()
    {
        StartAt(Run.Start.AddHours(1));
        int coins = Coins;
        Game.TapButton("icons/no-ads");
        Game.TapButton("$1.99");
        Game.TapButton("Cancel");
        Game.TapButton("Got it");
        Game.TapButton("$1.99");
        Game.TapButton("Buy for $1.99");
        Game.TapButton("Great");
        Game.TapButton("Collect");
        Game.RunUntil(() => Game.HasButton("Level 24"), "home is shown again");
        Host.Run(2);

        Assert.Equal(coins + 1000, Coins);
        Assert.True(Inventory.HasVisibleLimitlessCurrencyByType(CurrencyType.Life));
        Assert.Equal((NoAdsOfferState.NoAdsAlreadyActive, false), (State, Game.HasButton("icons/no-ads")));
        Assert.Equal(1, History.GetInAppCount());
    }

    /// <summary>Nobody is sold silence where it is silent, or where another bundle has it for less.</summary>
    [Fact]
    public void It_is_worth_its_price()
    {
        StartAt(Run.Start.AddHours(1));
        var price = ContextsContainer.Get<NoAdsOfferService>().Product!.DollarEquivalent;
        Assert.All(ContextsContainer.Get<StoreModelService>().GetPermanentBundles(), bundle => Assert.True(price < bundle.IAPConfigModel.DollarEquivalent));
        SetAdverts(false);
        Assert.Equal(NoAdsOfferState.Disabled, State);
    }

    [Theory]
    [InlineData(60, true)]
    [InlineData(61, false)]
    public void It_shows_itself_once_to_newer_players(int level, bool shows)
    {
        StartAt(Run.Start.AddHours(1), level);
        var offer = ContextsContainer.Get<NoAdsOfferService>();
        Assert.Equal(shows, offer.ShouldForceShowPopup());
        offer.MarkPopupShown();
        Assert.False(offer.ShouldForceShowPopup());
    }

    [Fact]
    public void Its_decoration_plays_different_animations_at_a_time()
    {
        Assert.Equal([0, 1, 2], CollaborativeAnimationPlayer.GenerateUniqueRandomNumbers(0, 2, 3).Order());
        Assert.Throws<ArgumentException>(() => CollaborativeAnimationPlayer.GenerateUniqueRandomNumbers(0, 2, 4));
    }

    private static void SetAdverts(bool areThere) =>
        ContextsContainer.Get<AdConfigService>().SetAdConfigModels(new AdConfigModel { IsInterEnabled = areThere }, new());

    /// <summary>The game was open already at that time.</summary>
    private void StartAt(DateTime time, int level = 24)
    {
        Start(level);
        SetAdverts(true);
        Clock.Advance(time - Clock.UtcNow);
        ContextsContainer.Get<NoAdsOfferService>().IntervalUpdate();
        Host.Run(1);
    }

    private void WaitUntil(DateTime time)
    {
        Clock.Advance(time - Clock.UtcNow);
        Host.Run(3);
    }
}
