using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Modules.Contexts.Application.Sync;

/// <summary>The copy of all models: each sync name with the text of its model.</summary>
public sealed class SyncRequestModel
{
    [JsonProperty("progress")]
    public int Progress { get; set; }

    [JsonProperty("data")]
    public JRaw? Data { get; set; }
}

public sealed class GetDataResponse
{
    [JsonProperty("data")]
    public JRaw? Data { get; set; }
}

public sealed class ChangeProfileRequestModel
{
    [JsonProperty("username")]
    public string UserName { get; set; } = "";

    [JsonProperty("image_id")]
    public string ImageId { get; set; } = "";
}

public sealed class FacebookSyncRequestModel
{
    [JsonProperty("fb_id")]
    public string FacebookId { get; set; } = "";

    [JsonProperty("fb_image_url")]
    public string FacebookImageUrl { get; set; } = "";

    [JsonProperty("fb_name")]
    public string? FacebookName { get; set; }
}

public sealed class FacebookSyncResponse
{
    [JsonProperty("progress")]
    public int Progress { get; set; }

    [JsonProperty("username")]
    public string? UserName { get; set; }
}
