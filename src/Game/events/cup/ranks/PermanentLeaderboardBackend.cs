using System.Globalization;
using System.Text;
using Modules.Contexts.Application.Backend.Local;

namespace Modules.Contexts.Home.PermanentLeaderboard;

/// <summary>
/// Ranks the whole cast by level, and a quarter of it as the player's country. Only the first thousand are told, so whoever is behind them
/// is not in the list.
/// </summary>
public sealed class PermanentLeaderboardBackend : IBackendPart
{
    private const int Longest = 1000, Countries = 4;

    private DateTime _day;
    private string? _picture;
    private Row[] _world = [], _country = [];

    /// <param name="Text">All of the row but its rank: it is asked for every two minutes, also in play, and changes once a day.</param>
    private sealed record Row(int Level, string Text);

    public void AddTo(BuiltInBackend backend) => backend.Get(backend.Addresses.LeaderboardGetUrl, Answer);

    private BackendAnswer Answer(BackendCall call)
    {
        var own = call.Player;
        if (_day != call.Now.Date || _picture != own.Picture)
        {
            (_day, _picture) = (call.Now.Date, own.Picture);
            _world = ByLevel(Cast.World, own);
            _country = ByLevel(Cast.World.Where((_, index) => index % Countries == 0), own);
        }

        var ownRow = RowOf(own.PublicId, own.Name, own.Progress, own.Picture, own.PhotoUrl, isMe: true);
        var text = new StringBuilder("{\"p\":[");
        AddRanked(text, _world, ownRow);
        AddRanked(text.Append("],\"cP\":["), _country, ownRow);
        return new BackendAnswer(200, text.Append("],\"c\":\"Wexmoor\"}").ToString());
    }

    private Row[] ByLevel(IEnumerable<OtherPlayer> players, BackendPlayer own) =>
        [.. players.Select(player => RowOf(player.PublicId, player.Name, Cast.LevelOf(player, _day), player.PictureFor(own)))
            .OrderByDescending(row => row.Level)];

    private static Row RowOf(string id, string name, int level, string picture, string photo = "", bool isMe = false) =>
        new(level, BackendAnswer.Write(new { pI = id, n = name, s = level, iM = isMe, iU = photo, iI = picture })[..^1] + ",\"r\":");

    /// <param name="own">Level 0: nothing is known of the player yet.</param>
    private static void AddRanked(StringBuilder text, Row[] others, Row own)
    {
        var rows = own.Level == 0
            ? others
            : others.Where(row => row.Level >= own.Level).Append(own).Concat(others.Where(row => row.Level < own.Level));
        foreach (var (index, row) in rows.Take(Longest).Index())
            text.Append(index == 0 ? "" : ",").Append(row.Text).Append(CultureInfo.InvariantCulture, $"{index + 1}}}");
    }
}
