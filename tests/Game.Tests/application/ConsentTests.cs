using Modules.Contexts.Application.Ads;
using Modules.Contexts.Application.Ads.Local;
using Modules.Infrastructure;

namespace Game.Tests.Application;

public sealed class ConsentTests : GameRun
{
    /// <param name="answer">What the player chooses on the form; none is shown without.</param>
    [Theory]
    [InlineData(true, null, false, 0, true)]    // agreed in an earlier game
    [InlineData(false, true, false, 0, true)]
    [InlineData(false, false, false, 0, false)] // closing the form is no consent
    [InlineData(false, null, false, 0, false)]
    [InlineData(true, null, true, 0, false)]    // nobody could be asked
    [InlineData(true, null, false, 10, true)]   // the answer comes when the game has long begun
    public void Ads_start_with_the_players_real_answer(bool hasAgreed, bool? answer, bool isOffline, double seconds, bool hasConsent)
    {
        if (isOffline)
            ExpectFailure("can't be reached");
        Start(24);
        var network = new Network();
        var ads = new AdService(network, ContextsContainer.Get<CustomUpdater>(), Player, ContextsContainer.Get<AdConfigService>(), Clock);
        var platform = new LocalConsent { HasAgreed = hasAgreed, Answer = answer, IsOffline = isOffline, Seconds = seconds };

        double start = World.Time.Now;
        Host.Await(new GoogleUmpService(platform).InitializeAdsConsent(new IdfaService(), ads));
        Assert.InRange(World.Time.Now - start, 0, 2.6);
        Host.Run(seconds);
        Assert.Equal([hasConsent], network.Starts);
    }

    private sealed class Network : IAdNetwork
    {
        public List<bool> Starts { get; } = [];

        public Task Start(bool hasUserConsent)
        {
            Starts.Add(hasUserConsent);
            return Task.CompletedTask;
        }

        public Task<bool> Load(AdFormat format) => Task.FromResult(false);

        public Task<AdEnd> Show(AdFormat format) => Task.FromResult(AdEnd.Failed);
    }
}
