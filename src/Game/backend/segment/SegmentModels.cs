using Newtonsoft.Json;

namespace Modules.Contexts.Application.Backend;

public sealed class SegmentDataModel
{
    [JsonProperty("segment")]
    public string Segment { get; set; } = "";
}

public sealed class SegmentResponse
{
    [JsonProperty("segment")]
    public string? Segment { get; set; }

    [JsonProperty("is_ads_disabled")]
    public bool IsAdsDisabled { get; set; }
}
