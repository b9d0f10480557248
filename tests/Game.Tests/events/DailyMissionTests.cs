using Engine.Rendering;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.BetweenLevels;
using Modules.Contexts.Home.DailyMission;
using Modules.Infrastructure;

namespace Game.Tests.Events;

/// <summary>The missions of some days, as a player meets them at home.</summary>
public sealed class DailyMissionTests : GameRun
{
    private const string Door = "icons/chest", CloseButton = "ui/button-close";

    private static readonly string[] TellingValues =
        ["step_rank", "reason", "last_chance_type", "complete_reason", "claimable_step_count", "completed_step_count", "bonus_step_progress"];

    private readonly List<string> _reports = [];
    private bool _isOffline;

    protected override bool HasMissions => true;

    private static DailyMissionService Missions => ContextsContainer.Get<DailyMissionService>();

    private static DailyMissionStateType State => ContextsContainer.Get<DailyMissionStateService>().GetState();

    private static string Progress => string.Join(' ', Missions.GetInProgressViewModels().Select(step => $"{step.CurrentProgress}/{step.NeededWinCount}"));

    [Fact]
    public void Quick_claims_never_set_the_bar_of_the_chest_back()
    {
        Start(12);
        Arrive();
        Win(5);
        Claim(1);
        var bar = ContextsContainer.Get<IPopUpService>().GetPopUp<DailyMissionsPopUp>()!.Object.GetBelow<BonusTaskView>()!.Object.GetBelow<ProgressBar>()!;
        List<float> seen = [];
        for (int frame = 1; frame <= 100; frame++)
        {
            if (frame is 20 or 40)
                Game.TapButton("Claim");
            Host.Run(1 / 60f);
            seen.Add(bar.Value);
        }

        Assert.Equal(seen.Order(), seen);
        Assert.Equal(1, seen[^1]);
    }

    /// <summary>Fourteen days: claims, a row of wins that breaks, a chest, days that are missed, midnights at home, and one without a network.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_fortnight_pays_and_reports_exactly(bool isKilled)
    {
        Start(12, features: Listen);
        int coins = Coins;
        Step[] steps =
        [
            new(0, () => { }, 0, "0/1 0/3 0/5 0/3"),
            new(0, () => Win(3), 0, "3/1 3/3 3/5 0/3"),
            new(0, () => Claim(1), 20, "3/1 3/3 3/5 1/3"),
            new(0, () => Win(2), 0, "5/1 5/3 5/5 1/3"),
            new(0, () => Claim(2), 100, "5/1 5/3 5/5 0/7"),
            new(0, () => Win(6), 0, "5/1 5/3 5/5 6/7"),
            new(0, Lose, 0, "5/1 5/3 5/5 0/7"),
            new(0, () => Win(7), 0, "5/1 5/3 5/5 7/7"),
            new(0, Lose, 0, "5/1 5/3 5/5 7/7"),
            new(0, () => Claim(1), 100, "5/1 5/3 5/5 7/7"),
            new(1, () => { }, 0, "0/1 0/3 0/5 0/3"),
            new(1, () => Win(3), 0, "3/1 3/3 3/5 0/3"),
            new(4, () => Claim(2), 60, "0/1 0/3 0/5 0/3"),
            new(4, () => Win(1), 0, "1/1 1/3 1/5 0/3"),
            new(4, ClaimAtMidnight, 20, "0/1 0/3 0/5 0/3"),
            new(5, () => Win(5), 0, "5/1 5/3 5/5 0/3"),
            new(5, () => Claim(3), 120, "5/1 5/3 5/5 0/7"),
            new(5, () => Win(7), 0, "5/1 5/3 5/5 7/7"),
            new(6, () => Claim(1), 100, "0/1 0/3 0/5 0/3"),
            new(6, () => SetOffline(true), 0, "0/1 0/3 0/5 0/3"),
            new(6, () => Win(1), 0, "1/1 1/3 1/5 0/3"),
            new(7, () => Claim(1), 20, "1/1 1/3 1/5 0/3"),
            new(7, () => SetOffline(false), 0, "0/1 0/3 0/5 0/3"),
            new(7, () => Win(1), 0, "1/1 1/3 1/5 0/3"),
            new(8, ClaimLastChanceAtMidnight, 20, "0/1 0/3 0/5 0/3"),
            new(9, () => Win(1), 0, "1/1 1/3 1/5 0/3"),
            new(11, () => { }, 0, "0/1 0/3 0/5 0/3"), // a last chance that is not taken
            new(11, () => { }, 0, "0/1 0/3 0/5 0/3"),
            new(13, () => Win(1), 0, "0/1 0/3 0/5 0/3"), // today's missions were not seen yet
        ];
        LiveThrough(steps, Act, Check, isKilled, Arrive, Listen);
        Assert.Equal(
            """
            started
            popup_impression forced 0 0 0
            step_claimable 0 1 0
            step_claimable 1 2 0
            popup_impression lobby_icon 2 0 0
            step_completed 0 2 0 0 regular
            step_claimable 2 2 1
            popup_impression forced 2 1 1
            popup_impression lobby_icon 2 1 1
            step_completed 1 2 1 1 regular
            step_completed 2 1 2 2 regular
            bonus_unlocked
            bonus_streak_broken 6
            bonus_claimable
            popup_impression forced 1 3 7
            popup_impression lobby_icon 1 3 7
            bonus_completed regular
            finished 0 4 7
            started
            popup_impression forced 0 0 0
            step_claimable 0 1 0
            step_claimable 1 2 0
            finished 2 0 0
            started
            popup_impression forced 2 0 0
            last_chance_impression regular 2 0 0
            step_completed 0 2 0 0 last_chance
            last_chance_reward_claim regular 2 0 0
            step_completed 1 1 1 0 last_chance
            last_chance_reward_claim regular 1 1 0
            popup_impression forced 0 0 0
            step_claimable 0 1 0
            popup_impression lobby_icon 1 0 0
            finished 1 0 0
            started
            popup_impression forced 1 0 0
            last_chance_impression regular 1 0 0
            step_completed 0 1 0 0 last_chance
            last_chance_reward_claim regular 1 0 0
            popup_impression forced 0 0 0
            step_claimable 0 1 0
            step_claimable 1 2 0
            step_claimable 2 3 0
            popup_impression forced 3 0 0
            popup_impression lobby_icon 3 0 0
            step_completed 0 3 0 0 regular
            step_completed 1 2 1 1 regular
            step_completed 2 1 2 2 regular
            bonus_unlocked
            bonus_claimable
            popup_impression forced 1 3 7
            finished 1 3 7
            started
            popup_impression forced 1 3 7
            last_chance_impression bonus 1 3 7
            bonus_completed last_chance
            last_chance_reward_claim bonus 1 3 7
            popup_impression forced 0 0 0
            step_claimable 0 1 0
            popup_impression forced 1 0 0
            last_chance_impression regular 1 0 0
            step_completed 0 1 0 0 last_chance
            last_chance_reward_claim regular 1 0 0
            finished 1 0 0
            started
            popup_impression forced 0 0 0
            step_claimable 0 1 0
            finished 1 0 0
            started
            popup_impression forced 1 0 0
            last_chance_impression regular 1 0 0
            finished 0 0 0
            started
            step_completed 0 1 0 0 last_chance
            last_chance_reward_claim regular 1 0 0
            popup_impression forced 0 0 0
            step_claimable 0 1 0
            finished 1 0 0
            started
            popup_impression forced 1 0 0
            last_chance_impression regular 1 0 0
            popup_impression forced 0 0 0
            finished 0 0 0
            started
            popup_impression forced 0 0 0
            """.ReplaceLineEndings("\n"), string.Join('\n', _reports));

        void Act(Step step)
        {
            var time = new DateTime(2026, 1, 1, 13, 0, 0, DateTimeKind.Utc).AddDays(step.Day);
            if (time > Clock.UtcNow)
                PassTo(time);
            step.Act();
            coins += step.Coins;
            if (!isKilled)
                Arrive();
        }

        void Check(Step step)
        {
            Assert.Equal((step.Day, coins, step.Progress), (step.Day, Coins, Progress));
            Assert.Empty(FailureLog.Current.Failures);
        }
    }

