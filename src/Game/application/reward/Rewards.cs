using Engine.Scenes;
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
        game.Debug.Add(new DebugEntry(Group, "six", () => Show(RewardShow.Plain, 6)));
        game.Debug.Add(new DebugEntry(Group, "all", () => Show(RewardShow.Plain, 8)));
        game.Debug.Add(new DebugEntry(Group, "chest of seven", () => Show(RewardShow.FromChest(4), 7)));
        game.Debug.Add(new DebugEntry(Group, "chest of all", () => Show(RewardShow.FromChest(4), 8)));
        game.Debug.Add(new DebugEntry(Group, "one", () => ShowOne().Forget()));
        game.Debug.Add(new DebugEntry(Group, "gift", () => Flights.GiveAlreadyOwnedBoosterTypeRewards(CurrencyType.Magnet)));
        game.Debug.Add(new DebugEntry(Group, "chests", ShowChests));
    }

    private static RewardService Service => ContextsContainer.Get<RewardService>();

    private static RewardAnimationService Flights => ContextsContainer.Get<RewardAnimationService>();

    private static List<RewardModel> Sample =>
    [
        new RewardModel { CurrencyType = CurrencyType.Coin, Amount = 500 },
        new RewardModel { CurrencyType = CurrencyType.Undo, Amount = 2 },
        new RewardModel { CurrencyType = CurrencyType.Life, TimeSpan = TimeSpan.FromMinutes(30) },
        new RewardModel { CurrencyType = CurrencyType.Shuffle, Amount = 3 },
        new RewardModel { CurrencyType = CurrencyType.SuperUndo, Amount = 10 },
        new RewardModel { CurrencyType = CurrencyType.Magnet, Amount = 1 },
        new RewardModel { CurrencyType = CurrencyType.Life, Amount = 5 },
        new RewardModel { CurrencyType = CurrencyType.NoAds, Amount = 1 },
    ];

    private static void Show(RewardShow show, int count = 3)
    {
        Service.QueueBulkRewards(CurrencyEarnReason.Debugger, Sample[..count]);
        Service.GiveBulkRewards(CurrencyEarnReason.Debugger, show).Forget();
    }

    /// <summary>As the tournaments do it: first the reward is shown, then it flies.</summary>
    private static async Task ShowOne()
    {
        var reward = new RewardModel { CurrencyType = CurrencyType.Coin, Amount = 150 };
        Service.QueueReward(CurrencyEarnReason.Debugger, reward);
        await ContextsContainer.Get<IPopUpService>().OpenPopupAsync(new RewardPopupArguments([reward], EarnReason.StreakTournament));
        await Service.GiveNextRewardAsync(CurrencyEarnReason.Debugger);
    }

    /// <summary>At the edges of the screen, where their bubbles have the least room.</summary>
    private static void ShowChests()
    {
        var screen = InterfacePlane.Screen!;
        foreach (var (type, x, y) in ((int, float, float)[])[(1, -4.4f, -5), (2, 4.4f, -4.5f), (3, 0, 7.8f), (4, -2.5f, 1)])
        {
            var chest = ChestView.Create(type, 1.5f, hasTooltip: true);
            List<RewardModel> contents = type == 4 ? Sample[..6] : type == 3 ? Sample[..1] : Sample[..3];
            chest.SetChestToolbarModel(new RewardModel { CurrencyType = CurrencyType.Chest, Rewards = contents }, type == 2 ? "Win three more levels." : null);
            screen.Add(chest.Object.At(x, y));
            chest.PlayRevealAnimations(new RewardModel { Rewards = contents });
        }
    }
}
