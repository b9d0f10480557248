using Engine.Animation;
using Modules.Contexts.Application.Inventory;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Reward;

/// <summary>Shows all rewards of one occasion on a screen of their own; collected, they fly to their counters.</summary>
public sealed class BulkRewardAnimationService(RewardAnimationService flights, IPopUpService popUps)
{
    /// <summary>Ends when all have landed. However the show ends, every reward is paid once.</summary>
    public async Task ShowRewards(List<RewardModel> rewards, CurrencyEarnReason reason, RewardShow? show = null)
    {
        // Coins first, then lives: the same order everywhere.
        var inAir = rewards.OrderBy(reward => reward.CurrencyType switch { CurrencyType.Coin => 0, CurrencyType.Life => 1, _ => 2 })
            .Select(flights.Take).ToList();
        try
        {
            var arguments = new RewardsPopUpArguments(inAir.ConvertAll(reward => reward.Reward), show ?? RewardShow.Plain);
            await popUps.OpenPopupAsync(arguments);
            if (arguments.Collected is not { } views)
                return; // the screen was taken away
            using var touches = new InputBlock();
            var gathering = Sequence.Free().Lasting();
            float at = PopUpMotion.DimOut; // the screen behind them goes first
            for (int i = inAir.Count - 1; i >= 0; i--)
            {
                bool isCoins = inAir[i].Reward.CurrencyType == CurrencyType.Coin;
                gathering.Insert(isCoins ? PopUpMotion.DimOut : at, flights.Gather(inAir[i], views[i]));
                if (!isCoins)
                    at += BulkRewardAnimationConfig.Default.GatherDelayConsecutive;
            }

            inAir.ForEach(reward => reward.Flight = gathering); // cut short, they end together, and touches return
            await gathering.Wait();
        }
        finally
        {
            inAir.ForEach(reward => reward.LandRest());
        }
    }
}
