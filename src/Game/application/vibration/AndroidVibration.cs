namespace Modules.Contexts.Application.Vibration;

/// <summary>
/// Stands in for a phone's motor, which a desktop hasn't got: it feels nothing and remembers what it was asked for. A test that says
/// that it is supported reads it.
/// </summary>
public sealed class AndroidVibration
{
    private readonly List<AndroidHapticFeedback> _performed = [];
    private readonly List<(long Milliseconds, int Amplitude)> _vibrated = [];

    public bool IsSupported { get; set; }

    public IReadOnlyList<AndroidHapticFeedback> Performed => _performed;

    /// <summary>Amplitudes from 0, still, to 255.</summary>
    public IReadOnlyList<(long Milliseconds, int Amplitude)> Vibrated => _vibrated;

    public void PerformHapticFeedback(AndroidHapticFeedback feedback) => _performed.Add(feedback);

    public void VibrateOneshot(long milliseconds, int amplitude) => _vibrated.Add((milliseconds, amplitude));

    /// <param name="repeat">From which stretch it begins again; -1: it is felt once. Only the first round is noted.</param>
    public void VibrateWaveform(long[] pattern, int[] amplitudes, int repeat) => _vibrated.AddRange(pattern.Zip(amplitudes));
}
