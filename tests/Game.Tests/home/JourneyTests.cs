using System.Globalization;
using Engine.Rendering;
using Game.Tests.Play;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.Journey;
using Modules.Contexts.Home.Pages;
using Modules.Contexts.Home.Screen;
using Modules.Infrastructure;

namespace Game.Tests.Home;

/// <summary>The road as players drive it: home after each level, or only now and then.</summary>
public sealed class JourneyTests : GameRun
{
    private readonly List<string> _given = [];
    private readonly List<string> _presented = [];
    private readonly int[] _earned = new int[Counted.Length];

    private static JourneyService Journey => ContextsContainer.Get<JourneyService>();

    private static readonly (string Report, CurrencyType Type)[] Counted =
    [
        ("coin", CurrencyType.Coin), ("undo", CurrencyType.Undo), ("shuffle", CurrencyType.Shuffle), ("super_undo", CurrencyType.SuperUndo),
        ("magnet", CurrencyType.Magnet),
    ];

    private static int[] Stock => [.. Counted.Select(each => Inventory.GetVisibleCurrencyAmountByType(each.Type))];

    private static HomeOrthoUIRoot Home => (HomeOrthoUIRoot)ContextsContainer.Get<IUIRoot>();

    /// <summary>From level 5 to 200: home after some wins, straight on after others, twice past two places at once.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Every_gift_is_paid_once_and_every_place_presented_once(bool isKilled)
    {
        const int First = 5, Last = 200;
        Start(First, features: Listen);
        int[] before = Stock;
        int[] pattern = [1, 3, 23, 1, 7, 2, 12];
        List<Step> steps = [];
        for (int level = First; level < Last;)
        {
            int wins = Math.Min(pattern[steps.Count % pattern.Length], Last - level);
            steps.Add(new(wins, GoesHome: steps.Count % 3 != 1 || level + wins == Last));
            level += wins;
        }

        LiveThrough(steps, Act, Check, isKilled, features: Listen);
        Assert.Equal(Enumerable.Range(1, Last / 10).Select(gift => $"{gift * 10}"), _given);
        Assert.Equal(Enumerable.Range(2, 6).Select(poster => $"poster{poster}"), _presented);

        void Act(Step step)
        {
            Play(string.Concat(Enumerable.Repeat("next\nwin\n", step.Wins)));
            if (step.GoesHome)
                Play("home\naccept");
        }

        void Check(Step step)
        {
            if (!step.GoesHome && !isKilled)
                return;
            AssertRoadIsRight();
            Assert.Equal(before.Zip(_earned, (had, got) => had + got), Stock);
        }
    }

    /// <summary>It was paid with "Next level", and still has its way to the counter; after a win also its place on the road.</summary>
    [Theory]
    [InlineData("win", true)]
    [InlineData("lose", false)]
    public void A_gift_that_was_passed_is_seen_and_lands_then(string end, bool isOnRoad)
    {
        const int Gift = 100;
        bool isRoadSeen = false;
        Start(9);
        Play("next\nwin");
        Assert.True(Journey.HasRewards());
        Play($"next\nwin\nnext\n{end}");
        Assert.False(Journey.HasRewards());
        int all = Inventory.GetCurrencyAmountByTypeIncludingPending(CurrencyType.Coin);
        SignalBus.Get<SwipeScreenToIndexImmediatelySignal>().Subscribe(page => isRoadSeen |= page == PageType.Journey);
        Play("home");
        Assert.Equal((isOnRoad, all - Gift), (isRoadSeen, Coins));
        Play("accept");
        Assert.Equal(all, Coins);
    }

    [Fact]
    public void A_place_that_was_not_presented_yet_waits_for_the_next_game()
    {
        Start(30);
        Play("next\nwin\nnext");
        Assert.Equal("poster1", Journey.GetSelectedPosterId());
        Restart(_ =>
        {
            Play("accept");
            Assert.Equal("poster1", Journey.GetSelectedPosterId());
            Play("next\nwin\nhome\naccept\nnext\nwin\nhome\naccept");
            Assert.Equal(["poster2"], _presented);
            Restart(_ =>
            {
                Play("accept");
                Assert.Equal("poster2", Journey.GetSelectedPosterId());
            });
        }, Listen);
    }

