using Modules.Contexts.Home.Leaderboards;
using Modules.Contexts.Home.StreakTournament;
using Modules.Contexts.Home.WeeklyTournament;
using Modules.Infrastructure;
using Newtonsoft.Json;

namespace Game.Tests.Events;

public sealed class LeaderboardTests
{
    private sealed class Player : RankedPlayer;

    [Theory]
    [InlineData("a9 b7 me5 c5 d2", 6, true, "a9 b7 me6 c5 d2")]
    [InlineData("a9 b7 me5 c5 d2", 7, true, "a9 b7 me7 c5 d2")] // behind those who had as much before
    [InlineData("a9 b7 me5 c5 d2", 30, true, "me30 a9 b7 c5 d2")]
    [InlineData("a9 b7 me5 c5 d2", 5, false, "a9 b7 me5 c5 d2")]
    [InlineData("a9 b7 me5 c5 d2", 4, false, "a9 b7 me5 c5 d2")] // the backend knows more: another device
    [InlineData("a9 b7", 30, false, "a9 b7")]
    public void The_own_score_is_merged_and_equal_ones_keep_their_order(string list, int own, bool isRaised, string expected)
    {
        List<Player> players = [.. list.Split(' ').Select((text, index) => new Player
        {
            NickName = text.TrimEnd("0123456789".ToCharArray()), Score = int.Parse(text.TrimStart("abcdme".ToCharArray())),
            IsMe = text.StartsWith("me"), Rank = index + 1,
        })];

        Assert.Equal(isRaised, players.RaiseOwn(own));

        Assert.Equal(expected, string.Join(' ', players.Select(player => $"{player.NickName}{player.Score}")));
        Assert.Equal(Enumerable.Range(1, players.Count), players.Select(player => player.Rank));
    }

    [Fact]
    public void A_kept_row_has_the_names_of_the_backend()
    {
        const string Row = """{"Nickname":"Pia","Score":5,"PublicID":"7","Rank":1,"IsMe":true,"IsBot":false,"ImageUrl":"","ImageID":"3"}""";

        Assert.Equal(Row, Json.Write(Json.Read<Player>(Row)));
    }

    [Fact]
    public void A_hole_among_the_players_of_an_answer_spoils_no_others()
    {
        Assert.True(Read<WeeklyGetLeaderboardResponse>().Players.Single().IsMe);
        Assert.True(Read<StreakGetLeaderboardResponse>().Players.Single().IsMe);

        static T Read<T>() => JsonSerializer.Create().Deserialize<T>(new JsonTextReader(new StringReader("""{"Players":[null,{"IsMe":true},null]}""")))!;
    }

    [Theory]
    [InlineData(-1, 0)]
    [InlineData(0, 0)]
    [InlineData(1, 500)]
    [InlineData(3, 150)]
    [InlineData(4, 50)]
    [InlineData(10, 50)]
    [InlineData(11, 0)]
    public void Each_rank_has_its_prize(int rank, int coins)
    {
        var prizes = new RankPrizes(500, 300, 150, 50, 10);

        Assert.Equal(coins, prizes.Of(rank));
        Assert.Equal(coins > 0, prizes.TryGetReward(rank, out var rewards));
        Assert.Equal(coins, rewards.Sum(reward => reward.Amount));
    }

    [Theory]
    [InlineData(20, 17, true)]
    [InlineData(20, 18, false)]
    [InlineData(20, 25, false)]
    [InlineData(0, 1, false)]
    [InlineData(20, 0, false)]
    public void Three_places_are_a_climb(int lastSeen, int rank, bool isClimb) => Assert.Equal(isClimb, Ranking.IsClimb(lastSeen, rank));
}
