using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Reward;

namespace Modules.Contexts.Home.Leaderboards;

/// <summary>The coins of each rank.</summary>
/// <param name="Others">For all behind the third, down to <paramref name="LastRank"/>.</param>
public readonly record struct RankPrizes(int First, int Second, int Third, int Others = 0, int LastRank = 3)
{
    /// <summary>0 for those who win nothing, and for rank 0: a player who is in no list.</summary>
    public int Of(int rank) => rank switch { < 1 => 0, 1 => First, 2 => Second, 3 => Third, _ => rank <= LastRank ? Others : 0 };

    /// <summary>What this rank is paid, as a list with one reward; an empty one without a prize.</summary>
    public bool TryGetReward(int rank, out List<RewardModel> rewards)
    {
        int coins = Of(rank);
        rewards = coins > 0 ? [new RewardModel { CurrencyType = CurrencyType.Coin, Amount = coins }] : [];
        return coins > 0;
    }
}
