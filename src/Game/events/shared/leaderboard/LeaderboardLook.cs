namespace Modules.Contexts.Home.Leaderboards;

/// <summary>In what the leaderboard of one event differs from that of another.</summary>
public sealed record LeaderboardLook
{
    /// <summary>What is counted: <c>icons/hat</c>. None: the score is a plain number.</summary>
    public string? ScoreIcon { get; init; }

    /// <summary>The ranks win coins.</summary>
    public bool HasCoins { get; init; } = true;

    /// <summary>A plate lies behind each rank.</summary>
    public bool HasRankPlates { get; init; }

    /// <summary>Who has no score yet shows a 0 instead of nothing.</summary>
    public bool ShowsZero { get; init; }

    public float RowWidth { get; init; } = 9.5f;

    /// <summary>Said while the list is empty.</summary>
    public string Nobody { get; init; } = "Nobody is here yet.";

    /// <summary>Asks the backend again. With it there is a button while the list can't be had, or is empty.</summary>
    public Action? TryAgain { get; init; }
}

/// <summary>What stands in the list's place while it has no rows.</summary>
public enum LeaderboardFace
{
    Loading,
    NoConnection,
    Nobody,
}
