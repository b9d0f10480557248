/*
 * Gives the rest of the tournament code its settings. The getters all go through
 * GetTournamentConfig, so a model that is replaced while the game runs counts from the next call
 * on.
 */
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Home.Leaderboards;

namespace Modules.Contexts.Home.StreakTournament;

/// <summary>Reads the configuration anew each time.</summary>
public sealed class StreakTournamentConfigService(RemoteConfigs remoteConfigs)
{
    public StreakTournamentConfigModel GetTournamentConfig() => remoteConfigs.FirebaseRemoteConfigs.StreakTournamentConfigModel;

    public bool IsTournamentEnabled() => GetTournamentConfig().IsTournamentEnable;

    public int GetFirstLevelToShow() => GetTournamentConfig().FirstLevelToShow;

    public bool IsBannerEnabled() => GetTournamentConfig().IsBannerEnable;

    public int ShowPopUpIntervalOnRankUp() => GetTournamentConfig().ShowPopUpIntervalOnRankUp;

    public bool ShouldOpenPopUpAutomaticallyOnRankUp() => GetTournamentConfig().ShouldOpenPopUpAutomaticallyOnRankUp;

    public TournamentMultipliers GetTournamentMultipliers() => GetTournamentConfig().Multipliers;

    public RankPrizes GetTournamentRewards()
    {
        var coins = GetTournamentConfig().Rewards;
        // The order matters: coins for ranks one, two and three, then for the others, and last the
        // final rank that is paid. All five are integers, so a swap would go unnoticed.
        return new RankPrizes(
            coins.FirstRankCoinRewardAmount, coins.SecondRankCoinRewardAmount, coins.ThirdRankCoinRewardAmount,
            coins.OtherRanksCoinRewardAmount, coins.OtherRanksLimit);
    }
}
