namespace Modules.Contexts.Application.Vibration;

/// <summary>
/// Stands in for a phone's motor, which a desktop hasn't got: it feels nothing and remembers what it was asked for. A test that says
/// that it is supported reads it.
/// </summary>
public sealed class AndroidVibration
{
    private readonly List<AndroidHapticFeedback> _performed = [];

    public bool IsSupported { get; set; }

    public IReadOnlyList<AndroidHapticFeedback> Performed => _performed;

    public void PerformHapticFeedback(AndroidHapticFeedback feedback) => _performed.Add(feedback);
}
