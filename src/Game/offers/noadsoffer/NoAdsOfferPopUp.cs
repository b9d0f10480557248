/*
 * Shows the no-ads offer with its price, rewards and time left, and starts the purchase. Buy
 * doesn't wait for the result: PurchaseCompletedSignal brings it, and ClosePopupAfterPurchase then
 * closes the pop-up. The subscription lasts from OnShow to OnHide.
 */
using Engine.Scenes;
using Engine.Time;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Purchases;
using Modules.Contexts.Application.Reward;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.NoAdsOffer;

public sealed class NoAdsOfferPopUp(NoAdsOfferService offer, IAPService purchases) : PopUp
{
    protected override UIElement Build()
    {
        var (button, price) = IAPPriceView.Create(ButtonLook.Buy, Buy);
        // A product must be configured before the pop-up is built, as null isn't checked here.
        price.Show(offer.Product!);
        var time = Amount("icons/clock", "", 0.9f, 3.2f);
        // The timer writes into the label of the clock's amount. Its end callback is empty, so
        // running out of time doesn't close the pop-up from here.
        time.Object.Add(new Timer { TimeText = time.Label }).Initialize(offer.GetEndDate(), () => { });
        return Panel("Quiet siesta",
            Stage(Icon("icons/no-ads", 2.9f), HeroCar("yellow", 2.5f, isAsleep: true), HeroCar("blue", 2.5f, isAsleep: true)),
            Text("No more ads between levels."),
            Row(0.5f, [.. offer.GetRewards().Select(reward => RewardTile(CurrencyPictures.Of(reward), CurrencyPictures.AmountOf(reward), 2.1f))]),
            button).WithClose(Close).WithTimer(time);
    }

    protected override void OnShow()
    {
        SignalBus.Get<PurchaseCompletedSignal>().Subscribe(ClosePopupAfterPurchase);
        EventSender.Instance.SendNoAdsOfferImpressionStat();
    }

    /// <summary>
    /// Pairs with OnShow, so that a hidden pop-up doesn't react to later purchases.
    /// </summary>
    protected override void OnHide() => SignalBus.Get<PurchaseCompletedSignal>().Unsubscribe(ClosePopupAfterPurchase);

    /// <summary>At home the rewards are shown once this is closed.</summary>
    private void Buy(IAPConfigModel product) => purchases.ProcessPurchase(
        product.ProductId, IAPOrigin.NoAdsOffer, IAPReason.NoAdsOffer, giveRewardsWithoutAnimation: !ContextsContainer.IsHomeContext).Forget();

    private void ClosePopupAfterPurchase(bool isSuccess)
    {
        // After a failed purchase the pop-up stays open, and the player can try again.
        if (isSuccess)
            Close();
    }
}
