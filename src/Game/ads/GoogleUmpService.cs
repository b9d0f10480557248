using Engine.Hosting;
using Engine.Time;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Ads;

/// <summary>Finds out what the player agreed to, and starts the ads with it. Without a clear yes the answer is no.</summary>
public sealed class GoogleUmpService(IConsentPlatform platform)
{
    private const double CancelInitializationTimeout = 2.5;

    public ConsentStatus ConsentStatus => platform.Status;

    public bool CanRequestAds => platform.CanRequestAds;

    /// <summary>The game's start waits for the answer only for a moment. One that comes later starts the ads then.</summary>
    public Task InitializeAdsConsent(IdfaService idfaService, AdService adService) =>
        World.Current.Time.Within(AskAndStartAds(idfaService, adService), CancelInitializationTimeout);

    private async Task AskAndStartAds(IdfaService idfaService, AdService adService)
    {
        bool hasUserConsent = false;
        try
        {
            await platform.Update();
            if (!CanRequestAds)
                await platform.ShowFormIfRequired();
            hasUserConsent = CanRequestAds; // a closed form is no answer yet
        }
        catch (Exception e)
        {
            FirebaseCrashlyticsWrapper.LogException(e);
        }

        new AskIdfaAndInitAdServiceCommand(idfaService, adService, hasUserConsent).ExecuteAsync().Forget();
    }
}
