using System.Numerics;
using Modules.Contexts.Application.Reward;

namespace Modules.Infrastructure;

/// <summary>The streak tournament changed state.</summary>
public sealed class StreakTournamentLeaderboardStateChangedSignal : Signal;

/// <summary>New streak tournament standings arrived.</summary>
public sealed class StreakTournamentLeaderboardDataFetchedSignal : Signal;

/// <summary>Open the streak tournament claim for this reward, flying from this position.</summary>
public sealed class OpenClaimStreakTournamentPopupSignal : Signal<RewardModel, Vector3>;
