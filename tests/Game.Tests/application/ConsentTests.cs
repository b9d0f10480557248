using Modules.Contexts.Application.Ads;
using Modules.Contexts.Application.Ads.Local;
using Modules.Contexts.Application.Attribution;
using Modules.Contexts.Application.Backend;
using Modules.Infrastructure;

namespace Game.Tests.Application;

public sealed class ConsentTests : GameRun
{
    /// <param name="answer">What the player chooses on the form; none is shown without.</param>
    [Theory]
    [InlineData(true, null, false, 0, true)]    // agreed in an earlier game
    [InlineData(false, true, false, 0, true)]
    [InlineData(false, false, false, 0, false)] // closing the form is no consent
    [InlineData(false, null, false, 0, true)]   // none is needed
    [InlineData(true, null, true, 0, false)]    // nobody could be asked
    [InlineData(true, null, false, 10, true)]   // the answer comes when the game has long begun
    public void Ads_start_with_the_players_real_answer(bool hasAgreed, bool? answer, bool isOffline, double seconds, bool hasConsent)
    {
        if (isOffline)
            ExpectFailure("can't be reached");
        Start(24);
        var network = new Network();
        var ads = new AdService(network, ContextsContainer.Get<CustomUpdater>(), Player, ContextsContainer.Get<AdConfigService>(), new LocalAttribution(),
            Clock);
        var platform = new LocalConsent { HasAgreed = hasAgreed, Answer = answer, IsOffline = isOffline, Seconds = seconds };

        double start = World.Time.Now;
        Host.Await(new GoogleUmpService(platform).InitializeAdsConsent(new IdfaService(), ads));
        Assert.InRange(World.Time.Now - start, 0, 2.6);
        Host.Run(seconds);
        Assert.Equal([hasConsent], network.Starts);
    }

    /// <summary>Only a yes lifts the limits, and strangers know the player by the public id.</summary>
    [Theory]
    [InlineData(true, "")]
    [InlineData(false, "LDU")]
    [InlineData(null, "LDU")]
    public void A_refusal_limits_what_may_be_done_with_data(bool? consent, string options)
    {
        Start(24);
        var network = new Network { Consent = consent };
        var ads = new AdService(
            network, ContextsContainer.Get<CustomUpdater>(), Player, ContextsContainer.Get<AdConfigService>(), new LocalAttribution(), Clock);
        Host.Await(ads.Initialize(hasUserConsent: true));
        Assert.Equal((options, UserIdService.PublicId), (network.Options, network.UserId));
        Assert.NotEmpty(UserIdService.PublicId);
    }

    private sealed class Network : IAdNetwork
    {
        public event Action<AdFormat>? Paid { add { } remove { } }

        public event Action<AdFormat>? Clicked { add { } remove { } }

        public event Action<AdFormat, string>? Reviewed { add { } remove { } }

        public List<bool> Starts { get; } = [];

        public bool? Consent { get; init; }

        public string? Options { get; private set; }

        public string? UserId { get; private set; }

        public bool? GetAdditionalConsentStatus(int vendor) => Consent;

        public void SetDataProcessingOptions(params string[] options) => Options = string.Join(',', options);

        public Task Start(string userId, bool hasUserConsent)
        {
            UserId = userId;
            Starts.Add(hasUserConsent);
            return Task.CompletedTask;
        }

        public Task<bool> Load(AdFormat format) => Task.FromResult(false);

        public AdInfo? GetInfo(AdFormat format) => null;

        public Task<AdEnd> Show(AdFormat format) => Task.FromResult(AdEnd.Failed);
    }
}
