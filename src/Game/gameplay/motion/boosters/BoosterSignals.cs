namespace Modules.Infrastructure;

/// <summary>Make the boosters unusable.</summary>
public sealed class DisableBoosterUsage : Signal;

/// <summary>Make them usable again.</summary>
public sealed class EnableBoosterUsage : Signal;

/// <summary>Use the Undo booster.</summary>
public sealed class UndoBoosterSignal : Signal;

/// <summary>Use the Super Undo booster.</summary>
public sealed class SuperUndoBoosterSignal : Signal;

/// <summary>Use the Magnet booster.</summary>
public sealed class MagnetBoosterSignal : Signal;

/// <summary>Use the Shuffle booster.</summary>
public sealed class ShuffleBoosterSignal : Signal;
