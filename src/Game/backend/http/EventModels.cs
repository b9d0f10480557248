using Newtonsoft.Json;

namespace Modules.Contexts.Application.Backend;

/// <summary>Asks for the run of an event or offer.</summary>
public abstract class EventRequestModel
{
    [JsonProperty("event_id")]
    public string EventId { get; set; } = "";

    [JsonProperty("event_type")]
    public int EventType { get; set; }
}

/// <summary>What the backend tells of each run. Times in seconds since 1970.</summary>
public abstract class EventResponse
{
    [JsonProperty("event_id")]
    public string EventId { get; set; } = "";

    [JsonProperty("event_start_time")]
    public long StartTime { get; set; }

    [JsonProperty("event_end_time")]
    public long FinishTime { get; set; }

    [JsonProperty("is_finished")]
    public bool IsFinished { get; set; }

    [JsonProperty("segment")]
    public string Segment { get; set; } = "";
}
