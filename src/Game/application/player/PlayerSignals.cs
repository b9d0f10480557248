namespace Modules.Infrastructure;

/// <summary>A level was won.</summary>
public sealed class LevelWinSignal : Signal;

/// <summary>A level was lost or given up.</summary>
public sealed class LevelLoseSignal : Signal;

/// <summary>The player's level went up.</summary>
public sealed class LevelIncreasedSignal : Signal;

/// <summary>The permanent leaderboard changed.</summary>
public sealed class PermanentLeaderboardUpdatedSignal : Signal;
