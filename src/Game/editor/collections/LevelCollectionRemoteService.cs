using Modules.Contexts.Application.Backend;
using Modules.Infrastructure;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Modules.LevelEditor;

public sealed class GetLevelsResponse
{
    /// <summary>All file names of the store.</summary>
    [JsonProperty("data")] public List<string>? Levels { get; set; }
}

public sealed class SaveLevelRequestModel
{
    [JsonProperty("file_name")] public string FileName { get; set; } = "";

    /// <summary>Goes into the request as it is, not as a text in a text.</summary>
    [JsonProperty("data")] public JRaw Data { get; set; } = new("{}");
}

/// <summary>The calls of the store in which authors keep their levels. None of them throws; without an answer they give none.</summary>
public sealed class LevelCollectionRemoteService(HttpProxy httpProxy, BackendEnvironmentConfig backendEnvironmentConfig) : IService
{
    public Uri GetLevelsUri => At("/v1/get-levels");

    public Uri GetLevelUri => At("/v1/get-level");

    public Uri SaveLevelUri => At("/v1/put-level");

    public async Task<GetLevelsResponse?> GetLevels() => (await httpProxy.Get<GetLevelsResponse>(GetLevelsUri)).Data;

    /// <summary>The file as the store has it.</summary>
    public async Task<string?> GetLevel(string levelFileName) =>
        (await httpProxy.Post<string>(GetLevelUri, new Dictionary<string, string> { ["file_name"] = levelFileName })).Data;

    /// <summary>What the store says to it; none when it was not kept.</summary>
    public async Task<string?> SaveLevel(string levelFileName, string levelData) =>
        (await httpProxy.Post<string>(SaveLevelUri, new SaveLevelRequestModel { FileName = levelFileName, Data = new JRaw(levelData) })).Data;

    private Uri At(string path) => new UriBuilder(backendEnvironmentConfig.CurrentSettings.LevelStoreUrl) { Path = path }.Uri;
}