    /// <param name="continuesAfter">Seconds; -1: never.</param>
    [Theory]
    [InlineData(0.2, -1)]
    [InlineData(1, -1)]
    [InlineData(0, 3)]
    [InlineData(0.3, 3)]
    public void Home_returns_however_the_presentation_ends(double endsAfter, double continuesAfter)
    {
        Start(30);
        Play("next\nwin\nhome");
        Game.RunUntil(() => ContextsContainer.Get<IPopUpService>().GetPopUp<JourneyUnlockPopup>() is not null, "the new place is presented");
        if (continuesAfter > 0)
        {
            Game.Run(continuesAfter);
            World.Screen.Resize(1200, 700);
            Game.TapButton("Continue");
        }

        Game.Run(endsAfter);
        SignalBus.Get<CloseAllPopUpsSignal>().Invoke();
        Game.Run(1);
        Play("accept");
        Game.TapButton("icons/nav-journey");
        Assert.Equal(continuesAfter > 0 ? "poster2" : "poster1", Journey.GetSelectedPosterId());
    }

    [Fact]
    public void Whoever_chooses_a_place_finds_it_at_home()
    {
        Start(60);
        List<string> chosen = [];
        LocalReports.Current.Written += report =>
        {
            if (report.Name == "journey_poster_selected")
                chosen.Add(string.Join(' ', report.Values.Take(2).Select(value => value.Value)));
        };
        Assert.Equal("poster3", Journey.GetSelectedPosterId());
        Game.TapButton("icons/nav-journey");
        Game.Run(1);
        var rows = Home.Page(PageType.Journey).Object.GetBelow<JourneyController>()!.Rows;
        rows.MoveTo(rows.IndexOf(item => item is PosterViewModel { PosterId: "poster2" }));
        Game.TapButton("Choose");
        Game.Run(1);
        Assert.Equal(["poster3 poster2"], chosen);
        Assert.False(Game.HasButton("Choose"));
        Assert.Equal("harbour", Home.HomeController.Picture.Children.Single().Name);
    }

    [Theory]
    [InlineData("poster5", "12/25/2020 00:00:00", "poster5")]
    [InlineData("poster5", "some time ago", "poster5")]
    [InlineData("a poster of old", "", "poster3")] // home can't be without a picture
    [InlineData("", "", "poster3")]
    public void Home_opens_with_the_saved_place_or_the_last_one_reached(string saved, string since, string expected)
    {
        World.Settings.SetText("SelectedPosterId", saved);
        World.Settings.SetText("timer_selected_poster_id", saved);
        World.Settings.SetText("timer_selected_poster_time", since);
        Start(60);
        Assert.Equal(expected, Journey.GetSelectedPosterId());
        Assert.Single(Home.HomeController.Picture.Children);
    }

    [Fact]
    public void The_road_goes_on_for_ever()
    {
        Start(12);
        var journey = Road(new JourneyConfigModel
        {
            JourneyRewardsConfigs = [.. new[] { 10, 20, 30 }.Select(level => new JourneyRewardsConfig { Level = level })],
            JourneyLoopRewardsConfig = new() { LevelInterval = 5, Rewards = [Group(1), Group(2), Group(3)] },
        });
        int[] first = [.. Enumerable.Range(0, 27).Select(i => 35 + 5 * i)];
        Assert.Equal([10, 20, 30, .. first], Gifts(journey).Select(gift => gift.Level));
        Assert.Equal([1, 2, 3, 1], Gifts(journey).Skip(3).Take(4).Select(gift => gift.Rewards[0].Amount));

        foreach (var (level, isAtGift, last) in new[] { (13, false, 165), (20, true, 165), (116, false, 170) })
        {
            bool? told = null;
            void Hear(bool isAt) => told = isAt;
            SignalBus.Get<JourneyProgressUpdatedSignal>().Subscribe(Hear);
            Player.SetLevel(level);
            journey.OnLevelWin();
            SignalBus.Get<JourneyProgressUpdatedSignal>().Unsubscribe(Hear);
            Assert.Equal((isAtGift, last), (told, Gifts(journey).Last().Level));
            Assert.All(Gifts(journey), gift => Assert.Equal(gift.Level <= level, gift.IsClaimed));
        }

        Assert.Equal(1, Gifts(journey).Last().Rewards[0].Amount); // the 28th of three in turn

        static RewardModel Group(int coins) =>
            new() { CurrencyType = CurrencyType.Chest, Rewards = [new() { CurrencyType = CurrencyType.Coin, Amount = coins }] };
    }

