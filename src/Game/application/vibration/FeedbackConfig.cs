namespace Modules.Contexts.Application.Vibration;

/// <summary>The touches that a phone knows, by its own numbers.</summary>
public enum AndroidHapticFeedback
{
    LongPress = 0,
    VirtualKey = 1,
    FlagIgnoreGlobalSetting = 2,
    KeyboardPress = 3,
    ClockTick = 4,
    ContextClick = 6,
    KeyboardRelease = 7,
    VirtualKeyRelease = 8,
    TextHandleMove = 9,
    GestureStart = 12,
    GestureEnd = 13,
    Confirm = 16,
    Reject = 17,
    ToggleOn = 21,
    ToggleOff = 22,
    GestureThresholdActivate = 23,
    GestureThresholdDeactivate = 24,
    DragStart = 25,
    SegmentTick = 26,
    SegmentFrequentTick = 27,
}

/// <summary>One pattern: pulses, and the wait before each.</summary>
public abstract class FeedbackConfig
{
    /// <summary>In milliseconds, the first one from the start and each further one from the pulse before it.</summary>
    public int[] Delays { get; init; } = [];

    /// <summary>Of pulses that are due at the same time, those with the lower number come first.</summary>
    public int Priority { get; init; }

    public bool IsPlayable => Delays.Length > 0 && Delays.Length == Pulses;

    protected abstract int Pulses { get; }

    public abstract void Perform(int pulse, FeedbackRunner runner);
}

public sealed class AndroidFeedbackConfig : FeedbackConfig
{
    public AndroidHapticFeedback[] Feedbacks { get; init; } = [];

    protected override int Pulses => Feedbacks.Length;

    public override void Perform(int pulse, FeedbackRunner runner) => runner.PerformAndroidHapticFeedback(Feedbacks[pulse]);
}
