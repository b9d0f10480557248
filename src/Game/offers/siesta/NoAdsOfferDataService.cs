/*
 * Keeps the backend's last answer about the offer in the saved model and turns its times into UTC
 * dates.
 */
using Modules.Contexts.Application.Sync;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.NoAdsOffer;

/// <summary>Remembers when the offer is on sale. Another device asks for itself.</summary>
public sealed class NoAdsOfferDataService(ISaveLoad<NoAdsOfferModel> saveLoad) : LocalService<NoAdsOfferModel>(saveLoad), IInitializable
{
    public NoAdsOfferResponse? GetCachedResponse() => Model.NoAdsOfferResponse;

    public DateTime GetStartDate() => DateOf(GetCachedResponse()?.StartTime);

    public DateTime GetEndDate() => DateOf(GetCachedResponse()?.FinishTime);

    /// <summary>
    /// Null is allowed and empties the cache, which the state service reports as NoCache.
    /// </summary>
    public void CacheBackendResponse(NoAdsOfferResponse? response)
    {
        Model.NoAdsOfferResponse = response;
        Mark();
    }

    /// <summary>
    /// Without a response 0 seconds are used, so both dates fall at the Unix epoch, long past.
    /// </summary>
    private static DateTime DateOf(long? seconds) => DateTimeOffset.FromUnixTimeSeconds(seconds ?? 0).UtcDateTime;
}