    [Fact]
    public void What_ships_fits_the_road()
    {
        Start(24);
        var config = ContextsContainer.Get<RemoteConfigs>().FirebaseRemoteConfigs.JourneyConfigModel;
        var road = Journey.GetJourneyViewModel().JourneyViewModels;
        Assert.Equal(road.Select(item => item.Level).Distinct(), road.Select(item => item.Level)); // one thing a level
        Assert.All(Gifts(Journey), gift => Assert.InRange(gift.Rewards.Count, 1, 4));
        Assert.True(Gifts(Journey).First().Level >= 5, "Before, nothing is paid.");
        Assert.Equal(1, config.JourneyPosterConfigs.Min(poster => poster.Level)); // the road begins there
        Assert.Equal(config.JourneyPosterConfigs.Select(poster => poster.PosterId), JourneyPosters.All.Keys);
    }

    private static IEnumerable<RewardViewModel> Gifts(JourneyService journey) =>
        journey.GetJourneyViewModel().JourneyViewModels.OfType<RewardViewModel>().Reverse();

    private static JourneyService Road(JourneyConfigModel config)
    {
        var remote = new RemoteConfigs { FirebaseRemoteConfigs = new FirebaseRemoteConfigs { JourneyConfigModel = config } };
        return new JourneyService(remote, Player, ContextsContainer.Get<AssetManager>());
    }

    /// <summary>From the first moment of each game on.</summary>
    private void Listen(GameFeatures game)
    {
        LocalReports.Current.Written += report =>
        {
            if (report.Name == "journey_reward_given")
                _given.Add(Value("current_level"));
            for (int i = 0; i < Counted.Length && report.Name == "earned"; i++)
                _earned[i] += int.Parse(Value(Counted[i].Report), CultureInfo.InvariantCulture);

            string Value(string name) => report.Values.First(value => value.Key == name).Value.ToString()!;
        };
        SignalBus.Get<PosterSelectedSignal>().Subscribe(poster => _presented.Add(poster.PosterId));
    }

    /// <summary>The player's car has passed exactly what was reached, and what is in sight of it looks so.</summary>
    private void AssertRoadIsRight()
    {
        Game.TapButton("icons/nav-journey");
        Game.Run(1);
        var road = Home.Page(PageType.Journey).Object.GetBelow<JourneyController>()!;
        float car = road.ProgressBar.Car.Transform.LocalPosition.Y + road.Rows.ScrollBar.TotalDisplacement.Y;
        var items = Journey.GetJourneyViewModel().JourneyViewModels;
        Assert.Equal($"Level {Player.GetLevel()}", road.Indicator.LevelValueText.Text);
        for (int i = 0; i < items.Count; i++)
        {
            bool isReached = items[i].Level <= Player.GetLevel();
            Assert.Equal((items[i].Level, isReached), (items[i].Level, road.Rows.PlaceOf(i).Y < car));
            if (road.Rows.ElementAt(i) is { } row and not JourneyCloudElementView)
                Assert.Equal((items[i].Level, isReached), (items[i].Level, !row.Object.GetAllBelow<SpriteRenderer>().Exists(IsOfLockedRow)));
        }

        Game.TapButton("icons/nav-home");
        Game.Run(1);
    }

    private static bool IsOfLockedRow(SpriteRenderer picture) =>
        picture.Sprite?.Name == "icons/padlock/body" || picture.Sprite?.Name == "ui/row" && picture.Object.GetAbove<JourneyRewardElementView>() is not null;

    private sealed record Step(int Wins, bool GoesHome);
}