    /// <summary>Home stays open over midnight. Nobody has to leave it for the new missions, and wins count as soon as they were seen.</summary>
    [Theory]
    [InlineData(0, "This is how yesterday ended.")]
    [InlineData(1, "You forgot something yesterday.")]
    public void The_button_shows_how_yesterday_ended_and_then_what_is_new(int wins, string told)
    {
        Start(12, features: Listen);
        Arrive();
        Win(wins);
        PassTo(new DateTime(2026, 1, 2, 0, 0, 2, DateTimeKind.Utc));
        Game.TapButton(Door);
        Game.Run(1);
        Assert.Contains(ContextsContainer.Get<IPopUpService>().GetPopUp<DailyMissionsPopUp>()!.Object.GetAllBelow<TextRenderer>(), text => text.Text == told);
        Leave();

        Game.TapButton(Door);
        Leave();
        Assert.Equal("popup_impression lobby_icon 0 0 0", _reports[^1]);
        Win(1);
        Assert.Equal(("1/1 1/3 1/5 0/3", true), (Progress, Game.HasButton(Door)));
        Assert.All(BuiltInBackend.Current.Asked(BuiltInBackend.Current.Addresses.GetDailyMissionUrl), asked =>
            Assert.Equal("""{"event_type":4}""", asked.Body));
    }

    [Fact]
    public void A_new_day_that_began_without_a_network_comes_to_whoever_stays_at_home()
    {
        Start(12);
        Arrive();
        SetOffline(true);
        PassTo(new DateTime(2026, 1, 2, 0, 0, 2, DateTimeKind.Utc));
        Game.TapButton(Door);
        Leave();
        Assert.False(Game.HasButton(Door));

        BuiltInBackend.Current.Suffer(null, BuiltInBackend.Current.Addresses.GetDailyMissionUrl);
        Game.Run(125);
        Assert.True(Game.HasButton(Door));
    }

