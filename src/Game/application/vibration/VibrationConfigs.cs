/*
 * A fixed table from moments to patterns, each written as a priority followed by pairs of delay
 * and touch. Pattern splits the pairs into the two parallel arrays that a feedback configuration
 * needs. A lookup hands out the same instance each time, so progress of a running pattern must not
 * be kept in it.
 */
using Modules.Infrastructure;
using static Modules.Contexts.Application.Vibration.AndroidHapticFeedback;

namespace Modules.Contexts.Application.Vibration;

/// <summary>How each moment feels. What happens often is light, what ends a level is strong; moments without a pattern are still.</summary>
public sealed class VibrationConfigs
{
    /// <summary>
    /// Delays count from the pulse before, not from the start: LevelWin is felt at 0, 120 and 240
    /// milliseconds. Lower priorities go first when pulses meet in a frame, so matches and level
    /// ends come before button clicks. A moment entered twice would silently keep the later
    /// pattern.
    /// </summary>
    private readonly Dictionary<VibrationType, AndroidFeedbackConfig> _patterns = new()
    {
        [VibrationType.ButtonClick] = Pattern(2, (0, KeyboardPress)),
        [VibrationType.CollectableCar] = Pattern(1, (0, VirtualKey)),
        [VibrationType.NonCollectableCar] = Pattern(1, (0, ClockTick), (60, ClockTick)),
        [VibrationType.OnPreMatch] = Pattern(1, (0, ClockTick)),
        [VibrationType.OnMatch] = Pattern(0, (0, ContextClick), (50, KeyboardRelease)),
        [VibrationType.OnQuestionMarkBroken] = Pattern(1, (0, KeyboardPress), (40, ClockTick)),
        [VibrationType.OnCarSpawnFromTunnel] = Pattern(2, (0, ClockTick)),
        [VibrationType.ElevatorSpawn] = Pattern(1, (0, ClockTick), (90, KeyboardPress)),
        [VibrationType.MagnetMatch] = Pattern(0, (0, ClockTick), (60, ClockTick), (60, ContextClick)),
        [VibrationType.Shuffle] = Pattern(1, (0, ClockTick), (70, ClockTick), (70, ClockTick), (70, VirtualKey)),
        [VibrationType.SuperUndo] = Pattern(1, (0, VirtualKey)),
        [VibrationType.Undo] = Pattern(1, (0, VirtualKey)),
        [VibrationType.RewardSitToPosition] = Pattern(2, (0, ClockTick)),
        [VibrationType.LevelWin] = Pattern(0, (0, Confirm), (120, ContextClick), (120, LongPress)),
        [VibrationType.LevelLose] = Pattern(0, (0, Reject), (150, LongPress)),
    };

    /// <summary>
    /// Null for a moment that isn't in the table; the caller then plays nothing.
    /// </summary>
    public AndroidFeedbackConfig? GetVibration(VibrationType type) => _patterns.GetValueOrDefault(type);

    /// <summary>
    /// Both arrays come from the same pairs and so have equal length, without which a pattern isn't
    /// playable.
    /// </summary>
    private static AndroidFeedbackConfig Pattern(int priority, params (int Delay, AndroidHapticFeedback Feedback)[] pulses) => new()
    {
        Priority = priority,
        Delays = Array.ConvertAll(pulses, pulse => pulse.Delay),
        Feedbacks = Array.ConvertAll(pulses, pulse => pulse.Feedback),
    };
}
