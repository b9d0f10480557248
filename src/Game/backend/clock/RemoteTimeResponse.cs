using Newtonsoft.Json;

namespace Modules.Contexts.Application.Backend;

public sealed class RemoteTimeResponse
{
    [JsonProperty("current_time")]
    public long CurrentTime { get; set; }
}
