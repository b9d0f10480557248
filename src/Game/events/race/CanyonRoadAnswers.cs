using Modules.Contexts.Home.Events;
using Modules.Infrastructure;
using Newtonsoft.Json;

namespace Modules.Contexts.Home.CanyonRoad;

public class CanyonRoadGetRequestModel
{
    /// <summary>Empty: the player is in no race.</summary>
    [JsonProperty("tournament_id")]
    public string TournamentId { get; set; } = "";

    [JsonProperty("tournament_type")]
    public int TournamentType { get; set; }

    /// <summary>The rock; -1 in the sea.</summary>
    [JsonProperty("score")]
    public int Score { get; set; }
}

/// <summary>Tells the highest rock, also of somebody who fell.</summary>
public sealed class CanyonRoadClaimRequestModel : CanyonRoadGetRequestModel;

public sealed class CanyonRoadJoinRequestModel
{
    [JsonProperty("tournament_type")]
    public int TournamentType { get; set; }
}

public sealed class CanyonRoadGetNextTournamentStartTimeRequestModel
{
    [JsonProperty("tournament_type")]
    public int TournamentType { get; set; }
}

/// <summary>The player's race. Without an id there is none.</summary>
public sealed class CanyonRoadResponseModel : IRun
{
    [JsonProperty("tournament_id")]
    public string TournamentId { get; set; } = "";

    [JsonProperty("tournament_type")]
    public int TournamentType { get; set; }

    [JsonProperty("start_time")]
    public long StartTime { get; set; }

    [JsonProperty("finish_time")]
    public long FinishTime { get; set; }

    [JsonProperty("is_finished")]
    public bool IsFinished { get; set; }

    [JsonProperty("is_claimed")]
    public bool IsClaimed { get; set; }

    [JsonProperty("user_score")]
    [Bounds(CanyonRoadCacheModel.Fallen, CanyonRoadService.TopStep)]
    public int Score { get; set; }

    [JsonProperty("user_max_score")]
    [Bounds(0, CanyonRoadService.TopStep)]
    public int MaxScoreReached { get; set; }

    /// <summary>By the number of the rock. A backend may leave out those that nobody has reached yet.</summary>
    [JsonProperty("user_details_by_steps")]
    public Dictionary<string, CanyonRoadUserDetailsByStepsResponseModel>? CanyonRoadUserDetailsBySteps { get; set; }

    /// <summary>By user: the id of a built-in picture, which has one letter, or an address.</summary>
    [JsonProperty("players_images")]
    public Dictionary<string, string>? PlayerImages { get; set; }

    string IRun.EventId => TournamentId;

    bool IRun.IsSettled => IsClaimed;
}

public sealed class CanyonRoadUserDetailsByStepsResponseModel
{
    [JsonProperty("all_user_ids")]
    public List<string>? AllUserIds { get; set; }

    [JsonProperty("loser_user_ids")]
    public List<string>? LoserUserIds { get; set; }

    [JsonProperty("total_user_count")]
    [Bounds(0, 1_000_000)]
    public int TotalUserCount { get; set; }
}

/// <summary>When the next race can be joined, and until when. 0: there is none.</summary>
public sealed class CanyonRoadGetNextTournamentStartTimeResponseModel
{
    [JsonProperty("tournament_type")]
    public long TournamentType { get; set; }

    [JsonProperty("tournament_start_time")]
    public long TournamentStartTime { get; set; }

    [JsonProperty("tournament_end_time")]
    public long TournamentEndTime { get; set; }
}
