using Modules.Infrastructure;
using Newtonsoft.Json;

namespace Modules.Contexts.Home.Leaderboards;

/// <summary>One row of a tournament as the backend sends it and as it is kept: its names are fixed.</summary>
public abstract class RankedPlayer : IRanked
{
    [JsonProperty("Nickname")]
    public string NickName { get; set; } = "";

    [JsonProperty(nameof(Score))]
    [Bounds(0, int.MaxValue)]
    public int Score { get; set; }

    [JsonProperty("PublicID")]
    public string PublicId { get; set; } = "";

    [JsonProperty(nameof(Rank))]
    [Bounds(0, int.MaxValue)]
    public int Rank { get; set; }

    [JsonProperty(nameof(IsMe))]
    public bool IsMe { get; set; }

    [JsonProperty(nameof(IsBot))]
    public bool IsBot { get; set; }

    /// <summary>Where the photo is, if the picture is one.</summary>
    [JsonProperty(nameof(ImageUrl))]
    public string ImageUrl { get; set; } = "";

    [JsonProperty(nameof(ImageID))]
    public string ImageID { get; set; } = "";
}
