using Engine.Time;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.PermanentLeaderboard;

/// <summary>Keeps the lists of the world and of the player's country current. They rank by level, have no end and win nothing.</summary>
public sealed class PermanentLeaderboardService(
    PermanentLeaderboardRemoteService remote, PermanentLeaderboardDataService data, CustomUpdater customUpdater) : IService, IIntervalUpdate
{
    private const float AskingInterval = 120;

    public void Initialize()
    {
        UpdateLeaderboard().Forget();
        customUpdater.AddIntervalUpdate(this, AskingInterval);
    }

    public void Dispose() => customUpdater.RemoveIntervalUpdate(this);

    public void IntervalUpdate() => UpdateLeaderboard().Forget();

    /// <summary>Ends when there is an answer, or none to be had. It never throws.</summary>
    public async Task UpdateLeaderboard()
    {
        try
        {
            if (await remote.GetLeaderboard() is not { Success: true, Data: { } answer })
                return;
            if (answer.Players is { Count: > 0 } players)
                data.SetWorldLeaderboard(players);
            if (answer.CountryPlayers is { Count: > 0 } neighbours)
                data.SetCountryLeaderboard(neighbours, answer.Country);
            SignalBus.Get<PermanentLeaderboardUpdatedSignal>().Invoke();
        }
        catch (Exception error)
        {
            FirebaseCrashlyticsWrapper.LogExceptionImportant(new HandledException("UpdateLeaderboard " + error.Message, "LeaderboardService"));
        }
    }

    public List<LeaderboardPlayer> GetWorldLeaderboard() => data.GetCachedWorldLeaderboard();

    public List<LeaderboardPlayer> GetCountryLeaderboard() => data.GetCachedCountryLeaderboard();
}
