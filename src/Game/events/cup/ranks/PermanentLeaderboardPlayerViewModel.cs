using Modules.Contexts.Application.Player;
using Modules.Contexts.Home.Leaderboards;

namespace Modules.Contexts.Home.PermanentLeaderboard;

/// <summary>A row as it is shown: it counts levels and wins no coins.</summary>
public sealed class PermanentLeaderboardPlayerViewModel : LeaderboardPlayerViewModel
{
    /// <summary>Rows in the order of their levels, with the player's own at the level of this moment, whether the backend sent one or not.</summary>
    public static List<LeaderboardPlayerViewModel> RowsOf(IReadOnlyList<LeaderboardPlayer> players, IPlayerService player)
    {
        List<LeaderboardPlayerViewModel> rows = [.. players.Select(Of)];
        if (rows.Count == 0)
            return rows;
        if (rows.Own() is null)
        {
            var profile = player.GetProfileInfo();
            rows.Add(new PermanentLeaderboardPlayerViewModel { UserId = profile.UserName, UserName = profile.UserName, PictureId = profile.ImageId,
                IsMe = true });
        }

        rows.Own()!.Score = player.GetLevel();
        rows.Rank();
        return rows;
    }

    private static PermanentLeaderboardPlayerViewModel Of(LeaderboardPlayer player) => new()
    {
        UserId = player.PublicID, UserName = player.Nickname, Score = player.Score, IsMe = player.IsMe, ProfilePictureUrl = player.ImageUrl,
        PictureId = player.ImageID,
    };
}
