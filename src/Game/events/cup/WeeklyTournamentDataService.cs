using Modules.Contexts.Application.Sync;
using Modules.Contexts.Home.Leaderboards;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.WeeklyTournament;

/// <summary>The player's points and the list. Only the won tournaments go into the backend's copy: all else comes with the next list.</summary>
public sealed class WeeklyTournamentDataService(ISaveLoad<WeeklyTournamentModel> saveLoad)
    : SavedService<WeeklyTournamentModel, WeeklyTournamentSyncModel>(saveLoad, "WeeklyTournamentSyncModel"), IInitializable
{
    protected override WeeklyTournamentSyncModel SyncedPart
    {
        get => new() { WinCount = Model.WinCount };
        set => Model = new WeeklyTournamentModel { WinCount = value.WinCount };
    }

    public WeeklyGetLeaderboardResponse? GetCachedLeaderboard() => Model.CachedLeaderboardResponse;

    public void CacheLeaderboardResponse(WeeklyGetLeaderboardResponse? response)
    {
        Model.CachedLeaderboardResponse = response;
        Mark();
    }

    /// <summary>-1: the player is in no list.</summary>
    public int GetRank() => GetCachedLeaderboard()?.Players.Own()?.Rank ?? -1;

    public int GetCurrentScore() => Model.Score;

    public void SetScore(int score)
    {
        Model.Score = score;
        Mark();
    }

    public int GetWeeklyTournamentWinCount() => Model.WinCount;

    public void IncreaseWinCount()
    {
        Model.WinCount++;
        Mark();
    }

    public bool IsWeeklyIntroduced() => Model.WeeklyIntroduced;

    public void MarkWeeklyIntroduced()
    {
        Model.WeeklyIntroduced = true;
        Mark();
    }

    public void SetLastSeenRank(int rank)
    {
        Model.LastSeenRank = rank;
        Mark();
    }

    public int GetLastFetchRank() => Model.LastFetchedRank;

    public void SetLastFetchedRank(int rank)
    {
        Model.LastFetchedRank = rank;
        Mark();
    }

    public bool DidUserRankChange() => Model.LastSeenRank != Model.LastFetchedRank;
}
