namespace Modules.Infrastructure;

/// <summary>Another day began, or today's missions are over.</summary>
public sealed class DailyMissionStateChangedSignal : Signal;

/// <summary>A daily mission reward was claimed.</summary>
public sealed class OnDailyMissionClaimedSignal : Signal;

/// <summary>Remove the daily missions button.</summary>
public sealed class CloseDailyMissionLobbyButton : Signal;

/// <summary>The daily missions pop-up closed.</summary>
public sealed class DailyMissionPopUpClosedSignal : Signal;
