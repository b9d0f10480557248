using Modules.Contexts.Application.Ads;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Application.Sync;
using Modules.Infrastructure;
using TimeProvider = Modules.Infrastructure.TimeProvider;

namespace Game.Tests.Backend;

public sealed class OnlineServicesTests : GameRun
{
    private static BuiltInBackend Backend => BuiltInBackend.Current;

    /// <summary>The device's date was moved: the true one is asked for ever less often, and events go by the last answer.</summary>
    [Fact]
    public void A_clock_that_is_days_ahead_does_not_end_events()
    {
        Start(24);
        var remote = ContextsContainer.Get<RemoteTimeService>();
        Assert.Equal(TimeProvider.UtcNow, remote.GetUniversalRemoteTime());
        var told = remote.RemoteTime.ToUniversalTime();
        Backend.Suffer(BackendTrouble.Answers(500));
        Clock.Advance(TimeSpan.FromDays(2));

        int before = Backend.Asked(Backend.Addresses.GetTime).Count;
        double start = World.Time.Now;
        List<int> moments = [];
        while (moments.Count < 5)
        {
            Host.RunUntil(() => Backend.Asked(Backend.Addresses.GetTime).Count > before + moments.Count, 200);
            moments.Add((int)Math.Round(World.Time.Now - start));
        }

        Assert.All(moments.Zip(moments.Skip(1), (a, b) => b - a).Zip([21, 41, 81, 161]), pause =>
            Assert.InRange(pause.First, pause.Second, pause.Second * 1.03));
        Assert.Equal(told, remote.GetUniversalRemoteTime());
        Backend.Suffer(null);
        Host.RunUntil(remote.IsRemoteDaySameWithLocalDay, 310);
    }

    [Theory]
    [InlineData("on", 2)]
    [InlineData("500", 0)]
    public void News_are_asked_for_once_a_minute_if_there_is_a_login(string login, int expected)
    {
        Backend.Suffer(BackendTrouble.Parse(login), Backend.Addresses.LoginUrl);
        int ticks = 0;
        Start(24);
        SignalBus.Get<CustomIntervalUpdateSignal>().Subscribe(() => ticks++);
        Host.Run(121);
        Assert.Equal(expected, ticks);
    }

    [Fact]
    public void Offers_are_asked_for_every_two_minutes()
    {
        Start(45);
        string[] addresses = [Backend.Addresses.EndlessPortalGetUrl, Backend.Addresses.SpecialOfferGetUrl];
        int[] before = [.. addresses.Select(address => Backend.Asked(address).Count)];
        Host.Run(241);
        Assert.Equal([2, 2], addresses.Zip(before, (address, count) => Backend.Asked(address).Count - count));
    }

    [Fact]
    public void The_backend_may_choose_the_advertising_rules_of_a_player()
    {
        Start(24);
        var configs = ContextsContainer.Get<AdConfigService>();
        configs.SendGetRequest();
        Host.Run(1);
        Assert.Empty(Backend.Asked(Backend.Addresses.GetAdConfig)); // the deployment doesn't want it

        configs.SetAdConfigModels(new AdConfigModel { FirstLevelToShowInter = 20 }, new AdConfigModelFromBackend { IsEnabled = true, ConfigType = 3 });
        Backend.Post(Backend.Addresses.GetAdConfig, call => BackendAnswer.Of(
            new { firstLevelToShowInter = 90 + (int)call["config_type"], coinAmountNew2xRewardedForRegular = 2_000_000_000 }));
        configs.SendGetRequest();
        Host.Run(1);
        var rules = configs.GetAdConfigModel();
        Assert.Equal((93, 10_000), (rules.FirstLevelToShowInter, rules.CoinAmountNew2xRewardedForRegular)); // no typing error makes anybody rich
        Assert.DoesNotContain(UserIdService.GetUniqueDeviceID(), Backend.Asked(Backend.Addresses.GetAdConfig)[0].Body);

        Backend.Suffer(BackendTrouble.Answers(500));
        configs.SendGetRequest();
        Host.Run(1);
        Assert.Equal(93, configs.GetAdConfigModel().FirstLevelToShowInter);
        Backend.Suffer(BackendTrouble.NotAvailable);
        configs.SendGetRequest();
        Host.Run(1);
        Assert.Equal(20, configs.GetAdConfigModel().FirstLevelToShowInter);
    }

    [Fact]
    public void Whoever_deletes_all_is_a_new_player()
    {
        Start(24);
        ContextsContainer.Get<SyncService>().TrySyncAllData(shouldFetchSegment: false);
        Host.Run(1);
        PersistentData.DeleteAll();
        World.Settings.DeleteAll();
        ContextsContainer.Get<SyncService>().DeleteAllDataAsync();
        Host.Run(3);
        Settle();

        Restart(game =>
        {
            game.TapButton("Let's go");
            game.RunUntil(() => game.Finger is not null, "the first level begins");
            Assert.Equal((1, 500), (Player.GetLevel(), Coins));
        });
    }
}
