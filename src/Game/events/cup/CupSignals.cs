namespace Modules.Infrastructure;

/// <summary>The weekly tournament changed state.</summary>
public sealed class WeeklyTournamentLeaderboardStateChangedSignal : Signal;

/// <summary>New weekly standings arrived.</summary>
public sealed class WeeklyTournamentLeaderboardDataFetchedSignal : Signal;

/// <summary>The player has seen the weekly tournament.</summary>
public sealed class WeeklyTournamentSeenByUserSignal : Signal;

/// <summary>Select the weekly tournament tab of the leaderboard page.</summary>
public sealed class SelectWeeklyTournamentTabSignal : Signal;
