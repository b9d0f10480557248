using Engine.Hosting;
using Engine.Scenes;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Inventory;

/// <summary>Keeps a counter in step with what the player owns; a counter of lives also shows when the next one comes.</summary>
public sealed class CurrencyDisplayerController : Component, ISecondUpdate
{
    private const string Full = "Full";

    private InventoryService _inventoryService = null!;
    private RemoteConfigs _remoteConfigs = null!;
    private CustomUpdater? _customUpdater;
    private int _oldAmount;

    public required CurrencyType CurrencyType { get; init; }

    public required Label AmountText { get; init; }

    /// <summary>Only lives have a clock.</summary>
    public Label? RemainingDurationText { get; init; }

    public UIElement? NumberIcon { get; init; }

    /// <summary>Takes the number's place while lives are limitless.</summary>
    public UIElement? LimitlessIcon { get; init; }

    private bool HasClock => CurrencyType == CurrencyType.Life && RemainingDurationText is not null;

    public void SecondUpdate() => UpdateView();

    public void UpdateView()
    {
        int amount = _inventoryService.GetVisibleCurrencyAmountByType(CurrencyType);
        bool isLimitless = HasClock && _inventoryService.HasVisibleLimitlessCurrencyByType(CurrencyType);
        AmountText.Show(!isLimitless);
        NumberIcon?.Show(!isLimitless);
        LimitlessIcon?.Show(isLimitless);
        if (!isLimitless)
            Write(amount);
        if (HasClock)
            WriteClock(isLimitless ? Clock(LimitlessSeconds)
                : amount < _remoteConfigs.FirebaseRemoteConfigs.GameEconomyModel.MaxLifeAmount
                    ? Clock(_inventoryService.GetSecondsToFillOneLife())
                    : Full);
    }

    protected override void OnCreated()
    {
        var application = ContextsContainer.ApplicationContext!.Container;
        _inventoryService = application.GetInstance<InventoryService>()!;
        _remoteConfigs = application.GetInstance<RemoteConfigs>()!;
        Write(_inventoryService.GetVisibleCurrencyAmountByType(CurrencyType));
        SignalBus.Get<VisibleCurrencyAmountIsChangedSignal>().Subscribe(OnCurrencyAmountIsChanged);
        SignalBus.Get<VisibleCurrencyDateIsChangedSignal>().Subscribe(OnCurrencyDateIsChanged);
    }

    protected override void OnEnabled()
    {
        _customUpdater = ContextsContainer.Get<CustomUpdater>();
        _customUpdater.AddSecondUpdate(this);
        UpdateView();
    }

    protected override void OnDisabled() => _customUpdater?.RemoveSecondUpdate(this);

    private int LimitlessSeconds =>
        (int)(_inventoryService.GetVisibleLimitlessCurrencyEndDateByType(CurrencyType) - World.Current.Clock.UtcNow).TotalSeconds;

    private static string Clock(int seconds) => TimeFormatter.FormatDigitalWatchDuration(seconds);

    private void OnCurrencyAmountIsChanged(CurrencyType type, int amount)
    {
        if (type != CurrencyType)
            return;
        // A number that is hidden behind the sign for limitless lives comes back only when something was taken away.
        if (amount < _oldAmount)
            AmountText.Show();
        Write(amount);
    }

    private void Write(int amount)
    {
        _oldAmount = amount;
        AmountText.Text = Kit.Number(amount);
    }

    /// <summary>Nobody has to be reminded of lives whose counter has just been seen to fill.</summary>
    private void WriteClock(string text)
    {
        if (text == Full && RemainingDurationText!.Text != Full)
            _inventoryService.UpdateLifeFilledNotification();
        RemainingDurationText!.Text = text;
    }

    private void OnCurrencyDateIsChanged(CurrencyType type, DateTime end)
    {
        if (type == CurrencyType)
            UpdateView();
    }
}
