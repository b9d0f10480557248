namespace Modules.Contexts.Home.BroomStreak;

/// <summary>Places and times of the climb, in units and seconds.</summary>
public sealed class BroomStreakAnimationsConfig
{
    public static readonly BroomStreakAnimationsConfig Default = new();

    public float BetweenStops { get; init; } = 5.1f;

    public float TrackX { get; init; } = -3.68f;

    public float CatX { get; init; } = -1.4f;

    public float StopX { get; init; } = 2.72f;

    /// <summary>So much of the sky shows above the last stop.</summary>
    public float AboveTop { get; init; } = 9;

    /// <summary>What a chest stands on, before and after it was reached.</summary>
    public (string Asleep, string Awake) Stop { get; init; } = ("events/moon/stop", "events/moon/stop-reached");

    /// <summary>From a stop's height to the middle of its picture.</summary>
    public float StopY { get; init; } = -0.58f;

    /// <summary>The last chest lies there.</summary>
    public bool EndsOnMoon { get; init; } = true;

    /// <summary>At rest the last flag stands at this height of the screen.</summary>
    public float LowestY { get; init; } = -7;

    /// <summary>The pop-up comes first.</summary>
    public float RiseDelayAfterStart { get; init; } = 0.8f;

    /// <summary>From one stop to the next, or less.</summary>
    public float ProgressDuration { get; init; } = 1.2f;

    public float LongestProgressDuration { get; init; } = 3;

    /// <summary>To so much a stop's number swells when it is reached, in a cloud of sparks. 1: neither.</summary>
    public float MainStepUnlockScale { get; init; } = 1;

    public float ChestOpenAnimationTime { get; init; } = 0.3f;

    /// <summary>A chest that was opened is looked at first.</summary>
    public float MoveToNextCheckPointIntervalTime { get; init; } = 1.5f;

    public float ScrollTweenDuration { get; init; } = 0.9f;

    /// <summary>Before she falls, chests that nobody saw open.</summary>
    public float MissedChestsDelay { get; init; } = 0.5f;

    public float MissedChestsDuration { get; init; } = 0.9f;

    public float CatFallDelay { get; init; } = 0.7f;

    public float CatFallDurationMultiplier { get; init; } = 0.11f;

    public (float Min, float Max) CatFallDurationMinMax { get; init; } = (0.6f, 1.4f);

    public float FallProgressBarDelayForFirstEverShow { get; init; } = 1.4f;

    public float FallProgressBarDurationForFirstEverShow { get; init; } = 3.2f;

    public float FallEndWaitDurationFirstEverShow { get; init; } = 0.3f;
}
