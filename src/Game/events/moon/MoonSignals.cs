namespace Modules.Infrastructure;

/// <summary>The broom streak changed state.</summary>
public sealed class BroomStreakEventStateChangedSignal : Signal;

/// <summary>The broom streak count changed.</summary>
public sealed class BroomStreakCountChangedSignal : Signal;
