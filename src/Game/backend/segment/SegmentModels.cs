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

public sealed class RemoteTimeResponse
{
    [JsonProperty("current_time")]
    public long CurrentTime { get; set; }
}

public sealed class ServerCommunicationModel
{
    /// <summary>Between two questions of the features that ask for news all the time.</summary>
    public int CommunicationIntervalInSeconds { get; set; } = 60;
}
