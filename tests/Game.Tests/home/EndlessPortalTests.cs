using Engine.Content;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Purchases;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.EndlessPortal;
using Modules.Infrastructure;

namespace Game.Tests.Home;

public sealed class EndlessPortalTests : GameRun
{
    private static readonly EventWindow Run = EventCalendar.LuckyGate.Next(new DateTime(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc));

    private static EndlessPortalService Portal => ContextsContainer.Get<EndlessPortalService>();

    private static EndlessPortalStateType State => ContextsContainer.Get<EndlessPortalStateService>().GetState();

    [Fact]
    public void Steps_are_taken_one_after_another_free_and_sold()
    {
        BeAt(Run.Start.AddHours(1));
        int coins = Coins;
        Game.TapButton("offers/gate/gate");
        Game.TapButton("Free");
        Game.RunUntil(() => Portal.GetCurrentStepIndex() == 1 && Game.HasButton("ui/button-close"), "the road has moved");
        Assert.Equal(coins + 150, Coins);
        Game.TapButton("$1.99");
        Game.TapButton("Cancel");
        Game.TapButton("Got it");
        Assert.Equal(1, Portal.GetCurrentStepIndex());
        Game.TapButton("$1.99");
        Game.TapButton("Buy for $1.99");
        Game.TapButton("Great");
        Game.RunUntil(() => Portal.GetCurrentStepIndex() == 2 && Game.HasButton("ui/button-close"), "the road has moved");
        Assert.Equal(coins + 2150, Coins);
    }

    [Fact]
    public void The_coins_on_its_button_dive_one_by_one_and_the_word_hops_when_they_come_back()
    {
        BeAt(Run.Start.AddHours(1));
        var button = InterfacePlane.Screen!.GetBelow<EndlessPortalLobbyButton>()!.Object;
        var (coins, word) = (button.Find("Coins")!.Children, button.GetAllBelow<Label>().First(label => label.Text == "Free").Transform);
        var rest = coins.Select(coin => coin.Transform.Position).ToList();
        var wordRest = word.Position;
        for (int round = 0; round < 2; round++)
        {
            Game.RunUntil(() => coins.Count(coin => coin.Transform.LocalScale.X == 0) == 1, "one has dived");
            Game.RunUntil(() => coins.All(coin => coin.Transform.LocalScale.X == 0), "all are inside");
            Game.RunUntil(() => word.Position != wordRest, "the word hops");
            Assert.All(coins, coin => Assert.True(coin.Transform.LocalScale.X > 0));
            Game.Run(2);
            Assert.Equal(rest, coins.Select(coin => coin.Transform.Position));
        }
    }

    /// <summary>Large, with its amount, and over the cards that follow; a chest is seen open before.</summary>
    [Theory]
    [InlineData(CurrencyType.Coin)]
    [InlineData(CurrencyType.Chest)]
    public void What_was_won_is_seen(CurrencyType first)
    {
        BeAt(Run.Start.AddHours(1));
        while (Portal.GetStep() is not { IAPConfigModel: null, RewardModels: [var reward] } || reward.CurrencyType != first)
            Portal.ClaimStepRewards();
        var (step, won) = (Portal.GetCurrentStepIndex(), Portal.GetStep().RewardModels[0]);
        Game.TapButton("offers/gate/gate");
        Game.TapButton("Free");
        var popUp = ContextsContainer.Get<IPopUpService>().GetPopUp<EndlessPortalPopup>()!.Object;
        Game.RunUntil(() => popUp.Find("Revealed") is not null, "it comes out");
        Host.Run(0.4);
        var revealed = popUp.Find("Won")!.Children.Where(child => child.Name == "Revealed").ToList();
        Assert.Equal((won.Rewards ?? [won]).Select(CurrencyPictures.AmountOf), revealed.Select(icon => icon.GetBelow<Label>()!.Text));
        Assert.All(revealed, icon => Assert.True(icon.Transform.LocalScale.X > 1.5f));
        Assert.Equal("Won", popUp.Find("Cards")!.Parent!.Children[^1].Name);
        if (won.CurrencyType == CurrencyType.Chest)
            Assert.Contains(popUp.GetAllBelow<ChestView>(), chest => chest.Picture.Sprite == Art.Get(ChestSpriteConfig.Default.GetOpenSprite(won.ChestType)));
        Game.RunUntil(() => Portal.GetCurrentStepIndex() == step + 1 && Game.HasButton("ui/button-close"), "the road has moved");
    }

    /// <summary>The next run begins at the first step, also when there was none for a while; behind the last step comes the first.</summary>
    [Fact]
    public void Each_run_begins_anew()
    {
        BeAt(Run.Start.AddHours(1));
        for (int step = 0; step < 7; step++)
            Portal.ClaimStepRewards();
        Assert.Same(Portal.GetSteps()[1], Portal.GetStep());
        BeAt(Run.End.AddHours(1));
        Assert.Equal((EndlessPortalStateType.NoCache, 7), (State, Portal.GetCurrentStepIndex()));
        BeAt(EventCalendar.LuckyGate.Next(Run.Start).Start.AddHours(1));
        Assert.Equal((EndlessPortalStateType.WaitingIntroduce, 0), (State, Portal.GetCurrentStepIndex()));
    }

    /// <summary>What was paid for is given, and only its own step counts as taken.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 2)]
    public void A_late_delivery_pays_what_was_bought(int step, int then)
    {
        BeAt(Run.Start.AddHours(1));
        for (int i = 0; i < step; i++)
            Portal.ClaimStepRewards();
        int coins = Coins;
        new ApplyPurchaseSuccessCommand { Purchase = new("late", "gate_small"), IsWithoutRequest = true }.ExecuteAsync();
        Assert.Equal((coins + 2000, then), (Coins, Portal.GetCurrentStepIndex()));
    }

    /// <summary>Whoever counts the reports sees runs that somebody could play, and amounts only where something was given.</summary>
    [Theory]
    [InlineData(false, "endless_coast_started")]
    [InlineData(true, "")]
    public void A_run_that_is_over_is_not_reported_as_begun(bool isFinished, string reported)
    {
        List<LocalReport> reports = [];
        LocalReports.Current.Written += report =>
        {
            if (report.Name.StartsWith("endless_coast_", StringComparison.Ordinal))
                reports.Add(report);
        };
        var backend = BuiltInBackend.Current;
        backend.Suffer(BackendTrouble.Says(BackendAnswer.Of(new
        {
            event_id = "gate-x", event_start_time = Run.StartTime, event_end_time = Run.FinishTime, is_finished = isFinished, steps = new[] { new { } },
        }).Body), backend.Addresses.EndlessPortalGetUrl);
        backend.Suffer(BackendTrouble.Answers(500), backend.Addresses.EndlessPortalClaimUrl); // or the next run would follow
        BeAt(Run.Start.AddHours(1));
        Assert.Equal("gate-x", Portal.Run?.EventId);
        Assert.Equal(reported, string.Join(' ', reports.Select(report => report.Name)));

        Portal.ClaimStepRewards();
        Assert.Equal("endless_coast_claim", reports[^1].Name);
        Assert.DoesNotContain(reports[^1].Values, value => value.Key is "coin" or "life");
    }

    private void BeAt(DateTime time)
    {
        if (ContextsContainer.HomeContext is null)
            Start(30);
        PassTo(time);
    }
}
