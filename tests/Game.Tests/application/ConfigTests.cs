using Engine.Storage;
using Modules.Contexts.Application.Economy;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Infrastructure;
using Newtonsoft.Json.Linq;

namespace Game.Tests.Application;

public sealed class ConfigTests : GameTest
{
    [Theory]
    [InlineData("1.0", 7, 7)]
    [InlineData("0.9", 7, 5)]   // fetched by another version
    [InlineData("1.0", 0, 5)]   // an empty document
    [InlineData("1.0", 127, 9)] // more than a row of hearts
    public void A_fetched_economy_counts_only_when_it_can_be_played_with(string version, int lives, int expected)
    {
        var service = new FirebaseConfigPersistenceService("1.0");
        service.CacheConfigs(new FirebaseRemoteConfigs { ApplicationVersion = version, GameEconomyModel = new GameEconomyModel { MaxLifeAmount = lives } });

        Assert.Equal(expected, service.GetRemoteConfigs().GameEconomyModel.MaxLifeAmount);
    }

    [Theory]
    [InlineData("""{"applicationVersion":"1.0","levelsConfig":{"levelConfigModels":[{"seeds":[]}]}}""", "levels without boards")]
    [InlineData("""{"applicationVersion":"1.0","levelsConfig":{"levelConfigModels":[null]}}""", "levels without boards")]
    [InlineData("""{"applicationVersion":"1.0","levelsConfig":{"levelConf""", "ConfigCache Read")]
    public void Cached_levels_that_can_not_be_played_are_reported_and_left_out(string cached, string report)
    {
        ExpectFailure(report);
        PersistentData.Save(cached, "CorvelConfigs", "CorvelCachedRemoteConfigs");

        Assert.False(new CorvelConfigPersistenceService("1.0").TryGetCachedCorvelConfigsOrFallback(out var levels));

        Assert.True(levels.IsPlayable());
    }

    [Fact]
    public void Documents_that_ship_are_read_as_they_are_written()
    {
        var shipped = new FirebaseConfigPersistenceService("1.0").GetDefaultConfigs();
        foreach (var document in typeof(FirebaseRemoteConfigs).GetProperties())
            if (Resources.Text($"DefaultConfigs/{document.PropertyType.Name}") is { } text)
            {
                var read = JObject.Parse(Json.Write(document.GetValue(shipped)!));
                foreach (var (name, value) in JObject.Parse(text))
                    Assert.True(IsKept(value!, read[name]), $"{document.Name}: {name} is unknown or out of bounds.");
            }
    }

    [Fact]
    public void What_a_newer_economy_leaves_out_is_as_it_ships() =>
        Assert.Equal(Json.Write(new FirebaseConfigPersistenceService("1.0").GetDefaultConfigs().GameEconomyModel), Json.Write(new GameEconomyModel()));

    /// <summary>Models in a document may leave out what is as usual.</summary>
    private static bool IsKept(JToken written, JToken? read) => (written, read) switch
    {
        (JObject members, JObject found) => members.Properties().All(member => IsKept(member.Value, found[member.Name])),
        (JArray items, JArray found) => items.Count == found.Count && items.Zip(found).All(pair => IsKept(pair.First, pair.Second)),
        _ => read?.ToString() == written.ToString(),
    };
}
