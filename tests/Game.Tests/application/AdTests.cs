using System.Numerics;
using Modules.Contexts.Application.Ads;
using Modules.Contexts.Application.Ads.Local;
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
        var close = World.Camera!.WorldToScreen(new Vector3(1004.6f, 8.8f, 0));
        World.Pointer.Press(new Vector2(close.X, close.Y));
        Host.Run(0.1);
        World.Pointer.Release(new Vector2(close.X, close.Y));

        Assert.False(Host.Await(show));
        Host.RunUntil(Ads.IsRewardedReady, 3);
    }

    [Fact]
    public void Without_a_network_nothing_is_earned_and_it_is_asked_again_later()
    {
        (Network.FailsToShow, Network.IsOffline) = (true, true);
        Assert.False(Host.Await(Ads.ShowRewarded(AdRequestSource.OneLifeRewarded)));
        Host.Run(5);
        Assert.False(Ads.IsRewardedReady());

        Network.IsOffline = false;
        Host.RunUntil(Ads.IsRewardedReady, 10);
    }
}
