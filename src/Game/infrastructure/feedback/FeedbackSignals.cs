namespace Modules.Infrastructure;

/// <summary>Start a music track.</summary>
public sealed class PlayMusic : Signal<SoundType>;

/// <summary>Stop the music.</summary>
public sealed class StopMusic : Signal;

/// <summary>Play a one-shot sound effect.</summary>
public sealed class PlayOneShotSoundEffect : Signal<SoundType>;

/// <summary>Play a sound effect on the effect source.</summary>
public sealed class PlaySoundEffect : Signal<SoundType>;

/// <summary>Start a looping effect.</summary>
public sealed class PlayLoopingSoundEffect : Signal<SoundType>;

/// <summary>Stop a looping effect.</summary>
public sealed class StopLoopingSoundEffect : Signal<SoundType>;

/// <summary>Stop every sound.</summary>
public sealed class StopAllSounds : Signal;

/// <summary>Play the haptic pattern of this kind.</summary>
public sealed class PlayVibrationSignal : Signal<VibrationType>;
