using Engine.Hosting;
using Modules.Contexts.Application.Backend;
using Modules.Infrastructure;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Modules.Contexts.GamePlay.Levels;

public sealed class GetGivenSeedsRequestModel
{
    [JsonProperty("seed_names")]
    public List<string> SeedNames { get; init; } = [];
}

/// <summary>Fetches level files by seed.</summary>
public sealed class LevelModelRemoteService(HttpProxy httpProxy, BackendEnvironmentConfig backendEnvironmentConfig) : IRestartableService
{
    private const int ObjectsPerFrame = 10;

    /// <summary>The texts of the level files in the order of the seeds, or none when they can't be had.</summary>
    public async Task<List<string>?> GetGivenSeedsAsString(List<string> seeds)
    {
        try
        {
            var answer = await httpProxy.Post<string>(
                new Uri(backendEnvironmentConfig.ProductionEnvironmentSettings.GetGivenSeedsUri),
                new GetGivenSeedsRequestModel { SeedNames = seeds }, timeoutInSeconds: 15, connectionTimeOutInSeconds: 20, addDeviceInfoHeaders: true);
            if (!answer.Success)
                return null;
            List<string> texts = [];
            foreach (string text in Objects(answer.Data))
            {
                texts.Add(text);
                if (texts.Count % ObjectsPerFrame == 0)
                    await World.Current.Time.NextFrame(); // the player is in the middle of a level
            }

            return texts;
        }
        catch (Exception e)
        {
            FirebaseCrashlyticsWrapper.LogException(new HandledException($"Error on GetGivenSeedsAsString {e.Message}", "LevelModelRemoteService"));
            return null;
        }
    }

    /// <summary>Splits an answer that holds several JSON objects, one after another or as an array.</summary>
    public List<string> ParseSeedsJsonOptimized(string text) => [.. Objects(text)];

    private static IEnumerable<string> Objects(string text)
    {
        using var reader = new JsonTextReader(new StringReader(text)) { SupportMultipleContent = true, DateParseHandling = DateParseHandling.None };
        while (reader.Read())
            if (reader.TokenType == JsonToken.StartObject)
                yield return JObject.Load(reader).ToString(Formatting.None);
    }
}
