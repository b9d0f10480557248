using Game.Tests.Play;
using Modules.Contexts.Application.Ads;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Home.NoAdsOffer;
using Modules.Infrastructure;

namespace Game.Tests.Home;

/// <summary>All offers together, as a player meets them in the course of weeks.</summary>
public sealed class OffersTests : GameRun
{
    private const string Gate = "offers/gate/gate", Siesta = "icons/no-ads", Magic = "offers/special/wizard-hat", Coast = "offers/special/shell";

    /// <summary>A special offer is followed by the quiet siesta, a week later by the gate, and after a fortnight by the next one.</summary>
    private static readonly DateTime FirstDay = EventCalendar.QuietSiesta.Next(new DateTime(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc)).Start.AddDays(-1);

    private static readonly CurrencyType[] Boosters = [CurrencyType.Undo, CurrencyType.Shuffle, CurrencyType.Magnet, CurrencyType.SuperUndo];

    public enum Kill
    {
        Never,
        AfterEachStep,

        /// <summary>And in the middle of each purchase, as soon as it is paid.</summary>
        OncePaid,
    }

    protected override bool HasMissions => true;

    [Theory]
    [InlineData(Kill.Never)]
    [InlineData(Kill.AfterEachStep)]
    [InlineData(Kill.OncePaid)]
    public void Offers_come_are_bought_or_missed_end_and_come_again(Kill kill)
    {
        Clock.Advance(FirstDay.AddHours(-2) - Clock.UtcNow);
        Start(45);
        Close();
        var (coins, boosters) = Balance;
        Step[] steps =
        [
            new(-0.05, () => { }, []),
            new(0.1, () => Refuse(Magic, "$9.99", "Cancel"), [Magic]),
            new(0.9, () => { }, [Magic]),
            new(1.1, () => Refuse(Siesta, "$1.99", "Cancel"), [Magic, Siesta]),
            new(1.2, () => Buy(Magic, "$9.99"), [Siesta], 9000, 26),
            new(2.5, () => Buy(Siesta, "$1.99"), [], 1000),
            new(7.9, () => { }, []),
            new(8.1, TakeFree, [Gate], 150),
            new(8.2, () => Refuse(Gate, "$1.99", "Cancel"), [Gate]),
            new(9, () => Buy(Gate, "$1.99"), [Gate], 2000),
            new(11.9, TakeFree, [Gate], 0, 2),
            new(12.1, () => { }, []),
            new(14.1, () => { }, [Coast]),
            new(17.1, () => { }, []),
            new(22.1, TakeFree, [Gate], 150),
        ];
        LiveThrough(steps, Act, Check, kill != Kill.Never, Arrive);

        void Act(Step step)
        {
            ShowAdverts();
            PassTo(FirstDay.AddDays(step.Day));
            step.Act();
            (coins, boosters) = (coins + step.Coins, boosters + step.Boosters);
        }

        void Check(Step step)
        {
            Assert.Equal((step.Day, coins, boosters), (step.Day, Balance.Coins, Balance.Boosters));
            Assert.Equal(step.OnSale, new[] { Magic, Coast, Siesta, Gate }.Where(Game.HasButton));
            Assert.Empty(FailureLog.Current.Failures);
        }

        void Buy(string offer, string price)
        {
            Game.TapButton(offer);
            Game.TapButton(price);
            Game.TapButton("Buy for " + price);
            Game.RunUntil(() => Game.HasButton("Great"), "it is paid");
            if (kill == Kill.OncePaid)
                return;
            Game.TapButton("Great");
            if (offer == Gate)
                Close();
            else
                Game.TapButton("Collect");
            Game.Run(3);
        }
    }

    protected override bool HasEvents => false;

    private static (int Coins, int Boosters) Balance => (Coins, Boosters.Sum(Inventory.GetVisibleCurrencyAmountByType));

    private void Refuse(string offer, string price, string choice)
    {
        Game.TapButton(offer);
        Game.TapButton(price);
        Game.TapButton(choice);
        Game.TapButton("Got it");
        Close();
    }

    private void TakeFree()
    {
        Game.TapButton(Gate);
        Game.TapButton("Free");
        Close();
    }

    private void Close()
    {
        Game.TapButton("ui/button-close");
        Game.Run(1);
    }

    /// <summary>What hasn't been seen yet shows itself: the missions of the day, an offer.</summary>
    private void Arrive()
    {
        Game.Run(1.5);
        while (Game.HasButton("ui/button-close"))
            Close();
        ShowAdverts();
        Game.Run(1);
    }

    /// <summary>As it ships the game has none, and so nothing to be rid of.</summary>
    private static void ShowAdverts()
    {
        ContextsContainer.Get<AdConfigService>().SetAdConfigModels(new AdConfigModel { IsInterEnabled = true }, new());
        SignalBus.Get<NoAdsOfferStateChangedSignal>().Invoke();
    }

    /// <param name="Day">Since the first offer began.</param>
    /// <param name="OnSale">What stands at home afterwards.</param>
    private sealed record Step(double Day, Action Act, string[] OnSale, int Coins = 0, int Boosters = 0);
}
