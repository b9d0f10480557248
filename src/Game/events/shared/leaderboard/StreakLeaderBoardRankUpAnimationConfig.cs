using Engine.Animation;

namespace Modules.Contexts.Home.Leaderboards;

/// <summary>How the player's row climbs; times in seconds.</summary>
public sealed class StreakLeaderBoardRankUpAnimationConfig
{
    public static readonly StreakLeaderBoardRankUpAnimationConfig Default = new();

    /// <summary>Until a pop-up has come, and the old rank was seen.</summary>
    public float DelayBeforeStartingRankUpAnimation { get; init; } = 0.7f;

    public float ScaleUpForUserView { get; init; } = 1.09f;

    public float ScaleUpDuration { get; init; } = 0.2f;

    public Ease ScaleUpCurve { get; init; } = Ease.OutBack;

    /// <summary>For each place, up to the maximum.</summary>
    public float AnimMultiplier { get; init; } = 0.09f;

    public float MaxAnimDuration { get; init; } = 1.4f;

    /// <summary>Of the list, the row over it and its rank: they pass the others together.</summary>
    public Ease ScrollEase { get; init; } = Ease.InOutSine;

    public float MoveBelowElementsDownDuration { get; init; } = 0.2f;

    public float PlugInMoveDuration { get; init; } = 0.22f;

    public float ShineDuration { get; init; } = 0.5f;

    public float CalculateScrollDuration(int rankDelta) => Math.Min(MaxAnimDuration, AnimMultiplier * rankDelta);
}
