using Engine.Time;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Purchases;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Application.Reward;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.EndlessPortal;

/// <summary>Keeps the run current, knows where the player stands on its road, and gives what a step brings.</summary>
public sealed class EndlessPortalService(
    CustomUpdater customUpdater, EndlessPortalDataService data, EndlessPortalStateService state, EndlessPortalRemoteService remote,
    RemoteConfigs remoteConfigs, RewardService rewards, InAppPurchaseHistoryService history, IPopUpService popUpService)
    : IService, IDataInitializable, ISeller
{
    public const int StepCountInUI = 6;

    private SecondTimer _end = null!;

    public EndlessPortalResponse? Run => data.GetCachedBackendResponse();

    public IEnumerable<IAPConfigModel> Products => Config.FallbackStepsForUniqueInApps.Select(step => step.IAPConfigModel).OfType<IAPConfigModel>();

    private EndlessOfferConfigModel Config => remoteConfigs.FirebaseRemoteConfigs.EndlessOfferConfigModel;

    public void Initialize()
    {
        _end = new SecondTimer(customUpdater);
        SignalBus.Get<CustomIntervalUpdateSignal>().Subscribe(TryFetchCurrentEvent);
    }

    public void Dispose() => _end.Cancel();

    public void InitializeData()
    {
        FetchWhenOver();
        TryFetchCurrentEvent();
    }

    public DateTime GetEndDate() => DateTimeOffset.FromUnixTimeSeconds(Run?.FinishTime ?? 0).UtcDateTime;

    public int GetRemainingSeconds() => Run is null or { IsFinished: true } ? 0 : (int)(GetEndDate() - TimeProvider.UtcNow).TotalSeconds;

    public int GetCurrentStepIndex() => data.GetCurrentStepIndex();

    public List<EndlessPortalRewardStepModel> GetSteps() => Run is { Steps.Count: > 0 } run ? run.Steps : Config.FallbackSteps;

    /// <summary>So many steps ahead of the player. Behind the last step the first one comes again.</summary>
    public EndlessPortalRewardStepModel GetStep(int ahead = 0) => GetSteps()[(data.GetCurrentStepIndex() + ahead) % GetSteps().Count];

    /// <summary>Gives what the current step brings, and goes on to the next.</summary>
    public void ClaimStepRewards()
    {
        EventSender.Instance.SendEndlessPortalClaimStat();
        rewards.GiveDirectlyRewards(CurrencyEarnReason.EndlessPortal, GetStep().RewardModels);
        data.SetCurrentStepIndex(data.GetCurrentStepIndex() + 1);
    }

    /// <summary>A step that is no longer the current one is paid as the configuration has it, and the player stays where he is.</summary>
    public bool TryGrant(ApplyPurchaseSuccessCommand purchase)
    {
        if (Config.FallbackStepsForUniqueInApps.Find(step => step.IAPConfigModel?.ProductId == purchase.ProductId) is not { } known)
            return false;
        if (ContextsContainer.Get<IAPService>().TryGetIAPModel(purchase.ProductId, out var sold))
            EventSender.Instance.SendEndlessPortalPurchaseStat(sold);
        if (GetSteps().Count > 0 && GetStep().IAPConfigModel?.ProductId == purchase.ProductId)
        {
            ClaimStepRewards();
        }
        else
        {
            EventSender.Instance.SendEndlessPortalClaimedWithFallback(purchase.ProductId);
            rewards.GiveDirectlyRewards(CurrencyEarnReason.EndlessPortal, known.RewardModels);
        }

        history.RecordInAppPurchase(known.IAPConfigModel!.DollarEquivalent, bundleContainsNoAds: false);
        return true;
    }

    /// <summary>From now on the road doesn't change under the player.</summary>
    public void OnPopupOpened() => remote.CancelRequests();

    public void OnForceShownAtEventStart()
    {
        data.SetForceShownAtEventStart();
        state.UpdateState();
    }

    private void TryFetchCurrentEvent() => FetchCurrentEvent().Forget();

    private async Task FetchCurrentEvent()
    {
        state.UpdateState(); // the player's level may have changed it
        if (popUpService.IsPopUpOpen(nameof(EndlessPortalPopup)))
            return;
        var request = new EndlessPortalRequestModel { EventId = Run?.EventId ?? "", EventType = Config.EventType };
        if (state.ShouldSendGetRequest())
            Take(await remote.SendGetRequest(request));
        else if (state.ShouldSendClaimRequest())
            Take(await remote.SendClaimRequest(request));
    }

    private void Take(ApiResponse<EndlessPortalResponse> answer)
    {
        bool isOver = answer.IsNotAvailable() && state.ShouldSendClaimRequest();
        if (!answer.Success && !isOver)
            return;
        bool isNew = data.CacheBackendResponse(answer.Data);
        FetchWhenOver();
        state.UpdateState();
        if (isNew && GetRemainingSeconds() > 0)
            EventSender.Instance.SendEndlessPortalStartedStat();
    }

    private void FetchWhenOver() => _end.Start(TryFetchCurrentEvent, GetEndDate().AddSeconds(1));
}