    /// <summary>Whenever the backend was last asked: at home their lock is gone.</summary>
    [Theory]
    [InlineData(false, 8)]
    [InlineData(true, 9)]
    public void They_begin_with_the_win_that_leads_to_them_or_with_the_next(bool isQuestionLost, int level)
    {
        Start(6);
        Game.Run(125);
        Play("accept\nnext\nwin");
        if (isQuestionLost)
        {
            SetOffline(true);
            Play("next\nwin");
            BuiltInBackend.Current.Suffer(null, BuiltInBackend.Current.Addresses.GetDailyMissionUrl);
        }

        Play("next\nwin\nhome");
        Game.Run(1);
        Assert.Equal((level, DailyMissionStateType.InProgress), (Player.GetLevel(), State));
    }

    /// <summary>At any moment between the tap and the last coin.</summary>
    [Theory]
    [InlineData(0.05)]
    [InlineData(0.4)]
    [InlineData(2)]
    [InlineData(3.2)]
    [InlineData(5.2)]
    public void A_chest_that_is_cut_short_is_paid_all_the_same(double after)
    {
        Start(12);
        int coins = Coins;
        Visit();
        Leave();
        Win(5);
        Claim(3);
        Leave();
        Win(7);
        Claim(1);
        for (double end = World.Time.Now + after; World.Time.Now < end;)
        {
            Game.Run(0.05);
            if (Game.HasButton("Anywhere"))
                Game.TapButton("Anywhere");
        }

        SignalBus.Get<CloseAllPopUpsSignal>().Invoke();
        Game.Run(4);
        Assert.Equal((coins + 220, DailyMissionStateType.AllStepsClaimed), (Coins, State));
        Assert.Empty(InputBlock.Open);
    }

    private static void Win(int levels)
    {
        for (int i = 0; i < levels; i++)
            ContextsContainer.Get<GameFeatures>().LevelWon.Tell(new WonLevel(12, default, new()), Places.LevelWon.DailyMissions,
                Places.LevelWon.DailyMissions + 1);
    }

    private static void Lose() => ContextsContainer.Get<GameFeatures>().LevelLost.Tell(
        new LostLevel(12, default, new(), IsGivenUp: true), Places.LevelLost.DailyMissions, Places.LevelLost.DailyMissions + 1);

    /// <summary>From the first moment of each game on.</summary>
    private void Listen(GameFeatures game)
    {
        SetOffline(_isOffline);
        LocalReports.Current.Written += report =>
        {
            if (report.Name.StartsWith("daily_mission_", StringComparison.Ordinal))
                _reports.Add(string.Join(' ', report.Values.Where(value => TellingValues.Contains(value.Key)).Select(value => value.Value)
                    .Prepend(report.Name["daily_mission_".Length..])));
        };
    }

    private void SetOffline(bool isOffline)
    {
        _isOffline = isOffline;
        BuiltInBackend.Current.Suffer(isOffline ? BackendTrouble.Offline : null, BuiltInBackend.Current.Addresses.GetDailyMissionUrl);
        if (!isOffline && World.Time.Now > 5)
            Missions.TryFetchCurrentEvent();
    }

    /// <summary>Today's missions are yesterday's by now: they are not claimed twice, but offered at once as a last chance.</summary>
    private void ClaimAtMidnight()
    {
        Game.TapButton(Door);
        Game.Run(1);
        PassTo(Clock.UtcNow.Date.AddDays(1).AddSeconds(2));
        Game.TapButton("Claim");
        Game.Run(3);
        Assert.Equal(("0/1 0/3 0/5 0/3", true), (Progress, Game.HasButton("Claim")));
        Claim(1);
    }

    /// <summary>It belongs to a day that was over before, so another midnight takes nothing away.</summary>
    private void ClaimLastChanceAtMidnight()
    {
        Visit();
        PassTo(Clock.UtcNow.Date.AddDays(1).AddSeconds(2));
        Game.TapButton("Claim");
    }

    /// <summary>Comes home, and closes what shows itself.</summary>
    private void Arrive()
    {
        Leave();
        Visit();
        Leave();
    }

    /// <summary>Comes home. What is new shows itself.</summary>
    private void Visit()
    {
        if (!Game.HasButton(CloseButton))
            CommandExecutor.QueueCommand(new HomeWelcomingSequenceCommand());
        Game.Run(2);
    }

    /// <summary>As quickly as a finger can.</summary>
    private void Claim(int count)
    {
        Visit();
        if (!Game.HasButton(CloseButton))
            Game.TapButton(Door);
        for (int i = 0; i < count; i++)
        {
            Game.TapButton("Claim");
            Assert.False(ContextsContainer.Get<RewardService>().IsAnythingLeft()); // or the next claim would carry it
        }
    }

    private void Leave()
    {
        Game.Run(3);
        if (Game.HasButton("Anywhere"))
        {
            Game.TapButton("Anywhere");
            Game.TapButton("Anywhere");
            Game.Run(4);
        }

        while (Game.HasButton(CloseButton))
        {
            Game.TapButton(CloseButton);
            Game.Run(2);
        }
    }

    private sealed record Step(int Day, Action Act, int Coins, string Progress);
}
