using Modules.Contexts.Home.Events;
using Modules.Contexts.Home.Leaderboards;
using Modules.Infrastructure;
using Newtonsoft.Json;

namespace Modules.Contexts.Home.WeeklyTournament;

public sealed class WeeklyTournamentModel
{
    /// <summary>Tournaments that the player won.</summary>
    [Bounds(0, int.MaxValue)]
    public int WinCount { get; set; }

    /// <summary>The points of this device, in the tournament that is kept.</summary>
    [Bounds(0, int.MaxValue)]
    public int Score { get; set; }

    public int LastSeenRank { get; set; }

    /// <summary>After the last change of the list.</summary>
    public int LastFetchedRank { get; set; }

    public bool WeeklyIntroduced { get; set; }

    /// <summary>The list as it came, with the points of this device.</summary>
    public WeeklyGetLeaderboardResponse? CachedLeaderboardResponse { get; set; }
}

public sealed class WeeklyTournamentSyncModel
{
    [Bounds(0, int.MaxValue)]
    public int WinCount { get; set; }
}

public sealed class WeeklyGetLeaderboardRequest
{
    [JsonProperty("progress")]
    public int Progress { get; set; }
}

public class WeeklyGetLeaderboardResponse : IRun
{
    [JsonProperty("tournamentID")]
    public string TournamentId { get; set; } = "";

    [JsonProperty(nameof(Players), ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public List<WeeklyLeaderBoardPlayer> Players { get => field; set => field = value.WithoutHoles(); } = [];

    [JsonProperty("startTime")]
    public long StartTime { get; set; }

    [JsonProperty("finishTime")]
    public long FinishTime { get; set; }

    [JsonProperty("isClaimed")]
    public bool IsClaimed { get; set; }

    [JsonProperty("isFinished")]
    public bool IsFinished { get; set; }

    string IRun.EventId => TournamentId;

    bool IRun.IsSettled => IsClaimed;
}

public sealed class WeeklyLeaderBoardPlayer : RankedPlayer;

public sealed class SetWeeklyRequest
{
    [JsonProperty("points")]
    public int Points { get; set; }

    [JsonProperty("progress")]
    public int Progress { get; set; }

    [JsonProperty("tournament_id")]
    public string TournamentId { get; set; } = "";
}

/// <summary>Its name begins large, unlike that of the other two.</summary>
public sealed class WeeklyLeaderboardClaimRequest
{
    [JsonProperty(nameof(Progress))]
    public int Progress { get; set; }
}

/// <summary>The claimed tournament, or the next one.</summary>
public sealed class WeeklyLeaderboardClaimResponse : WeeklyGetLeaderboardResponse;
