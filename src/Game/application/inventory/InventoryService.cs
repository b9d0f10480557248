using Engine.Time;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Economy;
using Modules.Contexts.Application.Notification;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Application.Sync;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Inventory;

/// <summary>Everything the player owns. Every feature reads and changes amounts only through this service.</summary>
public sealed partial class InventoryService(
    ISaveLoad<InventoryModel> saveLoad, RemoteConfigs remoteConfigs, NotificationService notifications, IClock clock)
    : SavedService<InventoryModel>(saveLoad, "InventoryModel"), IDataInitializable, IRestartableService, IInitializeForNewDownload
{
    private static readonly CurrencyType[] AllTypes = Enum.GetValues<CurrencyType>();
    private static readonly TimeSpan LongestLimitless = TimeSpan.FromDays(365);

    private GameEconomyModel _economy = new();
    private LifeClock _lives;

    public override void Initialize()
    {
        _economy = remoteConfigs.FirebaseRemoteConfigs.GameEconomyModel;
        _lives = new LifeClock(_economy.MaxLifeAmount, TimeSpan.FromMinutes(Math.Max(1, _economy.RefillDurationAsMinutes)));
        base.Initialize();
    }

    /// <summary>Rewards that were granted but never shown, because the game ended first, are added now.</summary>
    public void InitializeData()
    {
        if (GetVisibleLimitlessCurrencyEndDateByType(CurrencyType.Life) > Now + LongestLimitless)
            Model.LimitlessCurrencyEndDateByType[(int)CurrencyType.Life] = Now; // no clock was right about that
        ApplyAllPending();
    }

    /// <summary>What the copy's own device was about to show is never shown here.</summary>
    public override void OverwriteModelFromSync(string data)
    {
        base.OverwriteModelFromSync(data);
        ApplyAllPending();
    }

    public void InitializeForNewDownload()
    {
        Earn(CurrencyType.Coin, _economy.InitialCoin);
        Earn(CurrencyType.Shuffle, _economy.InitialShuffleAmount);
        Earn(CurrencyType.Undo, _economy.InitialUndoAmount);
        Earn(CurrencyType.SuperUndo, _economy.InitialSuperUndoAmount);
        Earn(CurrencyType.Magnet, _economy.InitialMagnetAmount);
    }

    public void Spend(CurrencySpendReason reason, CurrencyType type, int amount)
    {
        if (HasVisibleLimitlessCurrencyByType(type))
            return;
        if (type == CurrencyType.Life)
        {
            ChangeLives(_lives.Spend(Now, LifeFillDate, amount));
            return;
        }

        ChangeAmount(type, -amount);
        if (type == CurrencyType.Coin)
            EventSender.Instance.SendCoinSpentEvent(reason, amount);
    }

    public void Earn(CurrencyType type, int amount)
    {
        if (type == CurrencyType.Life)
            ChangeLives(_lives.Earn(Now, LifeFillDate, amount));
        else
            ChangeAmount(type, amount);
    }

    public void EarnLimitless(CurrencyType type, TimeSpan span)
    {
        if (type == CurrencyType.Life)
            notifications.CancelLifeNotification();
        var end = Later(GetVisibleLimitlessCurrencyEndDateByType(type), span);
        SetLimitlessEndDate(type, end);
        SignalBus.Get<VisibleCurrencyDateIsChangedSignal>().Invoke(type, end);
    }

    public void Pending(CurrencyType type, int amount)
    {
        Model.PendingCurrencyAmountByType[(int)type] = GetPendingCurrencyAmountByType(type) + amount;
        Mark();
    }

    public void PendingLimitless(CurrencyType type, TimeSpan span)
    {
        Model.PendingLimitlessCurrencyByType[(int)type] = GetPendingLimitlessCurrencyByType(type) + span;
        Mark();
    }

    public void ApplyPending(CurrencyType type, int amount)
    {
        Pending(type, -amount);
        Earn(type, amount);
    }

    public void ApplyPending(CurrencyType type, TimeSpan span)
    {
        PendingLimitless(type, -span);
        EarnLimitless(type, span);
    }

    /// <summary>The way back of <see cref="ApplyPending(CurrencyType, int)"/>: what is owned becomes owed.</summary>
    public void Postpone(CurrencyType type, int amount) => ApplyPending(type, -amount);

    public void ApplyAllPending()
    {
        foreach (var type in AllTypes)
        {
            ApplyPending(type, GetPendingCurrencyAmountByType(type));
            // No time at all would count as limitless for a moment.
            if (GetPendingLimitlessCurrencyByType(type) is var span && span != TimeSpan.Zero)
                ApplyPending(type, span);
        }
    }

    public void UpdateLifeFilledNotification()
    {
        if (LifeFillDate <= Now)
            notifications.CancelLifeNotification();
        else
            notifications.SendLifeNotification((int)(LifeFillDate - Now).TotalSeconds);
    }

    /// <summary>The one free way out of a full holder has been taken.</summary>
    public void MarkFreePlayOnAsUsed()
    {
        Model.UsedPlayOnForFree = true;
        Mark();
    }

    public void SetForDebugger(CurrencyType type, int amount)
    {
        Model.CurrencyAmountByType[(int)type] = amount;
        Mark();
        SignalBus.Get<CurrencyAmountIsChangedSignal>().Invoke(type, amount);
    }

    public void ResetLimitlessForDebugger(CurrencyType type)
    {
        Model.LimitlessCurrencyEndDateByType[(int)type] = DateTime.MinValue;
        Model.PendingLimitlessCurrencyByType[(int)type] = TimeSpan.Zero;
    }

    private void ChangeLives(DateTime fillDate)
    {
        LifeFillDate = fillDate;
        UpdateLifeFilledNotification();
        SignalBus.Get<VisibleCurrencyAmountIsChangedSignal>()
            .Invoke(CurrencyType.Life, GetVisibleCurrencyAmountByType(CurrencyType.Life));
    }

    private void ChangeAmount(CurrencyType type, int difference)
    {
        int amount = (int)Math.Min((long)StoredAmount(type) + difference, InventoryModel.MostOfAnything);
        Model.CurrencyAmountByType[(int)type] = amount;
        Mark();
        SignalBus.Get<VisibleCurrencyAmountIsChangedSignal>().Invoke(type, amount);
    }

    private DateTime Later(DateTime end, TimeSpan span) => Now + Shorter(Remaining(end, Now) + Shorter(span, LongestLimitless), LongestLimitless);

    private static TimeSpan Shorter(TimeSpan a, TimeSpan b) => a < b ? a : b;
}
