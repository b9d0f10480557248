namespace Modules.Infrastructure;

/// <summary>The player switched sound effects on or off.</summary>
public sealed class SoundEffectPreferenceChangedSignal : Signal<bool>;

/// <summary>The player switched music on or off.</summary>
public sealed class MusicPreferenceChangedSignal : Signal<bool>;
