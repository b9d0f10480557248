/*
 * Connects the game's requests with the shop, whose answers come later through IPurchaseListener.
 * TryPurchase keeps one pending request and returns its task, which ProcessPurchase or
 * OnPurchaseFailed completes when the product id matches. The caller then hands the purchase to
 * Apply, while one that no request matches is applied here. InitializePurchasing has to come
 * first, and purchases are refused until the shop has reported that it is open.
 */
using Engine.Hosting;
using Engine.Time;
using Modules.Contexts.Application.Analytics;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Purchases;

/// <summary>
/// Talks to the shop: one purchase at a time. What is paid for is given first, then saved, and only then confirmed, so that it neither
/// gets lost nor comes twice, whenever the game ends.
/// </summary>
public sealed class IAPManager(IPurchaseStore store) : IPurchaseListener
{
    private sealed record RequestedIAP(string ProductId)
    {
        /// <summary>
        /// Keeps the waiting code from running inside SetResult, in the middle of the shop's
        /// callback.
        /// </summary>
        public TaskCompletionSource<PurchaseResult> PurchaseCompletionSource { get; } = new(TaskCreationOptions.RunContinuationsAsynchronously);
    }

    private RequestedIAP? _requestedIAP;
    private bool _isInitialized;

    /// <summary>Without prices until the shop has opened.</summary>
    public Dictionary<string, IAPModel> IAPModels { get; } = [];

    public bool IsForTesting => store.IsForTesting;

    public bool IsInitialized() => _isInitialized;

    public void InitializePurchasing(IReadOnlyCollection<IAPConfigModel> products)
    {
        if (_isInitialized)
            return;
        // Lets products be looked up by id even before the shop answers, or if it never opens.
        Take(products.Select(product => new IAPModel(product.ProductId, product.ProductType, product.DollarEquivalent)));
        store.Start(products, this);
    }

    public Task<PurchaseResult> TryPurchase(string? productId)
    {
        if (!_isInitialized)
            return Task.FromResult(PurchaseResult.Fail(StorePurchaseFailureReason.NotInitialized));
        // The second request fails at once, and the first goes on undisturbed.
        if (_requestedIAP is not null)
            return Task.FromResult(PurchaseResult.Fail(StorePurchaseFailureReason.NotRequestedInApp));
        if (productId is null)
            return Task.FromResult(PurchaseResult.Fail(StorePurchaseFailureReason.ProductIdIsNull));
        if (!IAPModels.ContainsKey(productId))
            return Task.FromResult(PurchaseResult.Fail(StorePurchaseFailureReason.ProductIdIsNotAvailableToPurchaseSomehow));
        // Set before Buy, so that an answer within that call finds its request. The local variable
        // still holds the task after the field has been cleared.
        var request = _requestedIAP = new RequestedIAP(productId);
        store.Buy(productId);
        return request.PurchaseCompletionSource.Task;
    }

    /// <summary>Fails when the player can't be given it; then the shop tells of it again at the next start.</summary>
    public async Task Apply(ApplyPurchaseSuccessCommand command)
    {
        await command.ExecuteAsync();
        // Not reached when the command throws, which leaves the purchase unconfirmed. Saving is
        // not awaited, so the player needn't wait for it.
        ConfirmWhenSaved(command.Purchase).Forget();
    }

    public void RestorePurchases() => store.RestorePurchases();

    void IPurchaseListener.OnInitialized(IReadOnlyCollection<IAPModel> products)
    {
        // Replaces the configured products, so one that the shop leaves out can't be bought
        // afterwards.
        Take(products);
        _isInitialized = true;
        SignalBus.Get<StoreInitializedSignal>().Invoke();
    }

    void IPurchaseListener.OnInitializeFailed(PurchaseFailureDescription failure) =>
        FirebaseCrashlyticsWrapper.LogException(new HandledException($"{nameof(IAPManager)} {failure.Reason} {failure.Message}", nameof(IAPManager)));

    void IPurchaseListener.ProcessPurchase(StorePurchase purchase)
    {
        // Whoever awaits the request applies the purchase, so it is not applied here as well.
        if (CompleteRequestedInApp(purchase.ProductId, PurchaseResult.Success(purchase)))
            return;
        EventSender.Instance.SendNotRequestedIAPStat(purchase.ProductId);
        Guard.RunAsync(() => Apply(new ApplyPurchaseSuccessCommand { Purchase = purchase, IsWithoutRequest = true })).Forget();
    }

    void IPurchaseListener.OnPurchaseFailed(string productId, PurchaseFailureReason reason) =>
        CompleteRequestedInApp(productId, PurchaseResult.Fail(reason));

    void IPurchaseListener.OnPurchaseFailed(string productId, PurchaseFailureDescription description) =>
        CompleteRequestedInApp(productId, PurchaseResult.Fail(description));

    private void Take(IEnumerable<IAPModel> products)
    {
        IAPModels.Clear();
        foreach (var product in products)
            IAPModels[product.ProductId] = product;
    }

    private bool CompleteRequestedInApp(string productId, PurchaseResult result)
    {
        // An answer for another product leaves the pending request waiting.
        if (_requestedIAP is not { } request || request.ProductId != productId)
            return false;
        // Cleared before the result is set, so that the code that was waiting can start the next
        // purchase.
        _requestedIAP = null;
        request.PurchaseCompletionSource.SetResult(result);
        return true;
    }

    private async Task ConfirmWhenSaved(StorePurchase purchase)
    {
        // Repeats until a save succeeds. Confirmed earlier, a purchase missing from the saved game
        // would not be told of again.
        while (!await World.Current.Settings.Saved())
        {
            // The disk is full; what was bought is tried again with all else.
        }

        store.Confirm(purchase);
    }
}
