using Newtonsoft.Json;

namespace Modules.Contexts.Application.Backend;

public sealed class LoginRequestModel(string userId, string facebookId)
{
    [JsonProperty("user_id")]
    public string UserId { get; } = userId;

    [JsonProperty("facebook_id")]
    public string FacebookId { get; } = facebookId;
}

public sealed class LoginResponse
{
    [JsonProperty("user_id")]
    public string? UserId { get; set; }

    [JsonProperty("user_public_id")]
    public string? UserPublicId { get; set; }

    [JsonProperty("user_name")]
    public string? UserName { get; set; }

    [JsonProperty("token")]
    public string? Token { get; set; }

    /// <summary>The level that came with the copy in the cloud.</summary>
    [JsonProperty("progress")]
    public int Progress { get; set; }

    /// <summary>The copy has to be taken, whatever the levels say.</summary>
    [JsonProperty("force_fetch")]
    public bool ForceFetch { get; set; }
}
