using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Home.Rating;
using Modules.Infrastructure;

namespace Game.Tests.Home;

public sealed class RatingTests : GameRun
{
    private readonly Reviews _reviews = new();

    protected override bool HasEvents => false;

    [Fact]
    public void Who_reaches_a_chosen_level_is_asked_for_stars()
    {
        Start(24);
        ContextsContainer.Get<RemoteConfigs>().FirebaseRemoteConfigs.RateUsConfigV2.RateUsLevels = [24];
        Game.TapButton("Level 24");
        Settle();
        GoHomeAsWinner();
        Game.RunUntil(() => Game.HasButton("Later"), "the question is there");
        Assert.False(Game.HasButton("Rate"));
        Game.TapButton("icons/star-empty");
        Game.TapButton("Rate");
        Game.TapButton("Level 24");
    }

    [Theory]
    [InlineData(new[] { 24 }, true, true, 1)]
    [InlineData(new[] { 24 }, false, true, 0)]
    [InlineData(new[] { 24 }, true, false, 0)]
    [InlineData(new[] { 25 }, true, true, 0)]
    [InlineData(null, true, true, 0)]
    public void A_failure_ends_the_asking_until_the_next_start(int[]? levels, bool canAsk, bool asks, int shown)
    {
        Start(24);
        var configs = new RemoteConfigs();
        configs.FirebaseRemoteConfigs.RateUsConfigV2.RateUsLevels = levels?.ToList();
        (_reviews.CanAsk, _reviews.Asks) = (canAsk, asks);
        var service = new RateUsService(configs, Player, _reviews);
        Assert.Equal(shown == 1, Host.Await(service.TryShowRateUsPopup()));
        Assert.Equal(shown == 1, service.ShouldShow());
    }

    private sealed class Reviews : IReviewManager
    {
        public bool CanAsk { get; set; }

        public bool Asks { get; set; }

        public Task<bool> RequestReviewFlow() => Task.FromResult(CanAsk);

        public Task<bool> LaunchReviewFlow() => Task.FromResult(Asks);
    }
}
