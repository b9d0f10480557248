using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.BroomStreak;

namespace Modules.Contexts.Home.TowerWinStreak;

/// <summary>No deployment has one. As it is made, the tower is switched off.</summary>
public sealed class TowerWinStreakConfigModel
{
    public bool IsEnabled { get; set; }

    public int EventType { get; set; }

    public bool ShouldShowInLevelIcon { get; set; }

    public int FirstLevelToShow { get; set; }

    public List<TowerWinStreakStepConfigModel> Steps { get; set; } = [];
}

public sealed class TowerWinStreakStepConfigModel
{
    public int Step { get; set; }

    public RewardModel? RewardModel { get; set; }
}

public sealed class TowerWinStreakModel
{
    public int MaxWinCountRecord { get; set; }

    public int MaxWinCount { get; set; }

    public int WinCount { get; set; }

    public int LastSeenWinCount { get; set; }

    public int LastSeenWinCountBeforeReset { get; set; }

    public bool IsEventIntroducedEverInLifeTime { get; set; }

    public BroomStreakCache? TowerWinStreakCache { get; set; }

    /// <summary>Of the ring at home, as it was last seen.</summary>
    public float CircleProgressBarFillRatio { get; set; }
}
