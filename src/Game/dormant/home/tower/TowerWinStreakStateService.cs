using Modules.Contexts.Application.Player;
using Modules.Contexts.Home.BroomStreak;

namespace Modules.Contexts.Home.TowerWinStreak;

/// <summary>The states of Moon Ride, of which nobody is told.</summary>
public sealed class TowerWinStreakStateService(IPlayerService playerService, TowerWinStreakDataService data, TowerWinStreakConfigModel config)
{
    private bool IsInProgress => GetEventState() == BroomStreakStateType.InProgress;

    private bool IsAtTop => data.GetWinCount() >= data.MaxStep;

    private bool IsLedgeReached => data.Ladder.Any(step => step.Step > data.GetLastSeenWinCount() && step.Step <= data.GetWinCount());

    public TowerWinStreakConfigModel GetConfig() => config;

    public BroomStreakStateType GetEventState() =>
        BroomStreakStateService.StateOf(config.IsEnabled, playerService.GetLevel() >= config.FirstLevelToShow, data.GetCachedEventInfo());

    public BroomStreakPopUpState GetPopUpState() =>
        BroomStreakStateService.PopUpStateOf(GetEventState(), data.IsEventIntroducedEverInLifeTime(), IsAtTop);

    public bool ShouldFetchCurrentEvent() => GetEventState() is BroomStreakStateType.NoCachedEvent or BroomStreakStateType.ClaimedAndTimeIsUp;

    public bool CanIncreaseScore() => IsInProgress && !IsAtTop;

    public bool CanResetScore() => IsInProgress;

    public bool IsLobbyIconVisible() =>
        GetEventState() is BroomStreakStateType.NotIntroduced or BroomStreakStateType.InProgress or BroomStreakStateType.TimeIsUp;

    public bool IsLobbyIconVisibleAndNotIntroduced() => GetEventState() == BroomStreakStateType.NotIntroduced;

    /// <summary>There is news: it begins, it is over, or a ledge was reached.</summary>
    public bool ShouldOpenAutomaticallyOnSessionStart(out BroomStreakSource source)
    {
        source = BroomStreakStateService.SourceOf(GetEventState(), IsLedgeReached);
        return source != BroomStreakSource.None;
    }

    /// <summary>The same after a won level.</summary>
    public bool ShouldOpenAutomaticallyOnLobbyReturn(out BroomStreakSource source) => ShouldOpenAutomaticallyOnSessionStart(out source);

    public bool ShouldShowForceHomeWelcoming() => IsInProgress && IsLedgeReached;

    public bool ShouldShowBroomAnimationOnLobbyReturn() => IsInProgress && data.GetLastSeenWinCount() < data.GetWinCount();

    public bool ShouldShowTowerWinStreakBanner() => IsInProgress;

    public bool ShouldShowInLevelStreakView() =>
        config.ShouldShowInLevelIcon && GetEventState() is (BroomStreakStateType.InProgress or BroomStreakStateType.TimeIsUp);

    public bool ShouldShowOnAreYouSure() => IsInProgress && data.GetWinCount() > 0;
}
