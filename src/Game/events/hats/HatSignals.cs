using System.Numerics;
using Modules.Contexts.Application.Reward;

namespace Modules.Infrastructure;

/// <summary>The streak tournament changed state.</summary>
public sealed class StreakTournamentLeaderboardStateChangedSignal : Signal;

/// <summary>New streak tournament standings arrived.</summary>
public sealed class StreakTournamentLeaderboardDataFetchedSignal : Signal;

/// <summary>Claim the streak tournament: this reward was shown, if any, and flies from this position.</summary>
public sealed class OpenClaimStreakTournamentPopupSignal : Signal<RewardModel?, Vector3>;
