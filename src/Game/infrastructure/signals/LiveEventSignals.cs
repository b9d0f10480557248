using System.Numerics;
using Modules.Contexts.Application.Reward;

namespace Modules.Infrastructure;

/// <summary>The streak tournament changed state.</summary>
public sealed class StreakTournamentLeaderboardStateChangedSignal : Signal;

/// <summary>New streak tournament standings arrived.</summary>
public sealed class StreakTournamentLeaderboardDataFetchedSignal : Signal;

/// <summary>Open the streak tournament claim for this reward, flying from this position.</summary>
public sealed class OpenClaimStreakTournamentPopupSignal : Signal<RewardModel, Vector3>;

/// <summary>The broom streak changed state.</summary>
public sealed class BroomStreakEventStateChangedSignal : Signal;

/// <summary>The broom streak count changed.</summary>
public sealed class BroomStreakCountChangedSignal : Signal;

/// <summary>A daily mission reward was claimed.</summary>
public sealed class OnDailyMissionClaimedSignal : Signal;

/// <summary>Remove the daily missions button.</summary>
public sealed class CloseDailyMissionLobbyButton : Signal;

/// <summary>The daily missions pop-up closed.</summary>
public sealed class DailyMissionPopUpClosedSignal : Signal;

/// <summary>The lab event changed state.</summary>
public sealed class MagicLabEventStateChangedSignal : Signal;

/// <summary>The lab tasks' progress changed.</summary>
public sealed class MagicLabTasksAreUpdated : Signal;

/// <summary>The lab pop-up opened.</summary>
public sealed class MagicLabPopUpOpenedSignal : Signal;

/// <summary>The weekly tournament changed state.</summary>
public sealed class WeeklyTournamentLeaderboardStateChangedSignal : Signal;

/// <summary>New weekly standings arrived.</summary>
public sealed class WeeklyTournamentLeaderboardDataFetchedSignal : Signal;

/// <summary>The player has seen the weekly tournament.</summary>
public sealed class WeeklyTournamentSeenByUserSignal : Signal;

/// <summary>Select the weekly tournament tab of the leaderboard page.</summary>
public sealed class SelectWeeklyTournamentTabSignal : Signal;

/// <summary>The Ruzive Zire challenge changed state.</summary>
public sealed class CanyonRoadEventStateChangedSignal : Signal;

/// <summary>The permanent leaderboard changed.</summary>
public sealed class PermanentLeaderboardUpdatedSignal : Signal;
