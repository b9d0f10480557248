namespace Modules.Contexts.Application.Vibration;

public enum FeedBackConfigType
{
    /// <summary>One of the touches that the phone knows.</summary>
    Preset = 0,

    /// <summary>For a time.</summary>
    Continuous = 1,

    /// <summary>One short knock.</summary>
    Emphasis = 2,
}

public enum IosHapticPreset
{
    Light = 0,
    Medium = 1,
    Heavy = 2,
    Success = 3,
    Failure = 4,
}

/// <summary>One pulse. Amplitude and frequency go from 0 to 1, the time is in seconds.</summary>
public sealed record IosFeedback(
    FeedBackConfigType Type, IosHapticPreset Preset = default, float Amplitude = 1, float Frequency = 0.5f, float Time = 0);

public sealed class IosFeedbackConfig : FeedbackConfig
{
    public IosFeedback[] Feedbacks { get; init; } = [];

    protected override int Pulses => Feedbacks.Length;

    public override void Perform(int pulse, FeedbackRunner runner)
    {
        var feedback = Feedbacks[pulse];
        switch (feedback.Type)
        {
            case FeedBackConfigType.Preset:
                runner.PerformIosHapticFeedback(feedback.Preset);
                break;
            case FeedBackConfigType.Continuous:
                runner.PerformHapticFeedback(feedback.Amplitude, feedback.Frequency, feedback.Time);
                break;
            default:
                runner.PerformHapticFeedback(feedback.Amplitude, feedback.Frequency);
                break;
        }
    }
}

/// <summary>Patterns for the other kind of phone. The stand-in for the motor knows no frequency.</summary>
public sealed partial class FeedbackRunner
{
    private const float Knock = 0.01f;

    public void AddIosFeedback(IosFeedbackConfig config) => AddFeedback(config);

    public void PerformIosHapticFeedback(IosHapticPreset preset) => PerformAndroidHapticFeedback(preset switch
    {
        IosHapticPreset.Light => AndroidHapticFeedback.ClockTick,
        IosHapticPreset.Medium => AndroidHapticFeedback.VirtualKey,
        IosHapticPreset.Heavy => AndroidHapticFeedback.LongPress,
        IosHapticPreset.Success => AndroidHapticFeedback.Confirm,
        _ => AndroidHapticFeedback.Reject,
    });

    public void PerformHapticFeedback(float amplitude, float frequency) => PerformHapticFeedback(amplitude, frequency, Knock);

    public void PerformHapticFeedback(float amplitude, float frequency, float time) =>
        androidVibration.VibrateOneshot((long)(time * 1000), (int)(amplitude * 255));
}
