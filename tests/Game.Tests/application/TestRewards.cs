using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Application.Reward;
using Modules.Infrastructure;

namespace Game.Tests.Application;

/// <summary>Rewards without a screen: they can be granted, and paid at once.</summary>
internal static class TestRewards
{
    public static RewardService Of(InventoryService inventory)
    {
        var flights = new RewardAnimationService(new CurrencyViewFactory(), inventory, new CurrencyAnimationConfig(), new RemoteConfigs());
        flights.Initialize();
        var rewards = new RewardService(inventory, flights, new BulkRewardAnimationService(flights, new PopUpService()));
        rewards.Initialize();
        return rewards;
    }
}
