using Modules.Contexts.Application.Player;
using Modules.Contexts.Home.Events;
using Modules.Contexts.Home.Leaderboards;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.StreakTournament;

public enum StreakTournamentStateType
{
    InProgress = 0,

    /// <summary>It is over, and its prize not yet claimed.</summary>
    Result = 1,

    /// <summary>There is a tournament, and the player has never seen one.</summary>
    FirstShowInLifeTime = 2,
    Disable = 3,
    LevelNotEnough = 4,

    /// <summary>Nothing is known, which after a start is so until the backend answers.</summary>
    NoInternetConnection = 5,
    TimeIsUpButNotFetchedFinishedStateYet = 6,
}

public sealed class StreakLeaderboardStateService(
    StreakTournamentService tournament, StreakTournamentConfigService config, StreakTournamentDataService data, IPlayerService player)
    : RunStateService<StreakTournamentStateType, StreakTournamentLeaderboardStateChangedSignal>
{
    public bool IsLeaderboardShown => data.StreakModel.IsLeaderboardShown;

    public override StreakTournamentStateType GetState()
    {
        if (!config.IsTournamentEnabled())
            return StreakTournamentStateType.Disable;
        if (player.GetLevel() < config.GetFirstLevelToShow())
            return StreakTournamentStateType.LevelNotEnough;
        if (tournament.Leaderboard is not { } leaderboard)
            return StreakTournamentStateType.NoInternetConnection;
        bool isOver = tournament.GetRemainingSeconds() <= 0;
        if (leaderboard.IsFinished != isOver)
            return isOver ? StreakTournamentStateType.TimeIsUpButNotFetchedFinishedStateYet : StreakTournamentStateType.NoInternetConnection;
        if (!IsLeaderboardShown)
            return StreakTournamentStateType.FirstShowInLifeTime;
        return isOver && !leaderboard.IsClaimed ? StreakTournamentStateType.Result : StreakTournamentStateType.InProgress;
    }

    public bool IsInProgress() => GetState() == StreakTournamentStateType.InProgress;

    public bool ShouldShowBanner() => IsInProgress() && config.IsBannerEnabled();

    public bool ShouldSendGetLeaderboardRequest() => GetState()
        is StreakTournamentStateType.InProgress or StreakTournamentStateType.FirstShowInLifeTime
        or StreakTournamentStateType.NoInternetConnection or StreakTournamentStateType.TimeIsUpButNotFetchedFinishedStateYet;

    /// <summary>The player's own row; none when no list is known.</summary>
    public StreakLeaderBoardPlayer? GetCachedAndManipulatedPlayer() => tournament.Leaderboard?.Players.Own();

    /// <summary>0 when the player is in no list.</summary>
    public int GetRank() => GetCachedAndManipulatedPlayer()?.Rank ?? 0;

    public void MarkLeaderboardShown()
    {
        data.SetLeaderboardShown();
        UpdateState();
    }
}
