/*
 * Works out the state of the no-ads offer from config, player level, purchase history, cached run
 * and clock. GetState computes it anew at each call, and the first check that applies wins.
 * IsActive and ShouldSendGetRequest are both answers drawn from it.
 */
using Modules.Contexts.Application.Ads;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.Purchases;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Home.Events;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.NoAdsOffer;

public enum NoAdsOfferState
{
    /// <summary>Switched off, or there are no adverts to be rid of.</summary>
    Disabled = 0,
    ProgressNotEnough = 1,
    NoAdsAlreadyActive = 2,
    NoCache = 3,
    NotStartedYet = 4,
    Active = 5,
    LocalTimeIsUp = 6,
}

public sealed class NoAdsOfferStateService(
    RemoteConfigs remoteConfigs, IPlayerService playerService, NoAdsOfferDataService data, InAppPurchaseHistoryService history, AdService ads)
    : RunStateService<NoAdsOfferState, NoAdsOfferStateChangedSignal>
{
    /// <summary>
    /// The order matters: a player who already has no adverts gets NoAdsAlreadyActive even while a
    /// run is on.
    /// </summary>
    public override NoAdsOfferState GetState()
    {
        var config = remoteConfigs.FirebaseRemoteConfigs.NoAdsOfferConfigModel;
        if (!config.IsEnabled || !ads.IsAnyAdsEnabledFromConfigExceptRewarded())
            return NoAdsOfferState.Disabled;
        if (playerService.GetLevel() < config.FirstLevelToShow)
            return NoAdsOfferState.ProgressNotEnough;
        if (history.HasNoAds())
            return NoAdsOfferState.NoAdsAlreadyActive;
        // Must come before the dates are read, because without a response they fall at the epoch
        // and would look like a run that is over.
        if (data.GetCachedResponse() is null)
            return NoAdsOfferState.NoCache;
        var now = TimeProvider.UtcNow;
        // The start belongs to the run and the end doesn't: for a run from 1000 to 2000, second
        // 1000 is Active and second 2000 is LocalTimeIsUp.
        return now < data.GetStartDate() ? NoAdsOfferState.NotStartedYet
            : now < data.GetEndDate() ? NoAdsOfferState.Active
            : NoAdsOfferState.LocalTimeIsUp;
    }

    public bool IsActive() => GetState() == NoAdsOfferState.Active;

    /// <summary>
    /// A known run that is coming or active isn't asked for again, nor is one while the offer is
    /// disabled, the level too low or adverts already removed.
    /// </summary>
    public bool ShouldSendGetRequest() => GetState() is NoAdsOfferState.NoCache or NoAdsOfferState.LocalTimeIsUp;
}
