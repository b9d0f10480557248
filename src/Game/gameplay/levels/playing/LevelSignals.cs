namespace Modules.Infrastructure;

/// <summary>A level started, or play moved on to its next board.</summary>
public sealed class OnLevelStartedSignal : Signal;

/// <summary>Seconds left on the level timer.</summary>
public sealed class UpdateInLevelDurationSignal : Signal<int>;

/// <summary>The level timer paused or went on.</summary>
public sealed class InLevelTimerStateChangedSignal : Signal<bool>;
