/*
 * Joins the parts of the offer: the data service holds run and progress, the state service judges
 * them, the remote service asks for a run, and the rewards are given here. Free steps come in
 * through ClaimStepRewards, bought ones through TryGrant, which calls it when the product is that
 * of the current step. The state service reads steps and end date back from this class, so neither
 * may depend on GetState, or the calls would go round in a circle.
 */
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Purchases;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.Events;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.EndlessPortal;

/// <summary>Keeps the run current, knows where the player stands on its road, and gives what a step brings.</summary>
public sealed class EndlessPortalService(
    EndlessPortalDataService data, EndlessPortalStateService state, EndlessPortalRemoteService remote,
    RemoteConfigs remoteConfigs, RewardService rewards, InAppPurchaseHistoryService history) : RunService<EndlessPortalResponse>, ISeller
{
    public const int StepCountInUI = 6;

    public override EndlessPortalResponse? Run => data.GetCachedBackendResponse();

    /// <summary>
    /// Steps without a product fall out through OfType. A product sold on a road must be in this
    /// list, because TryGrant turns down what it doesn't find there.
    /// </summary>
    public IEnumerable<IAPConfigModel> Products => Config.FallbackStepsForUniqueInApps.Select(step => step.IAPConfigModel).OfType<IAPConfigModel>();

    protected override string LastEventId => data.GetEventId();

    protected override float AskingInterval => 120;

    protected override bool EndsWhenNotAvailable => state.ShouldSendClaimRequest();

    private EndlessOfferConfigModel Config => remoteConfigs.FirebaseRemoteConfigs.EndlessOfferConfigModel;

    /// <summary>
    /// A run marked as finished has no time left, whatever its end date says.
    /// </summary>
    public override int GetRemainingSeconds() => Run is { IsFinished: true } ? 0 : base.GetRemainingSeconds();

    public int GetCurrentStepIndex() => data.GetCurrentStepIndex();

    /// <summary>
    /// Without a run, or with one that brings no steps, the configured road counts. That one may be
    /// empty too, and GetStep needs at least one step.
    /// </summary>
    public List<EndlessPortalRewardStepModel> GetSteps() => Run is { Steps.Count: > 0 } run ? run.Steps : Config.FallbackSteps;

    /// <summary>So many steps ahead of the player. Behind the last step the first one comes again.</summary>
    public EndlessPortalRewardStepModel GetStep(int ahead = 0) => GetSteps()[(data.GetCurrentStepIndex() + ahead) % GetSteps().Count];

    /// <summary>Gives what the current step brings, and goes on to the next.</summary>
    public void ClaimStepRewards()
    {
        EventSender.Instance.SendEndlessPortalClaimStat();
        // Given before the index moves, since GetStep reads it; the other way round the player
        // would get the next step's rewards.
        rewards.GiveDirectlyRewards(CurrencyEarnReason.EndlessPortal, GetStep().RewardModels);
        // The index isn't wrapped here but in GetStep: on a road of 10 steps, index 12 is the
        // third step.
        data.SetCurrentStepIndex(data.GetCurrentStepIndex() + 1);
    }

    /// <summary>A step that is no longer the current one is paid as the configuration has it, and the player stays where he is.</summary>
    public bool TryGrant(ApplyPurchaseSuccessCommand purchase)
    {
        if (Config.FallbackStepsForUniqueInApps.Find(step => step.IAPConfigModel?.ProductId == purchase.ProductId) is not { } known)
            return false;
        if (ContextsContainer.Get<IAPService>().TryGetIAPModel(purchase.ProductId, out var sold))
            EventSender.Instance.SendEndlessPortalPurchaseStat(sold);
        // The count is checked first, as GetStep takes a remainder by it and would throw on an
        // empty road.
        if (GetSteps().Count > 0 && GetStep().IAPConfigModel?.ProductId == purchase.ProductId)
        {
            // Filled in before the claim, after which GetStep is already the next step.
            purchase.Contents = GetStep().RewardModels;
            ClaimStepRewards();
        }
        else
        {
            purchase.Contents = known.RewardModels;
            EventSender.Instance.SendEndlessPortalClaimedWithFallback(purchase.ProductId);
            rewards.GiveDirectlyRewards(CurrencyEarnReason.EndlessPortal, known.RewardModels);
        }

        history.RecordInAppPurchase(known.IAPConfigModel!.DollarEquivalent, bundleContainsNoAds: false);
        return true;
    }

    public void OnForceShownAtEventStart()
    {
        // The flag comes first, so that UpdateState sees the run as introduced.
        data.SetForceShownAtEventStart();
        state.UpdateState();
    }

    protected override bool ShouldAsk() => state.ShouldSendGetRequest() || state.ShouldSendClaimRequest();

    protected override Task<ApiResponse<EndlessPortalResponse>> Ask()
    {
        var request = new EndlessPortalRequestModel { EventId = Run?.EventId ?? "", EventType = Config.EventType };
        return state.ShouldSendClaimRequest() ? remote.SendClaimRequest(request) : remote.SendGetRequest(request);
    }

    protected override void Keep(EndlessPortalResponse? answer, bool isNew)
    {
        // Cached first, because GetRemainingSeconds below reads the run just kept. A new run that
        // is already over sends no started event.
        data.CacheBackendResponse(answer, isNew);
        if (isNew && GetRemainingSeconds() > 0)
            EventSender.Instance.SendEndlessPortalStartedStat();
    }

    protected override void UpdateState() => state.UpdateState();
}
