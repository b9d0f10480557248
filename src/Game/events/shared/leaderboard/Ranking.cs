namespace Modules.Contexts.Home.Leaderboards;

/// <summary>Whoever has a place in a list: a row of an answer, or one that is shown.</summary>
public interface IRanked
{
    int Score { get; set; }

    /// <summary>Counted from 1.</summary>
    int Rank { get; set; }

    /// <summary>The player on this device.</summary>
    bool IsMe { get; }
}

/// <summary>The rules that all tournaments share: who stands where, with the player's own score as it is on this device.</summary>
public static class Ranking
{
    /// <summary>Fewer places are no reason to show anything.</summary>
    private const int LeastClimb = 3;

    /// <summary>The player's own row.</summary>
    public static T? Own<T>(this IReadOnlyList<T>? players)
        where T : class, IRanked => players?.FirstOrDefault(player => player.IsMe);

    /// <summary>The rows of an answer. A hole among them spoils no others.</summary>
    public static List<T> WithoutHoles<T>(this List<T>? players)
        where T : class, IRanked => players?.FindAll(player => player is not null) ?? [];

    /// <summary>Highest score first. Equal ones keep their order, so nobody jumps who has done nothing.</summary>
    public static void Rank<T>(this List<T> players)
        where T : class, IRanked
    {
        List<T> ranked = [.. players.OrderByDescending(player => player.Score)];
        for (int i = 0; i < ranked.Count; i++)
            (players[i] = ranked[i]).Rank = i + 1;
    }

    /// <summary>
    /// Merges the score of this device into an answer that is older: the own row rises to it, and all are ranked anew.
    /// </summary>
    /// <returns>False: the answer knows as much already, or more, and stays as it is.</returns>
    public static bool RaiseOwn<T>(this List<T> players, int score)
        where T : class, IRanked
    {
        if (players.Own() is not { } own || own.Score >= score)
            return false;
        own.Score = score;
        players.Rank();
        return true;
    }

    /// <summary>The player has climbed far enough since the list was last seen to be shown it. Rank 0: none.</summary>
    public static bool IsClimb(int lastSeenRank, int rank) => rank > 0 && lastSeenRank > 0 && rank <= lastSeenRank - LeastClimb;
}
