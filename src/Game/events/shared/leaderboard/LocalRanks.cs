using Modules.Contexts.Application.Backend.Local;

namespace Modules.Contexts.Home.Leaderboards;

/// <summary>For the built-in backend: the rows of a tournament of the player with some of the usual others.</summary>
public static class LocalRanks
{
    /// <param name="most">What others could collect at the most, as in <see cref="Cast.ScoreOf"/>.</param>
    public static List<T> Of<T>(BackendCall call, EventWindow run, int others, int most, int ownScore)
        where T : RankedPlayer, new()
    {
        var own = call.Player;
        var rows = Cast.Of(run, others).ConvertAll(other => new T
        {
            NickName = other.Name, Score = Cast.ScoreOf(other, run, call.Now, most), PublicId = other.PublicId, ImageID = other.PictureFor(own), IsBot = true,
        });
        rows.Add(new T // the last one: with an equal score he stands behind
        {
            NickName = own.Name, Score = ownScore, PublicId = own.PublicId, ImageID = own.Picture, ImageUrl = own.PhotoUrl, IsMe = true,
        });
        rows.Rank();
        return rows;
    }
}
