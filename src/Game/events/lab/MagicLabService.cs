using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.Events;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.MagicLab;

/// <summary>Starts events, takes the progress that others tell of, and pays the chests.</summary>
public sealed class MagicLabService(
    MagicLabDataService data, MagicLabStateService state, MagicLabRemoteService remote, RemoteConfigs remoteConfigs, RewardService rewards,
    GameFeatures features)
    : RunService<MagicLabEventInfoResponse>
{
    private delegate bool Change(MagicLabTaskType type, int amount, out int stageIdOfCompletedTask);

    public override MagicLabCacheModel? Run => data.GetCachedEventInfo();

    public MagicLabStateService StateService => state;

    protected override float AskingInterval => 120;

    public override void Initialize()
    {
        base.Initialize();
        SignalBus.Get<LabNewsSignal>().Subscribe(OnNews);
    }

    public void TryIncreaseTaskProgress(MagicLabTaskType taskType, int increaseAmount) =>
        Progress(taskType, increaseAmount, data.IncreaseTaskProgressAndGetStageIfCompleted);

    public void TryReachTaskProgress(MagicLabTaskType taskType, int reachedProgress) =>
        Progress(taskType, reachedProgress, data.ReachTaskProgressAndGetStageIfCompleted);

    /// <summary>Made before <see cref="SyncLastSeen"/>, it tells what is new to the player.</summary>
    public MagicLabViewModel GetViewModel() => new(Run!, state.GetPopUpState());

    /// <summary>The player looks at the lab.</summary>
    public void SyncLastSeen()
    {
        data.SyncLastSeen();
        if (state.IsNotIntroduced())
            data.MarkEventIntroducedEverInLifeTime();
        state.UpdateState();
    }

    /// <summary>What the chest brings waits to be shown. Nothing happens to one that was claimed already.</summary>
    public bool TryClaimStage(int stageId)
    {
        if (data.TryClaimStage(stageId) is not { } chest)
            return false;
        rewards.QueueBulkRewards(CurrencyEarnReason.MagicLab, chest);
        return true;
    }

    /// <summary>The event is over for the player: all chests that are left wait to be shown together. It can't begin again.</summary>
    /// <returns>The last of their stages; 0: none was left.</returns>
    public int ClaimEvent()
    {
        var stages = data.GetClaimableStages();
        if (stages.Count > 0)
            rewards.QueueBulkRewards(CurrencyEarnReason.MagicLab, RewardModelUtil.MergeRewards(stages.SelectMany(stage => data.TryClaimStage(stage)!)));
        data.ClaimEvent();
        Settle();
        EventSender.Instance.SendMagicLabFinishedEvent();
        state.UpdateState();
        return stages.LastOrDefault();
    }

    public string GetEventId() => Run?.EventId ?? "";

    public string GetSegment() => Run?.Segment ?? "";

    public int GetCurrentStage() => data.GetCurrentStage();

    public int GetRemainingTaskInStage(int stageId) => data.GetRemainingTaskInStage(stageId);

    public int GetCompletedTaskCountInStage(int stageId) => data.GetCompletedTaskCountInStage(stageId);

    public int GetCompletedStageCount() => data.GetCompletedStageCount();

    public int GetClaimedChestCount() => data.GetClaimedChestCount();

    protected override bool ShouldAsk() => state.ShouldFetchCurrentEvent();

    protected override Task<ApiResponse<MagicLabEventInfoResponse>> Ask() =>
        remote.GetEventInfo(remoteConfigs.FirebaseRemoteConfigs.MagicLabConfigModel.EventType);

    protected override void Keep(MagicLabEventInfoResponse? answer, bool isNew)
    {
        if (answer is null || !isNew)
            return; // a settled event stays until another one begins
        if (!answer.IsPlayable())
        {
            FirebaseCrashlyticsWrapper.LogException(new HandledException($"The lab has no room for event \"{answer.EventId}\".", nameof(MagicLabService)));
            return;
        }

        if (data.GetClaimableStages().Count > 0)
            ClaimEvent(); // it was cut short
        data.StartNewEvent(answer);
        EventSender.Instance.SendMagicLabStartedEvent();
        foreach (var (type, reached) in features.ReachedForLab)
            Guard.Run(() => TryReachTaskProgress(type, reached()));
    }

    protected override void UpdateState() => state.UpdateState();

    private void OnNews(MagicLabTaskType type, int amount)
    {
        if (type is MagicLabTaskType.KeyBlazeStepReach or MagicLabTaskType.BroomStreakStepReach)
            TryReachTaskProgress(type, amount);
        else
            TryIncreaseTaskProgress(type, amount);
    }

    private void Progress(MagicLabTaskType type, int amount, Change change)
    {
        int before = GetCurrentStage();
        if (state.CanIncreaseTaskProgress() && change(type, amount, out int stage))
        {
            data.UpdateCurrentStage();
            EventSender.Instance.SendMagicLabTaskCompleted(before, stage, type);
            if (data.IsStageRewardsEligible(stage))
                EventSender.Instance.SendMagicLabStageCompleted(stage);
            if (data.IsAllTasksCompletedInAllStages())
                EventSender.Instance.SendMagicLabCompletedEvent();
        }

        SignalBus.Get<MagicLabTasksAreUpdated>().Announce();
    }
}
