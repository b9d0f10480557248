/*
 * Takes a purchase from the player's click to the result popup and tells the caller whether it
 * succeeded. OnClickButton turns exceptions into false, PurchaseAsync sets the order of what is
 * shown, and Buy keeps the loading popup open while the shop answers and the purchase is granted.
 */
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Loading;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Purchases;

/// <summary>What the player sees of one purchase: a moment of waiting, how it went, and what it brought.</summary>
public sealed class IAPHandler(IAPManager manager)
{
    public async Task<bool> OnClickButton(string? productId, IAPOrigin iapOrigin, IAPReason iapReason, bool giveRewardsWithoutAnimation)
    {
        try
        {
            return await PurchaseAsync(productId, iapOrigin, iapReason, giveRewardsWithoutAnimation);
        }
        catch (Exception error)
        {
            // An error in granting also ends here, so the caller gets false and
            // PurchaseCompletedSignal is not sent.
            FirebaseCrashlyticsWrapper.LogExceptionImportant(
                new HandledException($"IAP An error occurred: {error.Message} {error.StackTrace}", nameof(IAPHandler)));
            return false;
        }
    }

    private async Task<bool> PurchaseAsync(string? productId, IAPOrigin iapOrigin, IAPReason iapReason, bool giveRewardsWithoutAnimation)
    {
        if (string.IsNullOrEmpty(productId))
            return false;
        if (!manager.IsInitialized())
        {
            SignalBus.Get<ShowNoConnectionTextSignal>().Invoke();
            return false;
        }

        var popUps = ContextsContainer.Get<IPopUpService>();
        // Done before the result popup opens, so the loading popup has been told to close and
        // touches are back by then.
        bool isBought = await Buy(productId, iapOrigin, iapReason, giveRewardsWithoutAnimation);
        await popUps.OpenPopupAsync(isBought ? PurchaseResultPopupArguments.CreateSuccessPopup() : PurchaseResultPopupArguments.CreateFailPopup());
        // Rewards given without animation were never queued, so there is nothing to show.
        // Otherwise sellers are asked one after another, and those that don't override ShowRewards
        // do nothing.
        if (isBought && !giveRewardsWithoutAnimation)
            foreach (var seller in ISeller.All)
                await seller.ShowRewards(iapOrigin);
        // Also sent, with false, when the shop refused, but not after the early returns above.
        SignalBus.Get<PurchaseCompletedSignal>().Invoke(isBought);
        return isBought;
    }

    /// <summary>Whatever happens, touches return and nothing waits any more.</summary>
    private async Task<bool> Buy(string productId, IAPOrigin iapOrigin, IAPReason iapReason, bool giveRewardsWithoutAnimation)
    {
        // Released when the method is left, after the finally block has closed the popup.
        using var block = new InputBlock(typeof(SheetButton));
        SignalBus.Get<OpenPopUpSignal>().Invoke(new PopUpArguments { Name = nameof(IAPLoadingAnimationPopUp) });
        try
        {
            var result = await manager.TryPurchase(productId);
            // Awaited, so success is returned only once the purchase has been granted.
            if (result.Purchase is { } purchase)
                await manager.Apply(new ApplyPurchaseSuccessCommand
                {
                    Purchase = purchase, IAPOrigin = iapOrigin, IAPReason = iapReason, GiveRewardsWithoutAnimation = giveRewardsWithoutAnimation,
                });
            else
                SendPurchaseFailed(productId, iapReason, result);
            return result.IsSuccess;
        }
        finally
        {
            SignalBus.Get<ClosePopUpSignal>().Invoke();
        }
    }

    private void SendPurchaseFailed(string productId, IAPReason iapReason, PurchaseResult purchaseResult)
    {
        // The event needs the product's price and currency, so an unknown product is not reported.
        if (manager.IAPModels.TryGetValue(productId, out var product))
            EventSender.Instance.SendPurchaseFailedEvent(
                product, ISeller.All.Max(seller => seller.GetRank(productId)), purchaseResult.GetFailReason(), iapReason);
    }
}
