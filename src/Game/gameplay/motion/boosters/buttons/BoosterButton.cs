using Engine.Hosting;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Loop;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Contexts.GamePlay.Teaching;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Motion;

public enum BoosterButtonViewState
{
    None = 0,
    Locked = 1,
    Free = 2,
    AmountInventory = 3,
    PricePurchase = 4,
}

/// <summary>
/// The button of one booster: says what the next use costs, takes it, and starts the booster. A booster that can't do anything now takes
/// nothing.
/// </summary>
public abstract class BoosterButton(CurrencyType currencyType) : Component
{
    /// <summary>Above the dusk of the introduction, which is a pop-up.</summary>
    private readonly SortingGroup _front = new() { Layer = Layers.PopUp, Order = 100_000, StandsAlone = true, IsEnabled = false };

    private BoosterTile _tile = null!;
    private double _lastClick = double.NegativeInfinity;

    public CurrencyType CurrencyType => currencyType;

    private static BoostersService Service => ContextsContainer.Get<BoostersService>();

    private static InventoryService Inventory => ContextsContainer.Get<InventoryService>();

    protected static BoosterManager Manager => ContextsContainer.Get<ILevelManager>().CurrentLevel.BoosterManager;

    private int Price => ContextsContainer.Get<RemoteConfigs>().FirebaseRemoteConfigs.GameEconomyModel.GetPriceByCurrency(currencyType);

    /// <summary>Seconds in which a second click counts as the other half of a double one, which must not cost another booster.</summary>
    protected virtual double DoubleClickSeconds => 0.5;

    public abstract bool CanUse();

    protected abstract void OnBoosterUsageSuccess();

    public GameObject Build()
    {
        _tile = new BoosterTile(currencyType, OnSelectSuccess);
        return _tile.Object.With(this).With(_front);
    }

    public BoosterButtonViewState GetBoosterState() =>
        _front.IsEnabled ? BoosterButtonViewState.Free
        : Service.IsBoosterLocked(currencyType) ? BoosterButtonViewState.Locked
        : Inventory.DoesEnoughVisibleCurrency(currencyType, 1) ? BoosterButtonViewState.AmountInventory
        : BoosterButtonViewState.PricePurchase;

    public void UpdateView() => _tile.Show(GetBoosterState(), Inventory.GetVisibleCurrencyAmountByType(currencyType), Price);

    /// <summary>While the booster is introduced it stands in the light and costs nothing.</summary>
    public void ToggleFrontSortingGroup(bool isInFront)
    {
        _front.IsEnabled = isInFront;
        UpdateView();
    }

    protected override void OnEnabled()
    {
        SignalBus.Get<VisibleCurrencyAmountIsChangedSignal>().Subscribe(OnCurrencyChanged);
        SignalBus.Get<OnLevelStartedSignal>().Subscribe(UpdateView);
        UpdateView();
    }

    protected override void OnDisabled() => SignalBus.Leave(this);

    private void OnCurrencyChanged(CurrencyType type, int amount) => UpdateView();

    private void OnSelectSuccess()
    {
        var state = GetBoosterState();
        if (state == BoosterButtonViewState.Locked)
            return;
        if (World.Current.Time.Now - _lastClick < DoubleClickSeconds)
        {
            // Clicks that emptied the stock may go on for a while: only one after a pause buys.
            if (state == BoosterButtonViewState.PricePurchase)
                _lastClick = World.Current.Time.Now;
            return;
        }

        if (!CanUse())
        {
            if (state == BoosterButtonViewState.Free)
                Service.PutOffIntroduction();
            return;
        }

        if (state == BoosterButtonViewState.Free)
        {
            Use();
            Service.OnFreeBoosterUsage(currencyType);
        }
        else if (TryPay())
        {
            EventSender.Instance.SendBoosterUsedEvent(currencyType);
            Use();
        }

        UpdateView();
    }

    private void Use()
    {
        _lastClick = World.Current.Time.Now;
        OnBoosterUsageSuccess();
        ContextsContainer.Get<HintService>().OnUserTakenAction();
    }

    private bool TryPay()
    {
        if (Inventory.DoesEnoughVisibleCurrency(currencyType, 1))
        {
            Inventory.Spend(CurrencySpendReason.Boosters, currencyType, 1);
            return true;
        }

        if (!Inventory.DoesEnoughVisibleCurrency(CurrencyType.Coin, Price))
        {
            if (ContextsContainer.Get<StackController>().IsStackEmptyForNewItem())
                ContextsContainer.Get<GamePlayPopupFlowHandler>().ShowStorePopupFromBoosterButton();
            return false;
        }

        Inventory.Spend(CurrencySpendReason.Boosters, CurrencyType.Coin, Price);
        EventSender.Instance.SendBoosterPurchasedEvent(currencyType, Price);
        return true;
    }
}

public sealed class UndoButton() : BoosterButton(CurrencyType.Undo)
{
    /// <summary>Several steps back are several quick clicks, but none of them buys one unasked when the stock ends.</summary>
    protected override double DoubleClickSeconds => GetBoosterState() == BoosterButtonViewState.PricePurchase ? base.DoubleClickSeconds : 0;

    public override bool CanUse() => Manager.CanUseUndo();

    protected override void OnBoosterUsageSuccess() => SignalBus.Get<UndoBoosterSignal>().Invoke();
}

public sealed class ShuffleButton() : BoosterButton(CurrencyType.Shuffle)
{
    public override bool CanUse() => Manager.CanUseShuffle();

    protected override void OnBoosterUsageSuccess() => SignalBus.Get<ShuffleBoosterSignal>().Invoke();
}

public sealed class SuperUndoButton() : BoosterButton(CurrencyType.SuperUndo)
{
    public override bool CanUse() => Manager.CanUseSuperUndo();

    protected override void OnBoosterUsageSuccess() => SignalBus.Get<SuperUndoBoosterSignal>().Invoke();
}

public sealed class MagnetButton() : BoosterButton(CurrencyType.Magnet)
{
    public override bool CanUse() => Manager.CanUseMagnet();

    protected override void OnBoosterUsageSuccess() => SignalBus.Get<MagnetBoosterSignal>().Invoke();
}
