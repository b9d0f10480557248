using Modules.Contexts.Application.RemoteConfig;

namespace Game.Tests.Application;

public sealed class ConfigTests : GameTest
{
    [Theory]
    [InlineData("1.0", 7, 7)]
    [InlineData("0.9", 7, 5)]   // fetched by another version
    [InlineData("1.0", 0, 5)]   // an empty document
    public void A_fetched_economy_counts_only_when_it_can_be_played_with(string version, int lives, int expected)
    {
        var service = new FirebaseConfigPersistenceService("1.0");
        service.CacheConfigs(new FirebaseRemoteConfigs { ApplicationVersion = version, GameEconomyModel = new GameEconomyModel { MaxLifeAmount = lives } });

        Assert.Equal(expected, service.GetRemoteConfigs().GameEconomyModel.MaxLifeAmount);
    }
}
