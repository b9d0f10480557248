using System.Globalization;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Home.Events;
using Modules.Contexts.Home.Leaderboards;
using Modules.Infrastructure;
using Newtonsoft.Json;

namespace Modules.Contexts.Home.StreakTournament;

public sealed class StreakGetLeaderboardRequest
{
    /// <summary>The player's level.</summary>
    [JsonProperty("progress")]
    public int Progress { get; set; }
}

public sealed class SetStreakRequest
{
    /// <summary>The player's hats.</summary>
    [JsonProperty("points")]
    public int Points { get; set; }

    [JsonProperty("progress")]
    public int Progress { get; set; }
}

public sealed class StreakLeaderboardClaimRequest;

/// <summary>One tournament with all its players, in the backend's order.</summary>
public class StreakGetLeaderboardResponse : IRun
{
    [JsonProperty(nameof(Players), ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public List<StreakLeaderBoardPlayer> Players { get => field; set => field = value.WithoutHoles(); } = [];

    [JsonProperty("startTime")]
    public long StartTime { get; set; }

    [JsonProperty("finishTime")]
    public long FinishTime { get; set; }

    [JsonProperty("isClaimed")]
    public bool IsClaimed { get; set; }

    [JsonProperty("isFinished")]
    public bool IsFinished { get; set; }

    /// <summary>The backend has no name for it. Another account's tournament may have begun in the same second.</summary>
    [JsonIgnore]
    public string EventId => StartTime == 0 ? "" : string.Create(
        CultureInfo.InvariantCulture, $"{StartTime} {Players.Own()?.PublicId ?? UserIdService.GivenId}");

    bool IRun.IsSettled => IsClaimed && IsFinished;
}

/// <summary>Tells of the tournament that follows the claimed one.</summary>
public sealed class StreakLeaderboardClaimResponse : StreakGetLeaderboardResponse;

public sealed class StreakLeaderBoardPlayer : RankedPlayer;

/// <summary>What the player has reached, apart from the hats.</summary>
public sealed class StreakModel
{
    public const int LastStep = 5;

    /// <summary>Which multiplier the next win has, from 1. While a level is played it reads 1: whoever closes the game has lost the streak.</summary>
    [Bounds(1, LastStep)]
    public int StreakCount { get; set; } = 1;

    /// <summary>The same without an upper end.</summary>
    [Bounds(1, int.MaxValue)]
    public int TotalStreakCount { get; set; } = 1;

    public bool IsLeaderboardShown { get; set; }

    [Bounds(0, 100_000)]
    public int StreakTournamentWinCount { get; set; }

    /// <summary>How things stood when the list was last seen; 0: not yet in this tournament.</summary>
    [Bounds(0, int.MaxValue)]
    public int LastSeenRank { get; set; }

    [Bounds(0, int.MaxValue)]
    public int LastSeenHat { get; set; }

    [Bounds(0, int.MaxValue)]
    public int LastSeenLevel { get; set; }
}
