using System.Numerics;
using Modules.Contexts.Application.Ads;
using Modules.Contexts.Application.Ads.Local;
using Modules.Contexts.Application.Attribution;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Infrastructure;

namespace Game.Tests.Application;

public sealed class AdTests : GameRun
{
    public AdTests()
    {
        Start(24);
        Host.RunUntil(Ads.IsRewardedReady, 3);
    }

    private static AdService Ads => ContextsContainer.Get<AdService>();

    private LocalAds Network => World.Scenes.Find("ApplicationScene")!.Roots.Select(root => root.GetBelow<LocalAds>()).First(ads => ads is not null)!;

    private LocalAdOutcome Outcome { set => World.Settings.SetText("LocalAds", value.ToString()); }

    [Fact]
    public void A_reward_is_earned_by_watching_to_the_end()
    {
        Assert.True(Host.Await(Ads.ShowRewarded(AdRequestSource.Rewarded2XCoin)));
        Assert.Equal(ContextsContainer.Get<CameraService>().HomeContextCamera, World.Camera);
    }

    [Fact]
    public void Closing_early_earns_nothing_and_the_next_ad_gets_ready()
    {
        using var block = new InputBlock(); // as every caller does
        var show = Ads.ShowRewarded(AdRequestSource.OneLifeRewarded);
        Host.Run(1);
        Game.TapAt(new Vector3(1004.6f, 8.8f, 0)); // the ad's own close button

        Assert.False(Host.Await(show));
        Host.RunUntil(Ads.IsRewardedReady, 3);
    }

    /// <summary>Only an enabled kind exists, from its level on, and not before the interval after the start has passed.</summary>
    [Theory]
    [InlineData(false, 20, 400, false)]
    [InlineData(true, 19, 400, false)]
    [InlineData(true, 20, 200, false)]
    [InlineData(true, 20, 400, true)]
    public void Interstitials_keep_their_rules(bool isEnabled, int level, int seconds, bool mayShow)
    {
        var configs = new AdConfigService(null!, Player);
        configs.SetAdConfigModels(
            new AdConfigModel { IsInterEnabled = isEnabled, FirstLevelToShowInter = 20, InterShowFrequencyInSeconds = 300 }, new());
        Player.SetLevel(level);
        var ads = new AdService(Network, ContextsContainer.Get<CustomUpdater>(), Player, configs, new LocalAttribution(), Clock);
        Host.Await(ads.Initialize(hasUserConsent: false));
        Host.Run(2);
        Clock.Advance(TimeSpan.FromSeconds(seconds));
        Assert.Equal(mayShow, ads.CanShowInterstitial());
        if (!mayShow)
            return;

        Host.Await(ads.ShowInterstitial(AdRequestSource.LevelWin));
        Host.Run(2);
        Assert.False(ads.CanShowInterstitial());
    }

    [Fact]
    public void Without_a_network_nothing_is_earned_and_it_is_asked_again_later()
    {
        Outcome = LocalAdOutcome.FailsToShow;
        Assert.False(Host.Await(Ads.ShowRewarded(AdRequestSource.OneLifeRewarded)));
        Outcome = LocalAdOutcome.NoneReady;
        Host.Run(5);
        Assert.False(Ads.IsRewardedReady());

        Outcome = LocalAdOutcome.Panel;
        Host.RunUntil(Ads.IsRewardedReady, 10);
    }
}
