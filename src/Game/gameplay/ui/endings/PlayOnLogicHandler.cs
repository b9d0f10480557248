using Engine.Animation;
using Engine.Hosting;
using Engine.Time;
using Modules.Contexts.Application.Economy;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Contexts.Home.Store;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.UI;

/// <summary>Sells a way on to a player who is stuck: three free places, or more time.</summary>
public sealed class PlayOnLogicHandler(
    InventoryService inventoryService, RemoteConfigs remoteConfigs, StackController stackController, ILevelManager levelManager) : IService
{
    private const int CarsToPark = 3;
    // The panel is out of the way then.
    private const float ParkDelay = 0.2f;

    private double _lastCallTime;
    private double _minimumInterval;

    public void Initialize()
    {
        _lastCallTime = double.MinValue;
        _minimumInterval = 0.5;
    }

    public bool IsFree => inventoryService.HasFreePlayOn();

    public int ExtraSeconds => Economy.PlayOnExtraTimeSeconds;

    /// <summary>The first one of a board is the cheapest.</summary>
    public int GetPlayOnPrice() => levelManager.CurrentLevel.LevelStats.PlayOnUsage switch
    {
        0 => Economy.PlayOnPrice,
        1 => Economy.SecondPlayOnPrice,
        _ => Economy.ThirdSecondPlayOnPrice,
    };

    /// <summary>True when it was paid and given. Without enough coins the store opens.</summary>
    public bool TryUse()
    {
        double now = World.Current.Time.Now; // the device's clock may go back
        if (!IsCooldownComplete(now))
            return false;

        int price = GetPlayOnPrice();
        if (IsFree)
            inventoryService.MarkFreePlayOnAsUsed();
        else if (inventoryService.DoesEnoughVisibleCurrency(CurrencyType.Coin, price))
            inventoryService.Spend(CurrencySpendReason.PlayOn, CurrencyType.Coin, price);
        else
        {
            new OpenStorePopupCommand(new StorePopUpArguments(StorePopUpSource.PlayOn)).ExecuteAsync().Forget();
            return false;
        }

        OnButtonClicked();
        _lastCallTime = now;
        return true;
    }

    /// <summary>A hasty second tap buys nothing.</summary>
    public bool IsCooldownComplete(double now) => now - _lastCallTime >= _minimumInterval;

    public void OnButtonClicked()
    {
        var boosters = levelManager.CurrentLevel.BoosterManager;
        if (!remoteConfigs.FirebaseRemoteConfigs.RootLevelConfigModel.IsTimerEnabled)
        {
            Tween.Delay(ParkDelay, () => boosters.UseSuperUndoLogic(CarsToPark));
            return;
        }

        bool hasRoom = stackController.IsStackEmptyForNewItem();
        // With neither room nor time, places alone would be lost again at once.
        if (hasRoom || levelManager.CurrentLevel.LevelWinLoseHandler.IsTimeUp())
            boosters.AddExtraTime(ExtraSeconds);
        if (!hasRoom)
            Tween.Delay(ParkDelay, () => boosters.UseSuperUndoLogic(CarsToPark));
    }

    private GameEconomyModel Economy => remoteConfigs.FirebaseRemoteConfigs.GameEconomyModel;
}
