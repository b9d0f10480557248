using Modules.Infrastructure;

namespace Modules.Contexts.Application.Ads;

internal static class Interstitials
{
    /// <summary>Ends when the ad is over, also when there was none or it failed: the player goes on either way.</summary>
    public static async Task TryShow(AdRequestSource source)
    {
        using var block = new InputBlock();
        try
        {
            var ads = ContextsContainer.Get<AdService>();
            if (ads.CanShowInterstitial())
                await ads.ShowInterstitial(source);
        }
        catch (Exception e)
        {
            FirebaseCrashlyticsWrapper.LogExceptionImportant(new HandledException(e.Message, "Error in TryShowInterAndOpenLevelWinPopUp."));
        }
    }
}
