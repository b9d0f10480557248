using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Contexts.Home.Pages;
using Modules.Contexts.Home.Screen;
using Modules.Contexts.Home.WeeklyTournament;
using Modules.Infrastructure;

namespace Game.Tests.Events;

public sealed class WeeklyCupTests : GameRun
{
    private const int First = 3000, AlwaysFirst = 120;

    protected override string OnlyEvent => "events/cup";

    private static WeeklyTournamentService Cup => ContextsContainer.Get<WeeklyTournamentService>();

    private static WeeklyTournamentDataService Data => ContextsContainer.Get<WeeklyTournamentDataService>();

    private static WeeklyTournamentStateType State => ContextsContainer.Get<WeeklyTournamentStateService>().GetState();

    private static bool HasBadge => ((HomeOrthoUIRoot)ContextsContainer.Get<IUIRoot>()).Tab(PageType.Leaderboard).Corner.Children[0].IsActive;

    /// <summary>Three weeks: one without a prize, one that is won, and one whose end nobody sees and whose claim fails at first.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Weeks_are_played_end_and_are_claimed(bool isKilled)
    {
        Start(20);
        Play("accept");
        var begin = Clock.UtcNow;
        Step[] steps =
        [
            new(0.1, () => Win(3), 3),
            new(1, () => Offline(() => Win(2)), 5),
            new(2, () => Win(1), 6),
            new(7.1, () => Claim("Go on", 0), 0),
            new(7.2, () => Win(AlwaysFirst), AlwaysFirst),
            new(14.3, () => Claim("Claim", First), 0, 1),
            new(14.4, () => Win(1), 1, 1),
            new(21, () => Offline(() => Win(AlwaysFirst - 1)), AlwaysFirst, 1), // the backend hears of it after the end
            new(30, ClaimAtSecondTry, 0, 2),
            new(30.2, () => Win(1), 1, 2),
        ];
        LiveThrough(steps, Act, Check, isKilled);

        void Act(Step step)
        {
            PassTo(begin.AddDays(step.Day));
            step.Act();
            Cup.TryFetchCurrentEvent();
            Game.Run(1);
        }

        void Check(Step step)
        {
            Assert.Equal((step.Day, step.Points, step.Won), (step.Day, Data.GetCurrentScore(), Cup.GetWinCount()));
            Assert.Equal(RankWith(step.Points), Cup.GetRank());
            Assert.Empty(FailureLog.Current.Failures);
        }
    }

    /// <summary>The backend may answer a claim with the closed tournament, too.</summary>
    [Fact]
    public void After_a_claim_the_next_win_counts_whatever_the_answer_was()
    {
        Start(20);
        Game.Run(2);
        var over = Data.GetCachedLeaderboard()!;
        Clock.Advance(TimeSpan.FromDays(8));
        Game.Run(3);
        var backend = BuiltInBackend.Current;
        backend.Post(backend.Addresses.ClaimWeeklyLeaderboardUrl, call =>
        {
            EventCalendar.WeeklyCup.ClaimOwn(call.Player, call.Now);
            return BackendAnswer.Of(new
            {
                tournamentID = over.TournamentId, Players = Array.Empty<object>(), startTime = over.StartTime, finishTime = over.FinishTime, isClaimed = true,
                isFinished = true,
            });
        });
        Host.Await(Cup.ClaimRewardRequestAndGetNewWeeklyTournament(), 10);
        Assert.Equal(WeeklyTournamentStateType.InProgress, State);
        Win(1);
        Assert.Equal(1, Data.GetCurrentScore());
    }

    [Fact]
    public void A_new_rank_has_a_badge_until_the_player_looks()
    {
        Start(20);
        Play("accept");
        Assert.True(HasBadge);
        SignalBus.Get<SwipeScreenToIndexImmediatelySignal>().Invoke(PageType.Leaderboard);
        Game.Run(0.1);
        SignalBus.Get<SwipeScreenToIndexImmediatelySignal>().Invoke(PageType.Home);
        Game.TapButton("icons/nav-leaderboard");
        Game.Run(1);
        Assert.False(HasBadge);
        Win(1);
        Game.Run(1);
        Assert.False(HasBadge);
    }

