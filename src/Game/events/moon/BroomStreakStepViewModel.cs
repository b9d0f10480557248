using Modules.Contexts.Application.Reward;

namespace Modules.Contexts.Home.BroomStreak;

/// <summary>One win count of the ladder, as the player saw it last.</summary>
public sealed record BroomStreakStepViewModel
{
    public int Step { get; init; }

    /// <summary>What its chest brings. None between two stops.</summary>
    public RewardModel? RewardModel { get; init; }

    public bool IsClaimed { get; init; }

    /// <summary>A win on the way between two stops.</summary>
    public bool IsIntermediateStep { get; init; }

    public int UpperMainStep { get; init; }

    public int LowerMainStep { get; init; }

    public int UpperCheckPointStep { get; init; }

    public int LowerCheckPointStep { get; init; }

    public int ChestType { get; init; }

    public bool IsCheckpoint { get; init; }

    /// <summary>Its chest lies open.</summary>
    public bool IsRewardClaimedAlready { get; init; }
}
