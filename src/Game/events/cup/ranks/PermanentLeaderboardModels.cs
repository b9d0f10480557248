using Modules.Infrastructure;
using Newtonsoft.Json;

namespace Modules.Contexts.Home.PermanentLeaderboard;

/// <summary>The lists as they were last received.</summary>
public sealed class LeaderboardModel
{
    public List<LeaderboardPlayer> WorldLeaderboard { get; set; } = [];

    public List<LeaderboardPlayer> CountryLeaderboard { get; set; } = [];

    public string? Country { get; set; }
}

/// <summary>Rows are used again when the next answer comes: whoever needs one for longer copies it.</summary>
public sealed record LeaderboardPlayer
{
    public string PublicID { get; set; } = "";

    public string Nickname { get; set; } = "";

    /// <summary>The level.</summary>
    [Bounds(0, int.MaxValue)]
    public int Score { get; set; }

    /// <summary>As the backend counts; the page ranks anew.</summary>
    public int Rank { get; set; }

    public bool IsMe { get; set; }

    public string ImageUrl { get; set; } = "";

    public string ImageID { get; set; } = "";
}

public sealed class PermanentLeaderboardResponse
{
    [JsonProperty("p")]
    public List<PermanentLeaderboardPlayerResponse>? Players { get; set; }

    [JsonProperty("cP")]
    public List<PermanentLeaderboardPlayerResponse>? CountryPlayers { get; set; }

    [JsonProperty("c")]
    public string? Country { get; set; }
}

/// <summary>There are a thousand of them in an answer, so their names are short.</summary>
public sealed class PermanentLeaderboardPlayerResponse
{
    [JsonProperty("pI")]
    public string PublicID { get; set; } = "";

    [JsonProperty("n")]
    public string Nickname { get; set; } = "";

    [JsonProperty("s")]
    [Bounds(0, int.MaxValue)]
    public int Score { get; set; }

    [JsonProperty("r")]
    public int Rank { get; set; }

    [JsonProperty("iM")]
    public bool IsMe { get; set; }

    [JsonProperty("iU")]
    public string ImageUrl { get; set; } = "";

    [JsonProperty("iI")]
    public string ImageID { get; set; } = "";
}
