using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Purchases;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.Events;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.SpecialOffer;

/// <summary>Keeps the offer current, and gives what was bought.</summary>
public sealed class SpecialOfferService(
    SpecialOfferDataService data, SpecialOfferStateService state, SpecialOfferRemoteService remote,
    RemoteConfigs remoteConfigs, RewardService rewards, InAppPurchaseHistoryService history) : RunService<SpecialOfferResponse>, ISeller
{
    public override SpecialOfferResponse? Run => data.GetCachedBackendResponse();

    public IEnumerable<IAPConfigModel> Products => Config.IAPConfigModels;

    /// <summary>What the offer sells, if the configuration knows it.</summary>
    public IAPConfigModel? Product => Config.IAPConfigModels.Find(product => product.ProductId == Run?.SegmentedOfferPackage?.IAPProductId);

    protected override float AskingInterval => 120;

    protected override bool EndsWhenNotAvailable => true;

    private SpecialOfferConfigModel Config => remoteConfigs.FirebaseRemoteConfigs.SpecialOfferConfigModel;

    public override int GetRemainingSeconds() => Run is { IsFinished: true } ? 0 : base.GetRemainingSeconds();

    /// <summary>Counted from 0.</summary>
    public int GetSpecialOfferPopupType() => Run is null ? 0 : Run.PopupType - 1;

    /// <summary>For reports.</summary>
    public string GetOfferName() => GetSpecialOfferPopupType() switch { 0 => "Poolside", 1 => "Sorcerer's", 2 => "Coastline", _ => "Nan-Poolside" };

    /// <summary>On the way to the store the offer comes first, now and then.</summary>
    public bool ShouldDisplaySpecialOfferBeforeStore() =>
        state.CanShowSpecialOffer() && Config.ShowFrequency > 0 && data.GetPopupTriggerCount() % Config.ShowFrequency == 0
        && data.GetPopupTriggerCount() < Config.ShowFrequency * Config.MaxShowCount;

    public void CountStoreOpening() => data.IncrementPopupTriggerCount();

    public async Task ShowBeforeStore(SpecialOfferPopupImpressionSource source)
    {
        if (ShouldDisplaySpecialOfferBeforeStore())
            await new ShowSpecialOfferPopupCommand(source).ExecuteAsync();
        CountStoreOpening();
    }

    /// <summary>Each offer shows itself once.</summary>
    public bool ShouldForceShowPopup() => state.CanShowSpecialOffer() && !data.IsPopupShown();

    public void OnPopupOpened() => data.SetIsPopupShown();

    public bool TryGrant(ApplyPurchaseSuccessCommand purchase)
    {
        if (Config.IAPConfigModels.Find(product => product.ProductId == purchase.ProductId) is not { } bought)
            return false;
        if (ContextsContainer.Get<IAPService>().TryGetIAPModel(bought.ProductId, out var sold))
            EventSender.Instance.SendSpecialOfferPurchasedStat(sold);
        purchase.Contents = GetRewardsForProductId(bought.ProductId);
        if (purchase.IsDirect)
            rewards.GiveDirectlyRewards(CurrencyEarnReason.SpecialOffer, purchase.Contents);
        else
            rewards.QueueBulkRewards(CurrencyEarnReason.SpecialOffer, purchase.Contents);
        if (Run?.SegmentedOfferPackage?.IAPProductId == bought.ProductId)
            data.SetIsPurchased();
        history.RecordInAppPurchase(bought.DollarEquivalent, bundleContainsNoAds: false);
        state.UpdateState();
        return true;
    }

    /// <summary>An offer that the answer calls over or bought is claimed at once.</summary>
    protected override async Task AskFirst()
    {
        await base.AskFirst();
        if (state.ShouldSendClaimRequest())
            await base.AskFirst();
    }

    protected override bool ShouldAsk() => state.ShouldSendGetRequest() || state.ShouldSendClaimRequest();

    protected override Task<ApiResponse<SpecialOfferResponse>> Ask()
    {
        var request = new SpecialOfferRequestModel { EventId = Run?.EventId ?? "", EventType = Config.EventType };
        return state.ShouldSendClaimRequest() ? remote.SendClaimRequest(request) : remote.SendGetRequest(request);
    }

    protected override void Keep(SpecialOfferResponse? answer, bool isNew)
    {
        data.CacheBackendResponse(answer);
        if (state.GetState() == SpecialOfferState.WrongData)
            EventSender.Instance.SendWrongSpecialOfferDataStat();
    }

    protected override void UpdateState() => state.UpdateState();

    private List<RewardModel> GetRewardsForProductId(string productId)
    {
        if (Run?.SegmentedOfferPackage is { } package && package.IAPProductId == productId)
            return package.RewardModels;
        EventSender.Instance.SendSpecialOfferFallBackRewardsStat();
        return Config.FallBackRewardModels;
    }
}
