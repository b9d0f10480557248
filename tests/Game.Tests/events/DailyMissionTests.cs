using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Features;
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

    public DailyMissionTests() => LocalReports.Current.Written += report =>
    {
        if (report.Name.StartsWith("daily_mission_", StringComparison.Ordinal))
            _reports.Add(string.Join(' ', report.Values.Where(value => TellingValues.Contains(value.Key)).Select(value => value.Value).Prepend(report.Name["daily_mission_".Length..])));
    };

    protected override bool HasMissions => true;

    private static DailyMissionService Missions => ContextsContainer.Get<DailyMissionService>();

    private static DailyMissionStateType State => ContextsContainer.Get<DailyMissionStateService>().GetState();

    private static string Progress => string.Join(' ', Missions.GetInProgressViewModels().Select(step => $"{step.CurrentProgress}/{step.NeededWinCount}"));

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Days_are_won_missed_and_made_up_for(bool isKilled)
    {
        Start(12);
        int coins = Coins;
        Step[] steps =
        [
            new(0, Visit, 0, "0/1 0/3 0/5 0/3"),
            new(0, () => Win(3), 0, "3/1 3/3 3/5 0/3"),
            new(0, () => Claim(1), 20, "3/1 3/3 3/5 1/3"),
            new(0, () => Win(2), 0, "5/1 5/3 5/5 1/3"),
            new(0, () => Claim(2), 100, "5/1 5/3 5/5 0/7"),
            new(0, () => Win(6), 0, "5/1 5/3 5/5 6/7"),
            new(0, Lose, 0, "5/1 5/3 5/5 0/7"),
            new(0, () => Win(7), 0, "5/1 5/3 5/5 7/7"),
            new(0, Lose, 0, "5/1 5/3 5/5 7/7"),
            new(0, () => Claim(1), 500, "5/1 5/3 5/5 7/7"),
            new(1, Visit, 0, "0/1 0/3 0/5 0/3"),
            new(1, () => Win(3), 0, "3/1 3/3 3/5 0/3"),
            new(4, () => Claim(2), 60, "0/1 0/3 0/5 0/3"), // some days later
            new(4, Visit, 0, "0/1 0/3 0/5 0/3"),
            new(4, () => Win(1), 0, "1/1 1/3 1/5 0/3"),
            new(9, () => { }, 0, "0/1 0/3 0/5 0/3"),
        ];
        LiveThrough(steps, Act, Check, isKilled, Leave);

        void Act(Step step)
        {
            var time = new DateTime(2026, 1, 1, 13, 0, 0, DateTimeKind.Utc).AddDays(step.Day);
            if (time > Clock.UtcNow)
                PassTo(time);
            step.Act();
            coins += step.Coins;
            if (!isKilled)
                Leave();
        }

        void Check(Step step)
        {
            Assert.Equal((step.Day, coins, step.Progress), (step.Day, Coins, Progress));
            Assert.Empty(FailureLog.Current.Failures);
        }
    }

    /// <summary>Today's missions are yesterday's by now: they are not claimed twice.</summary>
    [Fact]
    public void Midnight_under_the_open_pop_up_leaves_a_last_chance()
    {
        Start(12);
        int coins = Coins;
        Visit();
        Leave();
        Win(1);
        Game.TapButton(Door);
        Game.Run(1);
        PassTo(new DateTime(2026, 1, 2, 0, 0, 2, DateTimeKind.Utc));
        Game.TapButton("Claim");
        Game.Run(3);
        Assert.Equal((coins, "0/1 0/3 0/5 0/3"), (Coins, Progress));

        Claim(1);
        Leave();
        Assert.Equal(coins + 20, Coins);
        Visit();
        Leave();
        Assert.Equal(coins + 20, Coins);
        Assert.Equal(
            """
            started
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
            """.ReplaceLineEndings("\n"), string.Join('\n', _reports));
    }

    /// <summary>The day ends all the same, and what is left of it is offered once.</summary>
    [Fact]
    public void Without_a_network_a_day_ends_at_midnight()
    {
        Start(12);
        int coins = Coins;
        Visit();
        Leave();
        BuiltInBackend.Current.Suffer(BackendTrouble.Offline);
        Win(1);
        PassTo(new DateTime(2026, 1, 2, 9, 0, 0, DateTimeKind.Utc));
        Assert.Equal(DailyMissionStateType.LocalTimeIsUp, State);
        Claim(1);
        Leave();
        Assert.Equal(coins + 20, Coins);

        BuiltInBackend.Current.Suffer(null);
        Missions.TryFetchCurrentEvent();
        Game.Run(1);
        Assert.Equal((DailyMissionStateType.InProgress, false), (State, Missions.DoesPreviousStatesHaveClaimable()));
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
            else if (Game.HasButton("Collect"))
                Game.TapButton("Collect");
        }

        SignalBus.Get<CloseAllPopUpsSignal>().Invoke();
        Game.Run(4);
        Assert.Equal((coins + 620, DailyMissionStateType.AllStepsClaimed), (Coins, State));
        Assert.Empty(InputBlock.Open);
    }

    private static void Win(int levels)
    {
        for (int i = 0; i < levels; i++)
            ContextsContainer.Get<GameFeatures>().LevelWon.Tell(new WonLevel(12, default, new()), Places.LevelWon.DailyMissions, Places.LevelWon.DailyMissions + 1);
    }

    private static void Lose() => ContextsContainer.Get<GameFeatures>().LevelLost.Tell(
        new LostLevel(12, default, new(), IsGivenUp: true), Places.LevelLost.DailyMissions, Places.LevelLost.DailyMissions + 1);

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
            Game.TapButton("Claim");
    }

    private void Leave()
    {
        Game.Run(3);
        if (Game.HasButton("Anywhere"))
        {
            Game.TapButton("Anywhere");
            Game.TapButton("Collect");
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
