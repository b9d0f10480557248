using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Reward;

namespace Modules.Contexts.Home.KeyBlaze;

/// <summary>How far the player is, for all who show it.</summary>
public sealed partial class KeyBlazeService
{
    /// <summary>Gifts are behind the player's doors that he has not seen yet.</summary>
    public bool HasGifts => rewards.HasBulkRewardByCurrencyEarnReason(CurrencyEarnReason.KeyBlaze);

    /// <summary>The latest of them was behind the last door, and deserves a show of its own, however many levels were played since.</summary>
    public bool IsGrandPrizeWaiting => _isLatestGiftGrandPrize && HasGifts;

    /// <summary>To be shown alone. None: nothing waits.</summary>
    public RewardInAir? TakeLatestGift()
    {
        _isLatestGiftGrandPrize = false;
        return rewards.TakeLatestBulkReward(CurrencyEarnReason.KeyBlaze);
    }

    public int GetTotalKeyCountInRewards() => Ladder.TotalKeys;

    public bool IsAllStepsAreClaimed() => dataService.GetRewardScore() >= GetTotalKeyCountInRewards();

    /// <summary>The last door is open, and home has not shown it yet.</summary>
    public bool IsOnGrandPrize() => dataService.GetLastSeenRewardScore() < GetTotalKeyCountInRewards() && IsAllStepsAreClaimed();

    public int GetRewardStepsCount() => stateService.GetConfig().RewardSteps.Count;

    /// <summary>How many doors are open, which is the index of the next one.</summary>
    public int GetStepIndexInRewards() => Ladder.Walk(dataService.GetRewardScore()).Opened;

    /// <summary>For the lab, which counts only what runs.</summary>
    public int GetTotalCompletedStepCount() => stateService.CanGetScoreForMagicLab() ? GetStepIndexInRewards() : 0;

    /// <summary>The number of the next door, counted from 1.</summary>
    public int CurrentStepRank() => GetStepIndexInRewards() + 1;

    /// <summary>Keys that the next door still needs; 0 when all are open.</summary>
    public int CurrentStepNeeded()
    {
        var next = GetViewModel(getLastSeenView: false);
        return next.MaxProgress - next.CurrentProgress;
    }

    /// <summary>The doors as they stand with so many keys.</summary>
    public List<KeyBlazeRewardElementViewModel> GetProgressbarAllRewards(int totalRewardScore)
    {
        var steps = stateService.GetConfig().RewardSteps;
        var (opened, rest) = Ladder.Walk(totalRewardScore);
        return [.. steps.Select((step, i) => new KeyBlazeRewardElementViewModel(
            step.RewardModel, i + 1, step.NeededKeyCount, CurrentScore: i == opened ? rest : 0,
            IsClaimed: i < opened, IsCurrentReward: i == opened, IsFirstReward: i == 0, IsLastReward: i == steps.Count - 1))];
    }

    public KeyBlazeStepViewModel GetViewModel(bool getLastSeenView) =>
        Ladder.StepAt(getLastSeenView ? dataService.GetLastSeenRewardScore() : dataService.GetRewardScore());

    public KeyBlazeProgressViewModel GetMultiplierBarViewModel(bool shouldUseLastSeenValue)
    {
        int place = shouldUseLastSeenValue ? dataService.GetLastSeenStreakMultiplierIndex() : dataService.GetStreakMultiplierIndex();
        return new KeyBlazeProgressViewModel(place, GetStreakMultipliers()[place]);
    }

    /// <summary>The way of the bar from what home has shown to what the player has.</summary>
    public List<KeyBlazeStepViewModel> GetKeyBlazeAnimationSteps() => Ladder.StepsBetween(dataService.GetLastSeenRewardScore(), dataService.GetRewardScore());
}
