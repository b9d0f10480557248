namespace Modules.Infrastructure;

/// <summary>The player switched vibration on or off.</summary>
public sealed class VibrationPreferenceChangedSignal : Signal<bool>;
