/*
 * Holds the last received world and country lists and replaces their rows when an answer comes.
 * Rows are recycled through a pool, so a thousand of them need not be allocated anew every two
 * minutes. The getters hand out the live lists, whose content changes in place.
 */
using Modules.Contexts.Application.Sync;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.PermanentLeaderboard;

/// <summary>Owns the rows of both lists. They change with each answer: copy them, never keep them.</summary>
public sealed class PermanentLeaderboardDataService(ISaveLoad<LeaderboardModel> saveLoad) : LocalService<LeaderboardModel>(saveLoad), IRestartableService
{
    private const int UsualRows = 1000;

    /// <summary>
    /// Made in Initialize, which must therefore run before either list is set.
    /// </summary>
    private BasicObjectPool<LeaderboardPlayer> _objectPool = null!;

    public override void Initialize()
    {
        base.Initialize();
        _objectPool = new BasicObjectPool<LeaderboardPlayer>(UsualRows);
    }

    public void Dispose()
    {
    }

    public List<LeaderboardPlayer> GetCachedWorldLeaderboard() => Model.WorldLeaderboard;

    public List<LeaderboardPlayer> GetCachedCountryLeaderboard() => Model.CountryLeaderboard;

    public void SetWorldLeaderboard(List<PermanentLeaderboardPlayerResponse> players) => Replace(Model.WorldLeaderboard, players);

    public void SetCountryLeaderboard(List<PermanentLeaderboardPlayerResponse> players, string? country)
    {
        Replace(Model.CountryLeaderboard, players);
        Model.Country = country;
    }

    private void Replace(List<LeaderboardPlayer> rows, List<PermanentLeaderboardPlayerResponse> players)
    {
        // The rows go back to the pool before the list is cleared, since afterwards nothing would
        // lead to them.
        rows.ForEach(_objectPool.Return);
        rows.Clear();
        foreach (var player in players)
        {
            // A row from the pool may still carry another player's values, so all seven properties
            // are overwritten. A property added to LeaderboardPlayer must be copied here too, or
            // it shows stale data.
            var row = _objectPool.Get();
            (row.PublicID, row.Nickname, row.Score, row.Rank) = (player.PublicID, player.Nickname, player.Score, player.Rank);
            (row.IsMe, row.ImageUrl, row.ImageID) = (player.IsMe, player.ImageUrl, player.ImageID);
            rows.Add(row);
        }

        Mark();
    }
}
