using Modules.Infrastructure;
using Newtonsoft.Json;

namespace Modules.Contexts.Home.Leaderboards;

/// <summary>One row of a tournament as the backend sends it.</summary>
public abstract class RankedPlayer
{
    [JsonProperty("Nickname")]
    public string NickName { get; set; } = "";

    [Bounds(0, int.MaxValue)]
    public int Score { get; set; }

    [JsonProperty("PublicID")]
    public string PublicId { get; set; } = "";

    /// <summary>Counted from 1.</summary>
    [Bounds(0, int.MaxValue)]
    public int Rank { get; set; }

    /// <summary>The player on this device.</summary>
    public bool IsMe { get; set; }

    public bool IsBot { get; set; }

    /// <summary>Where the photo is, if the picture is one.</summary>
    public string ImageUrl { get; set; } = "";

    public string ImageID { get; set; } = "";
}
