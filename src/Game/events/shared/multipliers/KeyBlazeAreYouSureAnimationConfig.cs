using Engine.Animation;

namespace Modules.Contexts.Home.Multipliers;

/// <summary>How a streak is lost, in the warnings of all events that have one; times in seconds from the beginning of each round.</summary>
public sealed record KeyBlazeAreYouSureAnimationConfig
{
    public static readonly KeyBlazeAreYouSureAnimationConfig Default = new();

    /// <summary>The place that is lost turns red.</summary>
    public float CurrentStepFlashTime { get; init; } = 0.2f;

    public float MovePivotTime { get; init; } = 0.9f;

    public float MovePivotDuration { get; init; } = 0.5f;

    public Curve MovePivotCurve { get; init; } = Curve.EaseInOut;

    /// <summary>The thing that is lost shakes.</summary>
    public float AnimationPlayTime { get; init; } = 1.2f;

    /// <summary>The place that is fallen back to turns red.</summary>
    public float TargetStepFlashTime { get; init; } = 1.45f;

    public float WarningFlashDuration { get; init; } = 0.16f;

    /// <summary>Back and forth count as two.</summary>
    public int FlashLoopCount { get; init; } = 4;

    public float DelayBeforeRestart { get; init; } = 0.9f;
}