    [Fact]
    public void It_shows_itself_when_it_is_new_and_when_it_is_over()
    {
        Start(20);
        Game.Run(1);
        Data.OverwriteModelFromSync("{}"); // as on a new device
        Cup.TryFetchCurrentEvent();
        Game.Run(1);
        Restart(game =>
        {
            game.TapButton("Got it");
            game.TapButton("icons/nav-home");
            game.RunUntil(() => game.HasButton("Level 20"), "home is open");
            Clock.Advance(TimeSpan.FromDays(8));
            game.Run(3);
            Restart(next =>
            {
                next.TapButton("Go on");
                next.RunUntil(() => State == WeeklyTournamentStateType.InProgress, "the next one runs");
                Assert.False(next.HasButton("Got it"));
            });
        });
    }

    /// <summary>The prize and the won tournament are saved together or not at all, and neither comes twice.</summary>
    [Theory]
    [InlineData("on")]
    [InlineData("late")]
    [InlineData("empty")]
    [InlineData("500")]
    public void A_won_cup_counts_and_pays_once_whenever_the_game_is_killed(string answer)
    {
        Start(20);
        Game.Run(1);
        Win(AlwaysFirst);
        Clock.Advance(TimeSpan.FromDays(8));
        Game.Run(3);
        int coins = Coins;
        BuiltInBackend.Current.Suffer(BackendTrouble.Parse(answer), BuiltInBackend.Current.Addresses.ClaimWeeklyLeaderboardUrl);
        var claim = Cup.ClaimRewardRequestAndGetNewWeeklyTournament();
        for (int frame = 0; frame < 8; frame++)
            Restart(game =>
            {
                game.Run(3);
                if (State == WeeklyTournamentStateType.Result)
                    game.Host.Await(Cup.ClaimRewardRequestAndGetNewWeeklyTournament(), 10);
                game.Run(1);
                ContextsContainer.Get<RewardService>().ApplyAllPending();
                Assert.Equal((frame, coins + First, 1, WeeklyTournamentStateType.InProgress), (frame, Coins, Cup.GetWinCount(), State));
            });
        Host.Await(claim, 20);
    }

    private static int RankWith(int points)
    {
        var run = new EventWindow(Cup.Run!.EventId, DateTimeOffset.FromUnixTimeSeconds(Cup.Run.StartTime).UtcDateTime, Cup.GetEndDate());
        return 1 + Cast.Of(run, 49).Count(other => Cast.ScoreOf(other, run, Modules.Infrastructure.TimeProvider.UtcNow, 120) >= points);
    }

    /// <summary>As a level tells it. The player stays at his, or other features would join in.</summary>
    private void Win(int levels)
    {
        for (int i = 0; i < levels; i++)
        {
            ContextsContainer.Get<GameFeatures>().LevelWon.Tell(
                new WonLevel(Player.GetLevel(), default, new LevelAndLevelConfigModel()), first: Places.LevelWon.LevelIsRaised);
            Game.Host.Step();
        }

        Game.Run(1);
    }

    private static void Offline(Action act)
    {
        var (backend, at) = (BuiltInBackend.Current, BuiltInBackend.Current.Addresses);
        string[] addresses = [at.GetWeeklyLeaderboardUrl, at.SetWeeklyScoreUrl];
        Array.ForEach(addresses, address => backend.Suffer(BackendTrouble.Parse("off"), address));
        act();
        Array.ForEach(addresses, address => backend.Suffer(null, address));
    }

    private void Claim(string button, int coins)
    {
        int before = Coins;
        Game.TapButton("icons/nav-leaderboard");
        Game.TapButton(button);
        Game.Run(2);
        if (coins > 0)
            Game.TapAt(default);
        Game.RunUntil(() => Coins == before + coins && InputBlock.Open.Count == 0, "the prize has landed");
    }

    private void ClaimAtSecondTry()
    {
        var trouble = BuiltInBackend.Current.Addresses.ClaimWeeklyLeaderboardUrl;
        BuiltInBackend.Current.Suffer(BackendTrouble.Parse("500"), trouble);
        Game.TapButton("icons/nav-leaderboard");
        Game.TapButton("Claim");
        Game.Run(2);
        Assert.Equal(WeeklyTournamentStateType.Result, State);
        BuiltInBackend.Current.Suffer(null, trouble);
        Claim("Claim", First);
    }

    /// <param name="Day">Since the beginning.</param>
    /// <param name="Won">Won tournaments, as the profile shows them.</param>
    private sealed record Step(double Day, Action Act, int Points, int Won = 0);
}
