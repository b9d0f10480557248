/*
 * Supplies RunService with what is particular to the no-ads offer, and sells its product. The
 * overrides say when to ask, how to ask and where to keep the answer; the state service judges
 * whether the offer is active, and the data service holds the run. Pop-up, button and steps read
 * dates, rewards and product from here. A finished purchase arrives through TryGrant.
 */
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.Purchases;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.Events;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.NoAdsOffer;

/// <summary>Knows when the offer is on sale, and gives what was bought.</summary>
public sealed class NoAdsOfferService(
    NoAdsOfferStateService state, NoAdsOfferDataService data, NoAdsOfferRemoteService remote, RemoteConfigs remoteConfigs,
    IPlayerService playerService, RewardService rewards, InAppPurchaseHistoryService history) : RunService<NoAdsOfferResponse>, ISeller
{
    /// <summary>
    /// Kept in memory only, so a restart allows one more forced showing.
    /// </summary>
    private bool _isPopupShownOnce;

    public override IRun? Run => data.GetCachedResponse();

    /// <summary>
    /// Empty while no product is configured, so the offer then has nothing to sell.
    /// </summary>
    public IEnumerable<IAPConfigModel> Products => Product is { } product ? [product] : [];

    public IAPConfigModel? Product => Config.IAPConfigModel;

    protected override float AskingInterval => 120;

    protected override bool EndsWhenNotAvailable => true;

    private NoAdsOfferConfigModel Config => remoteConfigs.FirebaseRemoteConfigs.NoAdsOfferConfigModel;

    public bool CanShowLobbyButton() => state.IsActive();

    /// <summary>In the past when the offer is not on sale.</summary>
    public override DateTime GetEndDate() => state.IsActive() ? data.GetEndDate() : TimeProvider.UtcNow;

    /// <summary>
    /// A new list each time, so adding or removing entries doesn't change the config; the reward
    /// models in it are shared.
    /// </summary>
    public List<RewardModel> GetRewards() => [.. Config.RewardModels];

    /// <summary>New players are told of it, once a game.</summary>
    public bool ShouldForceShowPopup() => !_isPopupShownOnce && state.IsActive() && playerService.GetLevel() <= Config.ForceShowPopupLevelLimit;

    public void MarkPopupShown() => _isPopupShownOnce = true;

    public bool TryGrant(ApplyPurchaseSuccessCommand purchase)
    {
        // False tells the caller that the purchase belongs to something else, and nothing has been
        // given.
        if (Product is not { } product || product.ProductId != purchase.ProductId)
            return false;
        // A missing store model costs only the event; the grant goes on.
        if (ContextsContainer.Get<IAPService>().TryGetIAPModel(product.ProductId, out var sold))
            EventSender.Instance.SendNoAdsOfferPurchasedStat(sold);
        // The purchase carries the very list that is given below, so both tell of the same
        // rewards.
        purchase.Contents = GetRewards();
        // Queued rewards are handed out by GiveBulkRewards with the same reason, which
        // ShowNoAdsOfferPopupCommand calls once the pop-up is closed.
        if (purchase.IsDirect)
            rewards.GiveDirectlyRewards(CurrencyEarnReason.NoAdsOffer, purchase.Contents);
        else
            rewards.QueueBulkRewards(CurrencyEarnReason.NoAdsOffer, purchase.Contents);
        // The removal of adverts isn't in the reward list; it is recorded here, in the history
        // that the state service asks through HasNoAds.
        history.RecordInAppPurchase(product.DollarEquivalent, bundleContainsNoAds: true);
        return true;
    }

    /// <summary>A run that is known isn't asked for again before it has ended.</summary>
    protected override bool ShouldAsk() => state.ShouldSendGetRequest();

    protected override Task<ApiResponse<NoAdsOfferResponse>> Ask() => remote.SendGetRequest();

    /// <summary>
    /// A null answer empties the cache. The state can then become NoCache, in which ShouldAsk is
    /// true again.
    /// </summary>
    protected override void Keep(NoAdsOfferResponse? answer, bool isNew) => data.CacheBackendResponse(answer);

    protected override void UpdateState() => state.UpdateState();
}
