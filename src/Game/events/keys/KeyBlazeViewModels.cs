using Modules.Contexts.Application.Reward;

namespace Modules.Contexts.Home.KeyBlaze;

/// <summary>A door as the lane shows it.</summary>
/// <param name="Rank">Counts from 1.</param>
/// <param name="RewardScore">The keys that it needs, counted from the door before.</param>
/// <param name="CurrentScore">How many of them the player has.</param>
public sealed record KeyBlazeRewardElementViewModel(
    RewardModel RewardModel, int Rank, int RewardScore, int CurrentScore, bool IsClaimed, bool IsCurrentReward, bool IsFirstReward, bool IsLastReward);

/// <summary>The bar on its way to one door.</summary>
/// <param name="CurrentProgress">Keys before the win.</param>
/// <param name="TargetProgress">Keys after it, all that the door needs at most.</param>
public sealed record KeyBlazeStepViewModel(int CurrentProgress, int MaxProgress, int TargetProgress, RewardModel? RewardModel)
{
    public bool OpensDoor => TargetProgress == MaxProgress && CurrentProgress < MaxProgress;
}

public readonly record struct KeyBlazeProgressViewModel(int StreakMultiplierIndex, int StreakMultiplierValue);

/// <summary>How a win is shown at home.</summary>
public enum KeyBlazeAnimationType
{
    NoAnimation = 0,
    OnlyProgressBar = 1,
    SoloReward = 2,
    MultiReward = 3,
    ChestReward = 4,
}
