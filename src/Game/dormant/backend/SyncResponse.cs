/*
 * Maps the JSON field isSuccessful, which stays false when it is absent.
 */
using Newtonsoft.Json;

namespace Modules.Contexts.Application.Sync;

public sealed class SyncResponse
{
    [JsonProperty("isSuccessful")]
    public bool IsSuccessful { get; set; }
}
