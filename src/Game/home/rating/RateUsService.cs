/*
 * Decides by the player's level whether to ask for a rating, and asks through IReviewManager. A
 * failure is kept in memory only, while the mark that the player was asked lies in the settings,
 * where callers read and set it through the static methods.
 */
using Engine.Hosting;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Application.Sync;

namespace Modules.Contexts.Home.Rating;

/// <summary>Asks for stars at a few levels. After a failure it asks no more until the next start.</summary>
public sealed class RateUsService(RemoteConfigs remoteConfigs, IPlayerService playerService, IReviewManager reviews) : IDeletable
{
    private const string FirstShowKey = "FirstShowRateUsPopup";

    private bool _isRateUsPopupFailedToOpen;

    public static int HasPlayerShownRateUs() => World.Current.Settings.GetInt(FirstShowKey);

    public static void SetRateUsShown() => World.Current.Settings.SetInt(FirstShowKey, 1);

    /// <summary>
    /// A missing list of levels gives null, which isn't true, so nobody is asked.
    /// </summary>
    public bool ShouldShow() => !_isRateUsPopupFailedToOpen
        && remoteConfigs.FirebaseRemoteConfigs.RateUsConfigV2.RateUsLevels?.Contains(playerService.GetLevel()) == true;

    /// <summary>Whether the player was asked.</summary>
    public async Task<bool> TryShowRateUsPopup()
    {
        if (!ShouldShow())
            return false;
        // The second step runs only if the first says yes; a no from either counts as a failure
        // and stops further asking.
        bool isShown = await reviews.RequestReviewFlow() && await reviews.LaunchReviewFlow();
        _isRateUsPopupFailedToOpen = !isShown;
        return isShown;
    }

    public void DeleteData() => World.Current.Settings.SetInt(FirstShowKey, 0);
}
