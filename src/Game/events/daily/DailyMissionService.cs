using Engine.Hosting;
using Engine.Time;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.Events;

namespace Modules.Contexts.Home.DailyMission;

/// <summary>Counts wins for the missions of today, gives their rewards, and keeps what is left of a day for one last chance.</summary>
public sealed class DailyMissionService(
    DailyMissionStateService state, DailyMissionRemoteService remote, DailyMissionDataService data, RewardService rewards)
    : RunService<DailyMissionResponseModel>
{
    public const int BonusIndex = 3;

    private const double LongestWait = 1;

    private List<DailyMissionStepViewModel> _viewModelHolder = null!;
    private bool _isNotAvailable;
    private Task? _answer;

    public override DailyMissionLiveOpModel? Run => data.GetCachedLiveOpModel();

    protected override float AskingInterval => 120;

    protected override bool WaitsForLevelEnd => true;

    protected override bool EndsWhenNotAvailable => true;

    private DailyMissionConfigModel Config => state.GetConfig();

    private DailyMissionStepModel[] Missions => [Config.FirstMission, Config.SecondMission, Config.ThirdMission, Config.BonusMission];

    public override void Initialize()
    {
        _viewModelHolder ??= [];
        base.Initialize();
    }

    /// <summary>Ends when it is known what runs today, or after a moment.</summary>
    public Task WaitForNews() => _answer is { IsCompleted: false } answer ? World.Current.Time.Within(answer, LongestWait) : Task.CompletedTask;

    public bool IsLocalTimeIsUp() => TimeProvider.UtcNow >= GetEndDate();

    public string GetCurrentEventId() => Run?.EventId ?? "";

    public int GetFirstLevelToShow() => Config.FirstLevelToShow;

    public int GetWinCountNeededForBonusStep() => Config.BonusMission.NeededWinCount;

    public RewardModel GetBonusReward() => Config.BonusMission.RewardModel;

    public int GetClaimableStepCount() => GetInProgressViewModels().Count(step => step.StateType == DailyMissionStepState.Claimable);

    public int GetClaimedStepCount() => GetInProgressViewModels().Count(step => step.StateType == DailyMissionStepState.Claimed);

    public bool IsAllStepsClaimed() => data.GetCurrentStepStates().All(step => step == DailyMissionStepState.Claimed);

    public DailyMissionStepState GetBonusState() => GetInProgressViewModels()[BonusIndex].StateType;

    /// <summary>All three missions are reached, and the player has not been told yet.</summary>
    public bool CanUnlockBonusStep()
    {
        var missions = GetInProgressViewModels().Take(BonusIndex).ToList();
        return missions.TrueForAll(step => step.StateType is DailyMissionStepState.Claimable or DailyMissionStepState.Claimed)
            && missions.Exists(step => step.StateType == DailyMissionStepState.Claimable)
            && !data.GetIsForceShownOnBonusUnlocked();
    }

    public bool DoesPreviousStatesHaveClaimable() => data.GetPreviousStepStates().Contains(DailyMissionStepState.Claimable);

    public bool DoesPreviousStepsHaveState() => !data.GetPreviousStepStates().Contains(DailyMissionStepState.None);

    /// <summary>A loss would end a row of wins that counts.</summary>
    public bool ShouldShowAreYouSure() => state.GetState() == DailyMissionStateType.InProgress
        && data.GetCurrentStepStates()[BonusIndex] == DailyMissionStepState.InProgress
        && data.GetBonusWinCount() > 0 && data.GetBonusWinCount() < GetWinCountNeededForBonusStep();

    /// <summary>Today's missions and the bonus. It is one list, filled again each time: whoever holds it sees what has changed.</summary>
    public List<DailyMissionStepViewModel> GetInProgressViewModels() =>
        Describe(_viewModelHolder, [.. data.GetCurrentStepStates()], data.GetWinCount(), data.GetBonusWinCount());

    /// <summary>The missions of the day before.</summary>
    public List<DailyMissionStepViewModel> GetLastChanceViewModels() =>
        Describe([], [.. data.GetPreviousStepStates()], data.GetPreviousWinCount(), data.GetPreviousBonusWinCount(), isOver: true);

    /// <summary>Called before it is decided what to show: after midnight today's missions are those of the day before.</summary>
    public void OnPopUpViewRequested()
    {
        if (IsLocalTimeIsUp())
            TryFillPreviousEventData();
    }

    /// <summary>What the pop-up shows when it opens. That uses up a last chance, whether or not it is taken.</summary>
    public DailyMissionPopUpViewModel GetPopUpViewModelAndUpdateData(bool shouldShowLastSnapshot)
    {
        bool isLastChance = DoesPreviousStatesHaveClaimable();
        if (!isLastChance && !(shouldShowLastSnapshot && DoesPreviousStepsHaveState()))
            return new(false, false, GetCurrentEventId(), GetInProgressViewModels());
        var shown = new DailyMissionPopUpViewModel(isLastChance, !isLastChance, GetCurrentEventId(), GetLastChanceViewModels());
        if (isLastChance && Run is { } day && day.EventId == data.GetPreviousEventID())
            data.SetLastChanceShown(true);
        data.ForgetPrevious();
        return shown;
    }

    /// <summary>A level was won. While the bonus counts, only the bonus does.</summary>
    public void TryIncreaseWinCount()
    {
        if (data.GetCurrentStepStates()[BonusIndex] == DailyMissionStepState.InProgress)
        {
            data.IncreaseBonusWinCount();
            if (data.GetBonusWinCount() == GetWinCountNeededForBonusStep())
                EventSender.Instance.SendDailyMissionBonusClaimable();
            return;
        }

        data.IncreaseWinCount();
        for (int step = 0; step < BonusIndex; step++)
            if (Missions[step].NeededWinCount == data.GetWinCount())
                EventSender.Instance.SendDailyMissionStepClaimableEvent(step);
    }

    /// <summary>A level was lost. What the bonus needs, once reached, stays.</summary>
    public void TryResetBonusWinCountForBonusStep()
    {
        if (state.GetState() != DailyMissionStateType.InProgress
            || data.GetBonusWinCount() <= 0 || data.GetBonusWinCount() >= GetWinCountNeededForBonusStep())
            return;
        EventSender.Instance.SendDailyMissionBonusStreakBrokenEvent();
        data.SetBonusWinCount(0);
    }

    /// <summary>One of today's. Its reward is queued in the same moment, so a game that ends now still pays it.</summary>
    public void ClaimInProgressStep(int stepIndex)
    {
        data.SetCurrentStepStateAtIndex(stepIndex, DailyMissionStepState.Claimed);
        GiveStepRewards(stepIndex);
        if (stepIndex == BonusIndex || data.GetCurrentStepStates().Take(BonusIndex).Any(step => step != DailyMissionStepState.Claimed))
            return;
        data.SetCurrentStepStateAtIndex(BonusIndex, DailyMissionStepState.InProgress);
        EventSender.Instance.SendDailyMissionBonusUnlockedEvent();
    }

    /// <summary>Queues what a mission brings, today's or one of the day before. Whoever calls this shows it at once.</summary>
    public void GiveStepRewards(int stepIndex)
    {
        if (stepIndex == BonusIndex)
            rewards.QueueBulkReward(CurrencyEarnReason.DailyMission, GetBonusReward());
        else
            rewards.QueueReward(CurrencyEarnReason.DailyMission, Missions[stepIndex].RewardModel);
    }

    protected override bool ShouldAsk() => state.GetState()
        is DailyMissionStateType.NoCache or DailyMissionStateType.InProgress or DailyMissionStateType.LocalTimeIsUp;

    protected override Task<ApiResponse<DailyMissionResponseModel>> Ask()
    {
        var answer = SendQuestion();
        _answer = answer;
        return answer;
    }

    private async Task<ApiResponse<DailyMissionResponseModel>> SendQuestion()
    {
        var answer = await remote.SendRequest(new DailyMissionRequestModel { EventType = Config.EventType });
        _isNotAvailable = answer.IsNotAvailable();
        return answer;
    }

    protected override void Keep(DailyMissionResponseModel? answer, bool isNew)
    {
        if ((isNew || answer is null && !_isNotAvailable) && GetCurrentEventId() is { Length: > 0 } old)
            EventSender.Instance.SendDailyMissionFinishedEvent(old);
        if (isNew)
        {
            TryFillPreviousEventData();
            data.BeginDay();
            EventSender.Instance.SendDailyMissionStartedEvent(answer!.EventId);
        }

        data.SetCachedLiveOpModel(
            answer is null ? null : new() { EventId = answer.EventId, StartTime = answer.StartTime, FinishTime = answer.FinishTime });
    }

    protected override void UpdateState() => state.UpdateState();

    /// <summary>Puts the missions of a day apart that is over, for a last chance. A day on which nothing was reached takes away none.</summary>
    private void TryFillPreviousEventData()
    {
        if (GetCurrentEventId() is not { Length: > 0 } day || data.GetLastChanceShown())
            return;
        var states = GetInProgressViewModels().ConvertAll(step => step.StateType);
        if (states.Contains(DailyMissionStepState.Claimable) || !DoesPreviousStatesHaveClaimable())
            data.KeepAsPrevious(day, states);
    }

    /// <summary>While the bonus is locked it shows how many of the three are claimed.</summary>
    private List<DailyMissionStepViewModel> Describe(
        List<DailyMissionStepViewModel> steps, List<DailyMissionStepState> saved, int wins, int winsInRow, bool isOver = false)
    {
        steps.Clear();
        for (int i = 0; i < BonusIndex; i++)
            steps.Add(new(i, StateOf(i, wins), Missions[i].RewardModel, Missions[i].NeededWinCount, wins));
        int claimed = steps.Count(step => step.StateType == DailyMissionStepState.Claimed);
        bool isLocked = claimed < BonusIndex;
        int needed = isLocked ? BonusIndex : GetWinCountNeededForBonusStep(), reached = isLocked ? claimed : winsInRow;
        var bonus = isLocked && saved[BonusIndex] != DailyMissionStepState.Claimed ? DailyMissionStepState.BonusLocked : StateOf(BonusIndex, winsInRow);
        steps.Add(new(BonusIndex, bonus, GetBonusReward(), needed, reached));
        return steps;

        DailyMissionStepState StateOf(int i, int count) =>
            isOver || saved[i] == DailyMissionStepState.Claimed ? saved[i]
            : count < Missions[i].NeededWinCount ? DailyMissionStepState.InProgress
            : DailyMissionStepState.Claimable;
    }
}
