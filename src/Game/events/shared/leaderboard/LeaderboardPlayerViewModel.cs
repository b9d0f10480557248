namespace Modules.Contexts.Home.Leaderboards;

public enum LeaderboardMedalType
{
    None = 0,
    Golden = 1,
    Silver = 2,
    Bronze = 3,
}

/// <summary>One row of a leaderboard as it is shown. Each event derives its own from it.</summary>
public class LeaderboardPlayerViewModel : IRanked
{
    public LeaderboardPlayerViewModel()
    {
    }

    /// <param name="player">A row of the backend's.</param>
    /// <param name="coinReward">What its place is worth; 0 shows no coins.</param>
    public LeaderboardPlayerViewModel(RankedPlayer player, int coinReward)
    {
        (Rank, UserName, Score, IsMe, IsBot) = (player.Rank, player.NickName, player.Score, player.IsMe, player.IsBot);
        (UserId, ProfilePictureUrl, PictureId, CoinReward) = (player.PublicId, player.ImageUrl, player.ImageID, coinReward);
    }

    public LeaderboardMedalType MedalType => DetermineMedalType(Rank);

    public int Rank { get; set; }

    public string UserName { get; set; } = "";

    public int CoinReward { get; set; }

    public int Score { get; set; }

    public bool IsMe { get; set; }

    public bool IsBot { get; set; }

    public string UserId { get; set; } = "";

    public string ProfilePictureUrl { get; set; } = "";

    public string PictureId { get; set; } = "";

    public static LeaderboardMedalType DetermineMedalType(int rank) =>
        rank is >= 1 and <= 3 ? (LeaderboardMedalType)rank : LeaderboardMedalType.None;

    /// <summary>The same player with another score, to be shown at other places.</summary>
    internal LeaderboardPlayerViewModel With(int score)
    {
        var copy = (LeaderboardPlayerViewModel)MemberwiseClone();
        copy.Score = score;
        return copy;
    }
}
