/*
 * Fetches the current special offer from the backend, decides when its popup may appear, and
 * grants the products sold through it. InitializeData, the interval signal and the end timer all
 * lead to Fetch, which asks the state service whether to get, to claim or to do nothing. A usable
 * answer is cached and moves the timer to the new end time. The product, the remaining time and
 * the rewards are then read from that cache and the remote configuration. Initialize must run
 * before InitializeData, because it creates the timer that is started there.
 */
using Engine.Time;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Purchases;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Application.Reward;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.SpecialOffer;

/// <summary>Keeps the offer current, and gives what was bought.</summary>
public sealed class SpecialOfferService(
    CustomUpdater customUpdater, SpecialOfferDataService data, SpecialOfferStateService state, SpecialOfferRemoteService remote,
    RemoteConfigs remoteConfigs, RewardService rewards, InAppPurchaseHistoryService history) : IService, IDataInitializable, ISeller
{
    private SecondTimer _end = null!;

    public SpecialOfferResponse? Offer => data.GetCachedBackendResponse();

    public IEnumerable<IAPConfigModel> Products => Config.IAPConfigModels;

    /// <summary>What the offer sells, if the configuration knows it.</summary>
    public IAPConfigModel? Product => Config.IAPConfigModels.Find(product => product.ProductId == Offer?.SegmentedOfferPackage?.IAPProductId);

    private SpecialOfferConfigModel Config => remoteConfigs.FirebaseRemoteConfigs.SpecialOfferConfigModel;

    public void Initialize()
    {
        _end = new SecondTimer(customUpdater);
        SignalBus.Get<CustomIntervalUpdateSignal>().Subscribe(Fetch);
    }

    public void Dispose() => _end.Cancel();

    public void InitializeData()
    {
        ScheduleSpecialOfferFetch();
        Fetch();
    }

    /// <summary>
    /// The cast drops fractions: 59.9 seconds left are given as 59.
    /// </summary>
    public int GetRemainingSeconds() => Offer is null or { IsFinished: true } ? 0 : (int)(GetEndDate() - TimeProvider.UtcNow).TotalSeconds;

    public DateTime GetEndDate() => DateTimeOffset.FromUnixTimeSeconds(Offer?.FinishTime ?? 0).UtcDateTime;

    /// <summary>Counted from 0.</summary>
    public int GetSpecialOfferPopupType() => Offer is null ? 0 : Offer.PopupType - 1;

    /// <summary>For reports.</summary>
    public string GetOfferName() => GetSpecialOfferPopupType() switch { 0 => "Poolside", 1 => "Sorcerer's", 2 => "Coastline", _ => "Nan-Poolside" };

    /// <summary>On the way to the store the offer comes first, now and then.</summary>
    public bool ShouldDisplaySpecialOfferBeforeStore() =>
        state.CanShowSpecialOffer() && Config.ShowFrequency > 0 && data.GetPopupTriggerCount() % Config.ShowFrequency == 0
        && data.GetPopupTriggerCount() < Config.ShowFrequency * Config.MaxShowCount;

    /// <summary>
    /// Moves the count that ShouldDisplaySpecialOfferBeforeStore tests. With a ShowFrequency of 3
    /// and a MaxShowCount of 2 the offer can come first at counts 0 and 3, and no more from 6 on.
    /// </summary>
    public void CountStoreOpening() => data.IncrementPopupTriggerCount();

    /// <summary>Each offer shows itself once.</summary>
    public bool ShouldForceShowPopup() => state.CanShowSpecialOffer() && !data.IsPopupShown();

    public void OnPopupOpened()
    {
        remote.CancelRequests();
        data.SetIsPopupShown();
    }

    public bool TryGrant(ApplyPurchaseSuccessCommand purchase)
    {
        // Tested before anything is changed or sent, since false hands the purchase to the next
        // seller. The configured list decides, not the current offer, so a product of an earlier
        // offer can still be granted.
        if (Config.IAPConfigModels.Find(product => product.ProductId == purchase.ProductId) is not { } bought)
            return false;
        if (ContextsContainer.Get<IAPService>().TryGetIAPModel(bought.ProductId, out var sold))
            EventSender.Instance.SendSpecialOfferPurchasedStat(sold);
        var contents = GetRewardsForProductId(bought.ProductId);
        if (purchase.IsDirect)
            rewards.GiveDirectlyRewards(CurrencyEarnReason.SpecialOffer, contents);
        else
            rewards.QueueBulkRewards(CurrencyEarnReason.SpecialOffer, contents);
        // A late purchase of another product leaves the current offer unbought.
        if (Offer?.SegmentedOfferPackage?.IAPProductId == bought.ProductId)
            data.SetIsPurchased();
        // Raises the purchase count and the dollar total. False does not bring adverts back,
        // because the history only ever adds to that flag.
        history.RecordInAppPurchase(bought.DollarEquivalent, bundleContainsNoAds: false);
        state.UpdateState();
        return true;
    }

    /// <summary>
    /// Falls back to the configured rewards, and reports it, when the cached offer does not sell
    /// this product, for example when the shop tells of a purchase after the offer has changed.
    /// </summary>
    private List<RewardModel> GetRewardsForProductId(string productId)
    {
        if (Offer?.SegmentedOfferPackage is { } package && package.IAPProductId == productId)
            return package.RewardModels;
        EventSender.Instance.SendSpecialOfferFallBackRewardsStat();
        return Config.FallBackRewardModels;
    }

    private void Fetch() => TryFetchCurrentEvent().Forget();

    private async Task TryFetchCurrentEvent()
    {
        var request = new SpecialOfferRequestModel { EventId = Offer?.EventId ?? "", EventType = Config.EventType };
        // One request at most in each run: a claim is considered only when no get is due.
        if (state.ShouldSendGetRequest())
            HandleSpecialOfferResponse(await remote.SendGetRequest(request));
        else if (state.ShouldSendClaimRequest())
            HandleSpecialOfferResponse(await remote.SendClaimRequest(request));
        state.UpdateState(); // the player's level may have changed it too
    }

    private void HandleSpecialOfferResponse(ApiResponse<SpecialOfferResponse> answer)
    {
        // Any other failure keeps the cached offer and its timer as they are.
        if (!answer.Success && !answer.IsNotAvailable())
            return;
        data.CacheBackendResponse(answer.Data);
        // Has to follow the caching, because the end date is read from the cached offer.
        ScheduleSpecialOfferFetch();
        if (state.GetState() == SpecialOfferState.WrongData)
            EventSender.Instance.SendWrongSpecialOfferDataStat();
    }

    /// <summary>
    /// Fires one second after the finish time, so that the state is worked out anew when the offer
    /// is already over.
    /// </summary>
    private void ScheduleSpecialOfferFetch() => _end.Start(
        () =>
        {
            state.UpdateState();
            Fetch();
        },
        GetEndDate().AddSeconds(1));
}
