using Engine.Animation;
using Engine.Content;
using Engine.Scenes;
using Engine.Time;
using Modules.Contexts.Application.Ads;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Economy;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.Store;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.GamePlay.Lives;

/// <summary>New lives: all for coins, one for a video, or the next one for waiting.</summary>
public sealed class RefillPopUp(InventoryService inventory, RemoteConfigs configs, AdService ads, CustomUpdater updater)
    : PopUp<RefillPopupArguments>, ISecondUpdate
{
    private PanelView _panel = null!;
    private Label _nextLife = null!;
    private Image[] _hearts = [];
    private Button? _video;

    private GameEconomyModel Economy => configs.FirebaseRemoteConfigs.GameEconomyModel;

    public void SecondUpdate()
    {
        int lives = inventory.GetVisibleCurrencyAmountByType(CurrencyType.Life);
        bool areAllHere = lives >= Economy.MaxLifeAmount;
        for (int i = 0; i < _hearts.Length; i++)
            _hearts[i].Sprite = Art.Get(i < lives ? "icons/heart" : "icons/heart-empty");
        _video?.Look().IsOff = areAllHere; // nobody watches one for nothing
        _nextLife.Text = areAllHere ? "All lives are here."
            : $"Next life in {TimeFormatter.FormatDigitalWatchDuration(inventory.GetSecondsToFillOneLife())}";
    }

    protected override UIElement Build()
    {
        _hearts = [.. Enumerable.Range(0, Economy.MaxLifeAmount).Select(_ => Icon("icons/heart", 1.35f))];
        _video = ads.ShouldShowLifeRewarded() ? RewardedButton.Create("One life", AdRequestSource.OneLifeRewarded, OnVideoWatched) : null;
        _panel = Panel("Lives",
            Stage(Row(0.1f, [.. _hearts])),
            _nextLife = Text("All lives are here."),
            _video,
            MainButton("Refill", OnRefillButtonPressed, Economy.RefillPrice)).WithClose(Close);
        return new GameObject("Lives").Add(_panel, CurrencyCounters.Coins().Object.At(CurrencyCounters.CoinsX, CurrencyCounters.Y))
            .Add(new BasicUIElement(View));
    }

    protected override void OnShow()
    {
        if (Arguments.RefillPopUpOpenReason != RefillPopUpOpenReason.StoreClosed)
            EventSender.Instance.SendRefillPopUpOpenedEvent(Arguments.RefillPopUpOpenReason, Economy.RefillPrice);
        updater.AddSecondUpdate(this);
        SecondUpdate();
    }

    /// <summary>The coins stand still.</summary>
    protected override Sequence Come(GameObject panel) => PopUpMotion.Come(_panel.Object);

    protected override Sequence Go(GameObject panel) => PopUpMotion.Go(_panel.Object);

    protected override void OnHide() => updater.RemoveSecondUpdate(this);

    private void OnRefillButtonPressed()
    {
        Close();
        int missing = Economy.MaxLifeAmount - inventory.GetVisibleCurrencyAmountByType(CurrencyType.Life);
        if (missing <= 0)
            return; // the last one came while the player was looking
        if (!inventory.DoesEnoughVisibleCurrency(CurrencyType.Coin, Economy.RefillPrice))
        {
            new OpenStorePopupCommand(new StorePopUpArguments(StorePopUpSource.Refill)).ExecuteAsync().Forget();
            return;
        }

        EventSender.Instance.SendRefillPurchasedEvent(Economy.RefillPrice);
        inventory.Spend(CurrencySpendReason.Refill, CurrencyType.Coin, Economy.RefillPrice);
        inventory.Earn(CurrencyType.Life, Economy.MaxLifeAmount);
        Report(CurrencyEarnReason.Refill, missing);
    }

    private void OnVideoWatched(bool isEarned)
    {
        if (!isEarned)
            return;
        inventory.Earn(CurrencyType.Life, 1);
        Report(CurrencyEarnReason.RewardedOneLife, 1);
        Close();
    }

    private static void Report(CurrencyEarnReason reason, int lives) =>
        EventSender.Instance.SendEarnedEvent(reason, [new RewardModel { CurrencyType = CurrencyType.Life, Amount = lives }]);
}
