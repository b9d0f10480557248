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
            if (arguments.Places is not { } places)
                return; // nobody collected: the screen was taken away
            using var touches = new InputBlock();
            // The coins are many and land last, so they leave first; the others follow from the last to the first.
            var order = Enumerable.Range(0, inAir.Count).Reverse().OrderBy(i => inAir[i].Reward.CurrencyType != CurrencyType.Coin).ToList();
            var gathering = flights.FlyTogether(order.ConvertAll(i => inAir[i]), order.ConvertAll(i => places[i]));
            if (inAir[0].Reward is { CurrencyType: CurrencyType.Coin } coins && InterfacePlane.Screen is { } screen)
                RisingAmount.Play(screen, places[0], $"+{Kit.Number(coins.Amount)}");
            await gathering.Wait();
        }
        finally
        {
            inAir.ForEach(reward => reward.LandRest());
        }
    }
}
