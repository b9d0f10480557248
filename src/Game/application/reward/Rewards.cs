using Engine.Time;
using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.Inventory;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Reward;

public static class Rewards
{
    private const string Group = "Rewards";

    public static void Install(GameFeatures game)
    {
        game.Services.RegisterSingletonUsingInstance(new CurrencyAnimationConfig());
        game.Services.RegisterSingletonUsingInstance(new CurrencyViewFactory());
        game.Services.RegisterSingleton<BulkRewardAnimationService>();
        game.Services.RegisterSingleton<RewardService>();
        game.Services.RegisterSingleton<RewardAnimationService>();

        game.Debug.Add(new DebugEntry(Group, "screen", () => Show(RewardShow.Plain)));
        game.Debug.Add(new DebugEntry(Group, "chest", () => Show(RewardShow.FromChest(2))));
        game.Debug.Add(new DebugEntry(Group, "one", () => ShowOne().Forget()));
    }

    private static RewardService Service => ContextsContainer.Get<RewardService>();

    private static void Show(RewardShow show)
    {
        Service.QueueBulkRewards(CurrencyEarnReason.Debugger,
        [
            new RewardModel { CurrencyType = CurrencyType.Coin, Amount = 500 },
            new RewardModel { CurrencyType = CurrencyType.Undo, Amount = 2 },
            new RewardModel { CurrencyType = CurrencyType.Life, TimeSpan = TimeSpan.FromMinutes(30) },
        ]);
        Service.GiveBulkRewards(CurrencyEarnReason.Debugger, show).Forget();
    }

    /// <summary>As the tournaments do it: first the reward is shown, then it flies.</summary>
    private static async Task ShowOne()
    {
        var reward = new RewardModel { CurrencyType = CurrencyType.Coin, Amount = 150 };
        Service.QueueReward(CurrencyEarnReason.Debugger, reward);
        await ContextsContainer.Get<IPopUpService>().OpenPopupAsync(new RewardPopupArguments([reward], EarnReason.StreakTournament));
        await Service.GiveNextRewardAsync();
    }
}
