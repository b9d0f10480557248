using Modules.Contexts.Application.Vibration;

namespace Modules.Infrastructure;

/// <summary>Play the haptic pattern of this kind.</summary>
public sealed class PlayVibrationSignal : Signal<VibrationType>;

/// <summary>The player switched vibration on or off.</summary>
public sealed class VibrationPreferenceChangedSignal : Signal<bool>;
