using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Levels;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.Home.Events;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.KeyBlaze;

/// <summary>Keeps the event current and counts: keys for wins, more of them for wins in a row, and doors that they open.</summary>
public sealed partial class KeyBlazeService(
    KeyBlazeStateService stateService, KeyBlazeRemoteService remoteService, KeyBlazeDataService dataService,
    RemoteTimeService remoteTimeService, RewardService rewards) : RunService<KeyBlazeResponseModel>
{
    public const int MultiplierCount = 5;

    private static readonly int[] UsualMultipliers = [1, 2, 3, 4, 5];

    private bool _isLatestGiftGrandPrize;

    public override IRun? Run => dataService.GetCachedLiveOpModel();

    protected override string LastEventId => (dataService.GetCachedLiveOpModel() ?? dataService.GetPausedLiveOpModel())?.TournamentId ?? "";

    protected override float AskingInterval => 120;

    protected override bool WaitsForLevelEnd => true;

    protected override bool WaitsForLevelEndWhenOver => true;

    private KeyBlazeLadder Ladder => new(stateService.GetConfig().RewardSteps);

    public override void InitializeData()
    {
        base.InitializeData();
        CacheLastSeenProgressBarValues();
    }

    public bool IsRemoteTimeIsUp() => remoteTimeService.GetUniversalRemoteTime() >= GetEndDate();

    public bool IsLocalTimeIsUp() => TimeProvider.UtcNow >= GetEndDate();

    public IReadOnlyList<int> GetStreakMultipliers() =>
        stateService.GetConfig().StreakMultipliers is { Count: MultiplierCount } own ? own : UsualMultipliers;

    public int GetFirstLevelToShow() => stateService.GetConfig().FirstLevelToShow;

    /// <summary>Home has shown all that there is.</summary>
    public void CacheLastSeenProgressBarValues()
    {
        dataService.SetLastSeenRewardScore(dataService.GetRewardScore());
        dataService.SetLastSeenStreakMultiplierIndex(dataService.GetStreakMultiplierIndex());
    }

    /// <summary>A won level brings keys, and they open doors. What is behind those waits to be seen at home.</summary>
    public void OnLevelWon(LevelDifficultyType difficulty)
    {
        if (!stateService.ShouldIncreaseScore())
            return;
        EventSender.Instance.SendKeyBlazeKeyCollectedEvent(difficulty);
        IncreaseScoreAndStreakMultiplier(difficulty);
        var earned = GetEarnedRewardsAndSendStepCompletedEvent(difficulty);
        if (earned.Count == 0)
            return;
        rewards.QueueBulkRewards(CurrencyEarnReason.KeyBlaze, RewardUtil.MergeRewardsWithChests(earned));
        _isLatestGiftGrandPrize = IsAllStepsAreClaimed() && earned is [{ CurrencyType: not CurrencyType.Chest }];
        if (IsAllStepsAreClaimed())
            EventSender.Instance.SendKeyBlazeCompletedEvent();
    }

    /// <summary>Nothing of a loss is played at home: earlier wins stand in the bar already.</summary>
    public void OnLevelLost()
    {
        ResetStreakMultiplier();
        dataService.SetLastSeenRewardScore(dataService.GetRewardScore());
    }

    public void ResetStreakMultiplier()
    {
        dataService.SetStreakMultiplierIndex(0);
        dataService.SetLastSeenStreakMultiplierIndex(0);
    }

    public bool ShouldShowAreYouSure() =>
        !dataService.GetIsLastRewardClaimed() && stateService.ShouldShowAreYouSure() && dataService.GetStreakMultiplierIndex() > 0;

    /// <summary>The keys that the level in play would bring.</summary>
    public int GetLoseKeyCountOnAreYouSure() =>
        CalculateCollectedKeyCount(ContextsContainer.Get<ILevelManager>().CurrentLevel.LevelStats.GetLevelDifficulty());

    public int CalculateCollectedKeyCount(LevelDifficultyType difficulty) => FactorOf(difficulty) * GetMultiplierAmountForCurrentStep();

    public int GetMultiplierAmountForCurrentStep() => GetStreakMultipliers()[dataService.GetStreakMultiplierIndex()];

    protected override bool ShouldAsk() => stateService.ShouldSendRequest();

    protected override Task<ApiResponse<KeyBlazeResponseModel>> Ask() =>
        remoteService.SendRequest(new KeyBlazeRequestModel { EventType = stateService.GetConfig().EventType });

    protected override void Keep(KeyBlazeResponseModel? answer, bool isNew)
    {
        var before = dataService.GetCachedLiveOpModel();
        if (before is not null && before.TournamentId != answer?.EventId)
            EventSender.Instance.SendKeyBlazeFinishedEvent(before.TournamentId);
        if (answer is null)
        {
            dataService.SetPausedLiveOpModel(before);
            dataService.SetCachedLiveOpModel(null);
            return;
        }

        var run = isNew ? BeginAnew(answer.EventId) : before ?? dataService.GetPausedLiveOpModel()!;
        (run.StartTime, run.FinishTime) = (answer.StartTime, answer.FinishTime);
        dataService.SetCachedLiveOpModel(run);
        dataService.SetPausedLiveOpModel(null);
        if (before?.TournamentId != run.TournamentId)
            EventSender.Instance.SendKeyBlazeStartedEvent(run.TournamentId);
    }

    protected override void UpdateState() => stateService.UpdateState();

    private static int FactorOf(LevelDifficultyType difficulty) => difficulty switch
    {
        LevelDifficultyType.Hard => 3,
        LevelDifficultyType.SuperHard => 5,
        _ => 1,
    };

    private KeyBlazeLiveOpModel BeginAnew(string id)
    {
        dataService.SetRewardScore(0);
        ResetStreakMultiplier();
        dataService.SetIsFirstShown(false);
        return new KeyBlazeLiveOpModel { TournamentId = id };
    }

    private void IncreaseScoreAndStreakMultiplier(LevelDifficultyType difficulty)
    {
        CacheLastSeenProgressBarValues();
        dataService.SetLevelMultiplierForLevelWinAnimation(FactorOf(difficulty));
        dataService.SetRewardScore(dataService.GetRewardScore() + CalculateCollectedKeyCount(difficulty));
        dataService.SetStreakMultiplierIndex(Math.Min(dataService.GetStreakMultiplierIndex() + 1, MultiplierCount - 1));
        if (dataService.GetIsLastRewardClaimed() || !IsAllStepsAreClaimed())
            return;
        dataService.SetKeyBlazeWinCount(dataService.GetKeyBlazeWinCount() + 1);
        dataService.SetIsLastRewardClaimed(true);
    }

    /// <summary>What is behind the doors that the last win has opened.</summary>
    private List<RewardModel> GetEarnedRewardsAndSendStepCompletedEvent(LevelDifficultyType difficulty)
    {
        List<RewardModel> earned = [];
        var steps = stateService.GetConfig().RewardSteps;
        for (int step = Ladder.Walk(dataService.GetLastSeenRewardScore()).Opened; step < GetStepIndexInRewards(); step++)
        {
            earned.Add(steps[step].RewardModel);
            EventSender.Instance.SendKeyBlazeStepCompletedEvent(difficulty, step + 1, steps[step].NeededKeyCount);
            SignalBus.Get<LabNewsSignal>().Invoke(MagicLabTaskType.KeyBlazeStepReach, step + 1);
        }

        return earned;
    }
}
