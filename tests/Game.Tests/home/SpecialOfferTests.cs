using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Purchases;
using Modules.Contexts.Home.SpecialOffer;
using Modules.Contexts.Home.Store;
using Modules.Infrastructure;

namespace Game.Tests.Home;

public sealed class SpecialOfferTests : GameRun
{
    private static readonly EventWindow Run = EventCalendar.SpecialOffer.Next(new DateTime(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc));

    private static SpecialOfferState State => ContextsContainer.Get<SpecialOfferStateService>().GetState();

    private static SpecialOfferService Offers => ContextsContainer.Get<SpecialOfferService>();

    protected override bool HasEvents => false;

    [Fact]
    public void At_the_next_start_it_shows_itself()
    {
        StartAt(Run.Start.AddHours(1));
        Restart(game =>
        {
            game.TapButton("ui/button-close");
            game.RunUntil(() => game.HasButton("Level 45"), "home can be used");
        });
    }

    [Fact]
    public void It_is_bought_once_on_all_devices()
    {
        StartAt(Run.Start.AddHours(1));
        int coins = Coins;
        Assert.True(Offers.ShouldForceShowPopup());
        Game.TapButton("offers/special/wizard-hat");
        Game.TapButton("$9.99");
        Game.TapButton("Buy for $9.99");
        Game.TapButton("Great");
        Game.TapButton("Collect");
        Game.RunUntil(() => Game.HasButton("Level 45"), "home is shown again");
        Host.Run(2);
        Assert.Equal(coins + 9000, Coins);
        Assert.Equal((SpecialOfferState.Purchased, false), (State, Game.HasButton("offers/special/wizard-hat")));

        // The backend hears of it, and tells a device that knows nothing.
        Offers.IntervalUpdate();
        Host.Run(1);
        ContextsContainer.Get<SpecialOfferDataService>().DeleteData();
        Assert.Equal(SpecialOfferState.NoCache, State);
        Offers.IntervalUpdate();
        Host.Run(1);
        Assert.Equal(SpecialOfferState.Purchased, State);
    }

    /// <summary>Missed, over, and the next one begins anew, with another look.</summary>
    [Fact]
    public void Offers_follow_each_other()
    {
        StartAt(Run.Start.AddHours(1));
        Offers.OnPopupOpened();
        Assert.False(Offers.ShouldForceShowPopup());
        List<string> products = [Offers.Product!.ProductId];
        for (var next = EventCalendar.SpecialOffer.Next(Clock.UtcNow); products.Count < 3; next = EventCalendar.SpecialOffer.Next(next.Start))
        {
            Clock.Advance(next.Start.AddMinutes(1) - Clock.UtcNow);
            Host.Run(3);
            Assert.Equal(SpecialOfferState.Enable, State); // its end was noticed, and the backend asked at once
            Assert.True(Offers.ShouldForceShowPopup());
            products.Add(Offers.Product!.ProductId);
        }

        Assert.Equal(3, products.Distinct().Count());
    }

    /// <summary>The backend doesn't tell of the next one before the last one is claimed.</summary>
    [Fact]
    public void One_that_is_over_at_the_start_makes_room_at_once()
    {
        var backend = BuiltInBackend.Current;
        backend.Suffer(Says("last", isFinished: true), backend.Addresses.SpecialOfferGetUrl);
        backend.Suffer(Says("next", isFinished: false), backend.Addresses.SpecialOfferClaimUrl);
        Clock.Advance(Run.Start.AddHours(1) - Clock.UtcNow);
        Start(45);
        Assert.Equal("next", Offers.Run?.EventId);

        static BackendTrouble Says(string id, bool isFinished) => BackendTrouble.Says(BackendAnswer.Of(new
        {
            event_id = id, event_start_time = Run.StartTime, event_end_time = Run.FinishTime, is_finished = isFinished,
        }).Body);
    }

    [Fact]
    public void Each_saves_what_it_says()
    {
        StartAt(Run.Start.AddHours(1));
        for (int i = 0; i < 3; i++)
        {
            var package = Offers.Run!.SegmentedOfferPackage!;
            Assert.InRange(StoreTests.PercentSaved(package.RewardModels, Offers.Product!.DollarEquivalent), package.IAPProductDiscountAmount, 100);
            Clock.Advance(EventCalendar.SpecialOffer.Period);
            Host.Run(3);
        }
    }

    /// <summary>It comes before the store at its first and its fifth opening; whoever buys it needs no store.</summary>
    [Fact]
    public void It_may_come_before_the_store()
    {
        StartAt(Run.Start.AddHours(1));
        List<bool> comesFirst = [];
        for (int opening = 0; opening < 10; opening++)
        {
            comesFirst.Add(Offers.ShouldDisplaySpecialOfferBeforeStore());
            Offers.CountStoreOpening();
        }

        Assert.Equal([0, 4], comesFirst.Index().Where(each => each.Item).Select(each => each.Index));
    }

    [Fact]
    public void Bought_on_the_way_to_the_store_it_is_paid_and_the_store_stays_shut()
    {
        StartAt(Run.Start.AddHours(1));
        int coins = Coins;
        var closing = new OpenStorePopupCommand(new StorePopUpArguments(StorePopUpSource.Refill)).ExecuteAsync();
        Game.TapButton("$9.99");
        Game.TapButton("Buy for $9.99");
        Game.TapButton("Great");
        Game.TapButton("Collect");
        Game.RunUntil(() => closing.IsCompleted, "all is closed");
        Host.Run(2);
        Assert.Equal(coins + 9000, Coins);
        Assert.True(Game.HasButton("Level 45"));
    }

    /// <summary>Told late, it is given at once; nobody gets less for an offer that is no longer known.</summary>
    [Theory]
    [InlineData("offer_magic_night", 9000, SpecialOfferState.Purchased)]
    [InlineData("offer_sea_breeze", 15000, SpecialOfferState.Enable)]
    public void A_late_delivery_is_given_at_once(string product, int coins, SpecialOfferState state)
    {
        StartAt(Run.Start.AddHours(1));
        int before = Coins;
        new ApplyPurchaseSuccessCommand { Purchase = new("late", product), IsWithoutRequest = true }.ExecuteAsync();
        Assert.Equal((before + coins, state), (Coins, State));
    }

    /// <summary>The game was open already when the offer began.</summary>
    private void StartAt(DateTime time)
    {
        Clock.Advance(Run.Start.AddHours(-1) - Clock.UtcNow);
        Start(45);
        Clock.Advance(time - Clock.UtcNow);
        Offers.IntervalUpdate();
        Host.Run(1);
    }
}
