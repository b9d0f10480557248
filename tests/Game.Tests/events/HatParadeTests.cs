using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.Home.StreakTournament;
using Modules.Infrastructure;
using Modules.Staging;
using Newtonsoft.Json.Linq;

namespace Game.Tests.Events;

/// <summary>Hat Parade as a player lives through it, checked against a sum of its own.</summary>
public sealed class HatParadeTests : GameRun
{
    private const string Win = "next\nwin", Lose = "next\nlose", GoHome = "home\naccept", Claim = "home\naccept\nlater 8d\nwait 6\nopen hats\naccept";

    private int _coins, _hats;

    protected override string? OnlyEvent => "events/hats";

    private static StreakTournamentService Parade => ContextsContainer.Get<StreakTournamentService>();

    private static int Hats => ContextsContainer.Get<StreakTournamentDataService>().GetCurrentHatCount();

    private static int Rank => ContextsContainer.Get<StreakLeaderboardStateService>().GetRank();

    /// <summary>With a kill after each step the prize is claimed by the welcoming or by the button, whichever comes first.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_fortnight_brings_what_was_won(bool isKilled)
    {
        Start(42);
        Play("accept");
        _coins = Coins;
        Step[] steps =
        [
            new(GoHome, 0, 1), new(Win, 1, 2), new(Win, 2, 3), new(Win, 3, 4), new(Lose, 0, 1), new(GoHome, 0, 1),
            new(Win, 1, 2), new(GoHome, 0, 2), new("later 3h\nwait 6", 0, 2), new(Win, 2, 3), new(Win, 3, 4), new(Win, 4, 5), new(Win, 5, 5), new(Win, 5, 5),
            new(Claim, 0, 1), new(Win, 1, 2), new(Win, 2, 3), new(GoHome, 0, 3), new(Claim, 0, 1), new(Win, 1, 2), new(GoHome, 0, 2),
        ];
        LiveThrough(steps, Act, Check, isKilled, features: _ => EndOtherEvents());
    }

    [Fact]
    public void Programs_that_play_learn_the_true_step_of_a_level_in_play()
    {
        Start(42);
        Play($"accept\n{Win}\nnext");
        Assert.Equal(2, (int)JObject.Parse(Host.Await(new GameStage(World).DescribePlayer()))["hats"]!["step"]!);
    }

    [Fact]
    public void Hats_that_have_landed_leave_nothing_behind()
    {
        Start(42);
        Play("accept");
        var screen = InterfacePlane.Screen!;
        var flight = screen.GetBelow<StreakTournamentLobbyButton>()!.PlayCollectableAnimation(3);
        var hats = screen.Children[^1];
        Assert.True(Host.Await(flight.Wait()));
        Assert.Equal(("Hats", true), (hats.Name, hats.IsDestroyed));
    }

    private void Act(Step step)
    {
        if (step.Script == Win)
            _coins += CoinsOfLevel() + GiftOfJourney(Player.GetLevel() + 1);
        if (step.Script == Claim)
            (_coins, _hats) = (_coins + PrizeOf(RankOf(_hats, atItsEnd: true)), 0);
        Play(step.Script);
        _hats += step.Hats;
    }

    private void Check(Step step)
    {
        Assert.Equal((step.Script, _hats, step.StepAfter), (step.Script, Hats, Parade.GetStreakCount()));
        if (!ContextsContainer.IsHomeContext)
            return;
        int rank = RankOf(_hats);
        Parade.TryFetchCurrentEvent();
        Game.Run(1);
        Assert.InRange(Rank, rank, RankOf(_hats)); // the others play on meanwhile
        Assert.Equal((step.Script, _coins), (step.Script, Coins));
    }

    /// <summary>Behind all who have at least as many hats.</summary>
    private int RankOf(int hats, bool atItsEnd = false)
    {
        var (start, end) = (DateTimeOffset.FromUnixTimeSeconds(Parade.Leaderboard!.StartTime), Parade.GetEndDate());
        var run = new EventWindow($"hats-{Parade.Leaderboard.StartTime}", start.UtcDateTime, end);
        return 1 + Cast.Of(run, 49).Count(other => Cast.ScoreOf(other, run, atItsEnd ? end : Game.Host.World.Clock.UtcNow, 400) >= hats);
    }

    private static int PrizeOf(int rank) => rank switch { 1 => 500, 2 => 300, 3 => 150, <= 10 => 50, _ => 0 };

    private static int CoinsOfLevel() => ContextsContainer.Get<RemoteConfigs>().FirebaseRemoteConfigs.GameEconomyModel.GetLevelWinCoinRewardByDifficulty(
        ContextsContainer.Get<ILevelModelService>().GetLevelDifficulty(Player.GetLevel()));

    private static int GiftOfJourney(int level) => ContextsContainer.Get<RemoteConfigs>().FirebaseRemoteConfigs.JourneyConfigModel.JourneyRewardsConfigs
        .Where(gift => gift.Level == level).SelectMany(gift => gift.Rewards).Where(reward => reward.CurrencyType == CurrencyType.Coin)
        .Sum(reward => reward.Amount);

    private sealed record Step(string Script, int Hats, int StepAfter);
}
