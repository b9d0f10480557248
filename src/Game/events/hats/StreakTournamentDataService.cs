using Engine.Hosting;
using Modules.Contexts.Application.Sync;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.StreakTournament;

/// <summary>
/// Remembers streak, hats and what was last seen. The hats stay on this device, together with the tournament that they belong to: those of
/// an earlier one, or of another account, are never counted in the next.
/// </summary>
public sealed class StreakTournamentDataService(ISaveLoad<StreakModel> saveLoad)
    : SavedService<StreakModel>(saveLoad, "StreakModel"), IInitializable
{
    private const string HatCountKey = "HatCount", TournamentKey = "HatCountTournament";
    private const int NeverSet = -1;

    public StreakModel StreakModel => Model;

    /// <summary>The tournament that the hats belong to.</summary>
    public string TournamentId => World.Current.Settings.GetText(TournamentKey);

    /// <summary>-1 without any.</summary>
    public int GetCurrentHatCount() => World.Current.Settings.GetInt(HatCountKey, NeverSet);

    /// <summary>It is on disk with the end of this frame.</summary>
    public void SetHatCount(int hatCount) => World.Current.Settings.SetInt(HatCountKey, hatCount);

    public void SetHatCount(int hatCount, string tournamentId)
    {
        SetHatCount(hatCount);
        World.Current.Settings.SetText(TournamentKey, tournamentId);
    }

    public void SetStreakCount(int count, int totalCount)
    {
        (Model.StreakCount, Model.TotalStreakCount) = (count, totalCount);
        Mark();
    }

    public void SetLeaderboardShown()
    {
        Model.IsLeaderboardShown = true;
        Mark();
    }

    public void SetLastSeenLeaderboard(int lastSeenRank, int lastSeenHat, int lastSeenLevel)
    {
        (Model.LastSeenRank, Model.LastSeenHat, Model.LastSeenLevel) = (lastSeenRank, lastSeenHat, lastSeenLevel);
        Mark();
    }

    public void IncreaseStreakTournamentWinCount()
    {
        Model.StreakTournamentWinCount++;
        Mark();
    }

    public override void DeleteData()
    {
        base.DeleteData();
        SetHatCount(NeverSet, "");
    }
}
