using Newtonsoft.Json;

namespace Modules.Contexts.Home.Events;

/// <summary>Asks for the run of an offer. Events have wire names of their own.</summary>
public abstract class EventRequestModel
{
    [JsonProperty("event_id")]
    public string EventId { get; set; } = "";

    [JsonProperty("event_type")]
    public int EventType { get; set; }
}

/// <summary>What the backend tells of the run of an offer.</summary>
public abstract class EventResponse : IRun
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
