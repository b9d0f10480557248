using Engine.Hosting;
using Engine.Time;
using Modules.Infrastructure;
using Newtonsoft.Json;

namespace Modules.Contexts.Home.PermanentLeaderboard;

/// <summary>
/// Keeps the lists in a file of their own: the settings are written as a whole, and a thousand players would make each save of the game
/// ten times as long.
/// </summary>
public sealed class LeaderboardFile : ISaveLoad<LeaderboardModel>
{
    private const string Folder = "leaderboard", Name = "LeaderboardModel.json";

    private int _saves;

    public void Save(LeaderboardModel data) => Write(++_saves, CopyOf(data)).Forget();

    /// <summary>What can't be read comes with the next answer.</summary>
    public LeaderboardModel Load()
    {
        try
        {
            return PersistentData.TryLoad(Folder, Name, out string text) ? Json.Read<LeaderboardModel>(text) ?? new LeaderboardModel() : new LeaderboardModel();
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            FirebaseCrashlyticsWrapper.LogException(error);
            return new LeaderboardModel();
        }
    }

    private async Task Write(int save, LeaderboardModel copy)
    {
        string text = await World.Current.Backstage.Make(() => Json.Write(copy));
        if (save != _saves)
            return; // a newer one is on its way
        try
        {
            PersistentData.Save(text, Folder, Name);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            FirebaseCrashlyticsWrapper.LogException(error);
        }
    }

    private static LeaderboardModel CopyOf(LeaderboardModel model) => new()
    {
        WorldLeaderboard = model.WorldLeaderboard.ConvertAll(row => row with { }),
        CountryLeaderboard = model.CountryLeaderboard.ConvertAll(row => row with { }),
        Country = model.Country,
    };
}
