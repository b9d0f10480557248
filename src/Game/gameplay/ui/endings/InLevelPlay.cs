using Modules.Contexts.Application.Ads;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.GamePlay.Loop;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.UI;

/// <summary>Starts the lost level again: for a life, and sometimes after an ad.</summary>
internal static class InLevelPlay
{
    public static async Task EnterLevel()
    {
        if (!ContextsContainer.Get<InventoryService>().DoesEnoughVisibleCurrency(CurrencyType.Life, 1))
        {
            SignalBus.Get<OpenPopUpSignal>().Invoke(new RefillPopupArguments(RefillPopUpOpenReason.TryAgainPopup));
            return;
        }

        await Interstitials.TryShow(AdRequestSource.LevelFail);
        ContextsContainer.Get<GamePlayStateManager>().LevelInit();
    }
}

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
