using Modules.Contexts.Application.Sync;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.CanyonRoad;

/// <summary>Remembers the race and what the player has seen of it. Only his wins, and that he knows the race, go into the cloud save.</summary>
public sealed class CanyonRoadDataService(ISaveLoad<CanyonRoadModel> saveLoad)
    : SavedService<CanyonRoadModel, CanyonRoadSyncModel>(saveLoad, "CanyonRoadSyncModel"), IInitializable
{
    protected override CanyonRoadSyncModel SyncedPart
    {
        get => Model.CanyonRoadSyncModel;
        set => Model.CanyonRoadSyncModel = value;
    }

    public CanyonRoadCacheModel? GetCachedRace() => Model.CanyonRoadCache;

    public int GetScore() => Model.CanyonRoadCache?.Score ?? 0;

    public int GetLastSeenScore() => Model.CanyonRoadCache?.LastSeenScore ?? 0;

    public int GetWinRecord() => SyncedPart.WinRecord;

    public bool IsEventIntroducedEverInLifeTime() => SyncedPart.IsEventIntroducedEverInLifeTime;

    public bool IsJoinPopupIntroduced() => Model.IsJoinPopupIntroduced;

    /// <summary>What the backend told; none: the player is in no race any more.</summary>
    public void CacheRace(CanyonRoadResponseModel? answer, bool isNew)
    {
        if (isNew)
            Model.IsJoinPopupIntroduced = false;
        Model.CanyonRoadCache = answer is null ? null : Updated(isNew ? null : Model.CanyonRoadCache, answer);
        Mark();
    }

    public void IncreaseScore() => Change(race => race.MaxScoreReached = Math.Max(race.MaxScoreReached, ++race.Score));

    public void Fall() => Change(race => race.Score = CanyonRoadCacheModel.Fallen);

    public void UpdateLastSeen() => Change(race => race.LastSeenScore = race.Score);

    public void SetRewardGiven() => Change(race => race.IsRewardGiven = true);

    public void SetClaimedLocally() => Change(race => race.IsClaimedLocally = true);

    public void MarkEventIntroduced()
    {
        SyncedPart.IsEventIntroducedEverInLifeTime = true;
        Change(race => race.IsIntroduced = true);
        Mark();
    }

    public void IncreaseWinRecord()
    {
        SyncedPart.WinRecord++;
        Mark();
    }

    public void SetIsJoinPopupIntroduced(bool value)
    {
        Model.IsJoinPopupIntroduced = value;
        Mark();
    }

    private static CanyonRoadCacheModel Updated(CanyonRoadCacheModel? known, CanyonRoadResponseModel answer)
    {
        var race = known ?? new CanyonRoadCacheModel
        {
            TournamentId = answer.TournamentId,
            Score = answer.Score,
            LastSeenScore = answer.Score,
            MaxScoreReached = answer.MaxScoreReached,
        };
        race.Score = LatestOf(race.Score, answer.Score);
        race.MaxScoreReached = Math.Max(race.MaxScoreReached, race.Score);
        (race.StartTime, race.FinishTime, race.IsFinished) = (answer.StartTime, answer.FinishTime, answer.IsFinished);
        race.CanyonRoadUserDetailsBySteps = WithoutHoles(answer.CanyonRoadUserDetailsBySteps)
            .ToDictionary(step => step.Key, step => new CanyonRoadUserDetailsByStepsCacheModel
        {
            AllUserIds = [.. WithoutHoles(step.Value.AllUserIds)],
            LoserUserIds = [.. WithoutHoles(step.Value.LoserUserIds)],
            TotalUserCount = step.Value.TotalUserCount,
        });
        race.PlayerImages = new(WithoutHoles(answer.PlayerImages));
        return race;
    }

    /// <summary>A rock or a player that the answer names and says nothing of is as one that it leaves out.</summary>
    private static IEnumerable<KeyValuePair<string, T>> WithoutHoles<T>(Dictionary<string, T>? told) => (told ?? []).Where(item => item.Value is not null);

    private static IEnumerable<string> WithoutHoles(List<string>? told) => (told ?? []).Where(id => id is not null);

    /// <summary>An answer may be older than the last hop. Nobody goes back, and a fall is for good.</summary>
    private static int LatestOf(int own, int told) =>
        own == CanyonRoadCacheModel.Fallen || told == CanyonRoadCacheModel.Fallen ? CanyonRoadCacheModel.Fallen : Math.Max(own, told);

    private void Change(Action<CanyonRoadCacheModel> change)
    {
        if (Model.CanyonRoadCache is not { } race)
            return;
        change(race);
        Mark();
    }
}
