/*
 * Fetches the run of the no-ads offer, signals its start and grants its purchase. Initialize must
 * come before InitializeData, which needs the timer made there. From then on the interval signal
 * calls TryFetchCurrentEvent, and the state service decides whether a request is really sent. What
 * comes back is cached in the data service, from which the dates are read.
 */
using Engine.Time;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.Purchases;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Application.Reward;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.NoAdsOffer;

/// <summary>Knows when the offer is on sale, and gives what was bought.</summary>
public sealed class NoAdsOfferService(
    NoAdsOfferStateService state, NoAdsOfferDataService data, NoAdsOfferRemoteService remote, CustomUpdater customUpdater, RemoteConfigs remoteConfigs,
    IPlayerService playerService, RewardService rewards, InAppPurchaseHistoryService history) : IService, IDataInitializable, ISeller
{
    /// <summary>
    /// Made in Initialize; AwaitStart and Dispose rely on it.
    /// </summary>
    private SecondTimer _start = null!;
    /// <summary>
    /// Kept in memory only, so the pop-up may force itself again after a restart.
    /// </summary>
    private bool _isPopupShownOnce;

    public IEnumerable<IAPConfigModel> Products => Product is { } product ? [product] : [];

    public IAPConfigModel? Product => Config.IAPConfigModel;

    private NoAdsOfferConfigModel Config => remoteConfigs.FirebaseRemoteConfigs.NoAdsOfferConfigModel;

    public void Initialize()
    {
        _start = new SecondTimer(customUpdater);
        SignalBus.Get<CustomIntervalUpdateSignal>().Subscribe(TryFetchCurrentEvent);
    }

    public void Dispose() => _start.Cancel();

    public void InitializeData()
    {
        // The cached run gets its timer first, because the fetch returns early when the run is
        // still to come.
        AwaitStart();
        TryFetchCurrentEvent();
    }

    public bool CanShowLobbyButton() => state.IsActive();

    /// <summary>In the past when the offer is not on sale.</summary>
    public DateTime GetEndDate() => state.IsActive() ? data.GetEndDate() : TimeProvider.UtcNow;

    public List<RewardModel> GetRewards() => [.. Config.RewardModels];

    /// <summary>New players are told of it, once a game.</summary>
    public bool ShouldForceShowPopup() => !_isPopupShownOnce && state.IsActive() && playerService.GetLevel() <= Config.ForceShowPopupLevelLimit;

    public void MarkPopupShown() => _isPopupShownOnce = true;

    public bool TryGrant(ApplyPurchaseSuccessCommand purchase)
    {
        // False tells the caller that the purchase isn't this offer's, and nothing has been given.
        if (Product is not { } product || product.ProductId != purchase.ProductId)
            return false;
        // Only the event depends on finding the store's model; the rewards are given either way.
        if (ContextsContainer.Get<IAPService>().TryGetIAPModel(product.ProductId, out var sold))
            EventSender.Instance.SendNoAdsOfferPurchasedStat(sold);
        // Queued rewards wait until GiveBulkRewards is called with the same reason, as
        // ShowNoAdsOfferPopupCommand does after the pop-up.
        if (purchase.IsDirect)
            rewards.GiveDirectlyRewards(CurrencyEarnReason.NoAdsOffer, GetRewards());
        else
            rewards.QueueBulkRewards(CurrencyEarnReason.NoAdsOffer, GetRewards());
        history.RecordInAppPurchase(product.DollarEquivalent, bundleContainsNoAds: true);
        return true;
    }

    private void TryFetchCurrentEvent() => FetchCurrentEvent().Forget();

    /// <summary>A run that is known isn't asked for again before it has ended.</summary>
    private async Task FetchCurrentEvent()
    {
        if (!state.ShouldSendGetRequest())
            return;
        var answer = await remote.SendGetRequest();
        // Success replaces the cached run and "not available" clears it. After other failures the
        // cache stays as it was, and a later interval can ask again.
        if (answer.Success)
            data.CacheBackendResponse(answer.Data);
        else if (answer.IsNotAvailable())
            data.ClearBackendResponse();
        AwaitStart();
        SignalBus.Get<NoAdsOfferStateChangedSignal>().Invoke();
    }

    private void AwaitStart()
    {
        // Signals when the run starts, so that listeners look at the state again. Without a cached
        // run there is no start date to wait for.
        if (data.GetCachedResponse() is not null)
            _start.Start(SignalBus.Get<NoAdsOfferStateChangedSignal>().Invoke, data.GetStartDate());
    }
}
