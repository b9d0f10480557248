using Engine.Hosting;
using Engine.Time;
using Modules.Contexts.Application.Ads;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Notification;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Application.Startup;
using Modules.Contexts.Application.Sync;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Debugging;

/// <summary>What the game itself offers to a developer who tries it out. Features add their own entries.</summary>
public static class CorvelDebugOptions
{
    private const int MostLives = 5;

    private static InventoryService Inventory => ContextsContainer.Get<InventoryService>();

    private static RewardService Rewards => ContextsContainer.Get<RewardService>();

    public static void Install(GameFeatures game)
    {
        game.Debug.AddRange(
        [
            Amount("Coins", CurrencyType.Coin, amount => Inventory.SetForDebugger(CurrencyType.Coin, amount)),
            Amount("Lives", CurrencyType.Life, SetLives),
            Amount(CurrencyType.Undo),
            Amount(CurrencyType.SuperUndo),
            Amount(CurrencyType.Shuffle),
            Amount(CurrencyType.Magnet),
            new("Inventory", "End free lives", () => Inventory.ResetLimitlessForDebugger(CurrencyType.Life)),

            new("Rewards", "Free lives now", Queue5MinutesLifeReward),
            Reward("5 minutes 100 times", CurrencyType.Life, minutes: 5, times: 100),
            Reward("15 coins", CurrencyType.Coin, 15),
            Reward("3 Super Undo", CurrencyType.SuperUndo, 3),
            Reward("3 Magnet", CurrencyType.Magnet, 3),
            Reward("1 Shuffle 100 times", CurrencyType.Shuffle, 1, times: 100),
            Reward("15 Shuffle 100 times", CurrencyType.Shuffle, 15, times: 100),
            new("Rewards", "Pay all", () => Rewards.GiveWhatIsLeft().Forget()),

            new("General", "Restart", () => CommandExecutor.QueueCommand(new RestartGameCommand())),
            new("General", "Delete all", DeleteAllOnlyLocal),
            new("General", "And in the cloud", DeleteAllWithRemote),
            new DebugSwitch("General", "Log", () => NLogger.IsEnabled, isOn => NLogger.IsEnabled = isOn),
            new("General", "Count slow frames", FPSView.Toggle),
            new("General", "Report a failure", () => FirebaseCrashlyticsWrapper.LogExceptionImportant(new InvalidOperationException("Test Exception"))),
            new("General", "Copy the player's id", CopyUserID),
            new("General", "Remind in 30 s", () => ContextsContainer.Get<NotificationService>().SendLifeNotification(30)),
            new("General", "Show an ad", () => ContextsContainer.Get<AdService>().ForceShowInterstitial(AdRequestSource.Debugger)),
            new("General", "Show a video", () => ContextsContainer.Get<AdService>().ShowRewarded(AdRequestSource.Debugger).Forget()),
        ]);
    }

    private static DebugNumber Amount(CurrencyType type) => Amount(type.ToString(), type, amount =>
    {
        int more = amount - Inventory.GetVisibleCurrencyAmountByType(type);
        if (more < 0)
            Inventory.Spend(CurrencySpendReason.None, type, -more);
        else
            Inventory.Earn(type, more);
    });

    private static DebugNumber Amount(string label, CurrencyType type, Action<int> set) =>
        new("Inventory", label, () => Inventory.GetVisibleCurrencyAmountByType(type), set);

    private static void SetLives(int amount)
    {
        if (amount is < 0 or > MostLives)
            return;
        Inventory.Spend(CurrencySpendReason.None, CurrencyType.Life, Inventory.GetVisibleCurrencyAmountByType(CurrencyType.Life));
        Inventory.Earn(CurrencyType.Life, amount);
    }

    private static DebugEntry Reward(string label, CurrencyType type, int amount = 0, int minutes = 0, int times = 1) => new("Rewards", label, () =>
    {
        for (int i = 0; i < times; i++)
            Rewards.QueueReward(CurrencyEarnReason.Debugger,
                new RewardModel { CurrencyType = type, Amount = amount, TimeSpan = TimeSpan.FromMinutes(minutes) });
    });

    private static void Queue5MinutesLifeReward()
    {
        Rewards.QueueReward(CurrencyEarnReason.Debugger, new RewardModel { CurrencyType = CurrencyType.Life, TimeSpan = TimeSpan.FromMinutes(5) });
        Rewards.GiveNextReward(CurrencyEarnReason.Debugger);
    }

    /// <summary>The one that may be told to others: the device's own opens the account.</summary>
    private static void CopyUserID()
    {
        World.Current.Device.Copy(UserIdService.PublicId);
        NLogger.Log($"CopyUserID {UserIdService.PublicId}");
    }

    private static void DeleteAllWithRemote()
    {
        DeleteAllOnlyLocal();
        ContextsContainer.Get<SyncService>().DeleteAllDataAsync();
    }

    /// <summary>The next start is a first one.</summary>
    private static void DeleteAllOnlyLocal()
    {
        PersistentData.DeleteAll();
        World.Current.Settings.DeleteAll();
    }
}
