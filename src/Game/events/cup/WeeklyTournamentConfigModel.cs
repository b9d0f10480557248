using Modules.Contexts.Home.Leaderboards;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.WeeklyTournament;

public sealed class WeeklyTournamentConfigModel
{
    public bool IsTournamentEnable { get; set; }

    /// <summary>The whole leaderboard page waits for it.</summary>
    [Bounds(0, 100_000)]
    public int FirstLevelToShow { get; set; }

    public WeeklyTournamentRewards Rewards { get; set; } = new();

    public bool ShouldOpenAutomaticallyOnLobbyReturnOnResult { get; set; }

    public bool ShouldOpenAutomaticallyOnSessionStartOnResult { get; set; }
}

/// <summary>Nobody behind the third wins anything.</summary>
public sealed class WeeklyTournamentRewards
{
    [Bounds(0, 1_000_000)]
    public int FirstRankCoinRewardAmount { get; set; }

    [Bounds(0, 1_000_000)]
    public int SecondRankCoinRewardAmount { get; set; }

    [Bounds(0, 1_000_000)]
    public int ThirdRankCoinRewardAmount { get; set; }

    internal RankPrizes Prizes => new(FirstRankCoinRewardAmount, SecondRankCoinRewardAmount, ThirdRankCoinRewardAmount);
}
