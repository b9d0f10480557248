/*
 * Works out which state the weekly tournament is in and answers the questions that the home screen
 * and the page ask about it. No state is kept here: GetState derives it anew at each call from the
 * remote config, the player's level, the cached leaderboard and the remaining time. Questions such
 * as IsUnlocked and IsVisible build on GetState, so their answers can change as soon as the time
 * runs out.
 */
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Home.Events;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.WeeklyTournament;

public enum WeeklyTournamentStateType
{
    InProgress = 0,

    /// <summary>It is over and waits to be claimed.</summary>
    Result = 1,

    Disable = 2,
    InsufficientLevel = 3,
    NoCachedTournament = 4,
    NotFinishedAtBackendResponseButTimeIsUp = 5,
    FinishedAtBackendResponseButTimeIsNotUp = 6,
}

public sealed class WeeklyTournamentStateService(
    IPlayerService playerService, RemoteConfigs remoteConfigs, WeeklyTournamentDataService data, WeeklyTournamentService tournament)
    : RunStateService<WeeklyTournamentStateType, WeeklyTournamentLeaderboardStateChangedSignal>
{
    public WeeklyTournamentConfigModel GetConfig() => remoteConfigs.FirebaseRemoteConfigs.WeeklyTournamentConfigModel;

    /// <summary>
    /// The order of the checks decides which reason wins: a disabled tournament is Disable even for
    /// a player below the first level, and the finish flag is read only once a leaderboard is
    /// cached.
    /// </summary>
    public override WeeklyTournamentStateType GetState()
    {
        var config = GetConfig();
        if (!config.IsTournamentEnable)
            return WeeklyTournamentStateType.Disable;
        if (playerService.GetLevel() < config.FirstLevelToShow)
            return WeeklyTournamentStateType.InsufficientLevel;
        if (data.GetCachedLeaderboard() is not { } cup)
            return WeeklyTournamentStateType.NoCachedTournament;
        // The backend's flag and the remaining time can disagree. With IsFinished false and 0
        // seconds left, the state is NotFinishedAtBackendResponseButTimeIsUp, which neither takes
        // points nor counts as a result.
        return (cup.IsFinished, HasTimeLeft: tournament.GetRemainingSeconds() > 0) switch
        {
            (true, true) => WeeklyTournamentStateType.FinishedAtBackendResponseButTimeIsNotUp,
            (false, false) => WeeklyTournamentStateType.NotFinishedAtBackendResponseButTimeIsUp,
            (true, false) => WeeklyTournamentStateType.Result,
            (false, true) => WeeklyTournamentStateType.InProgress,
        };
    }

    public bool CanIncreaseScore() => GetState() == WeeklyTournamentStateType.InProgress;

    /// <summary>
    /// NoCachedTournament passes, so that the first leaderboard can be asked for at all; a result
    /// stops further requests.
    /// </summary>
    public bool ShouldSendGetLeaderboardRequest() => IsUnlocked() && !IsResultState();

    public bool IsVisible() => IsUnlocked() && GetState() != WeeklyTournamentStateType.NoCachedTournament;

    public bool IsUnlocked() => GetState() is not (WeeklyTournamentStateType.Disable or WeeklyTournamentStateType.InsufficientLevel);

    public bool ShouldHideLeaderboardTimer() => !IsVisible();

    public bool IsResultState() => GetState() == WeeklyTournamentStateType.Result;

    public bool IsNotIntroducedAndVisible() => IsVisible() && !data.IsWeeklyIntroduced();

    /// <summary>
    /// The &amp;&amp; binds before the ||, so the config flag holds back only a result: a visible
    /// tournament that is not yet introduced opens even when the flag is false.
    /// </summary>
    public bool ShouldOpenAutomaticallyOnLobbyReturn() =>
        IsResultState() && GetConfig().ShouldOpenAutomaticallyOnLobbyReturnOnResult || IsNotIntroducedAndVisible();

    public bool ShouldOpenAutomaticallyOnSessionStart() =>
        IsResultState() && GetConfig().ShouldOpenAutomaticallyOnSessionStartOnResult || IsNotIntroducedAndVisible();

    /// <summary>The player's rank is another than when he last looked.</summary>
    public bool ShouldShowNewFeatureAlertView() => data.DidUserRankChange() && data.GetLastFetchRank() > 0;
}
