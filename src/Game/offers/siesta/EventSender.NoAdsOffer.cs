/*
 * Sends the impression and purchase events of the no-ads offer. Both are built on NoAdsOfferEvent,
 * which adds the player's segment as it is at that moment.
 */
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Purchases;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Analytics;

public sealed partial class EventSender
{
    public void SendNoAdsOfferImpressionStat() => SendEvent(NoAdsOfferEvent("no_ads_popup_impression"));

    /// <summary>
    /// Price and currency come from the store's model, so the caller must have found it first.
    /// </summary>
    public void SendNoAdsOfferPurchasedStat(IAPModel product) => SendEvent(NoAdsOfferEvent("no_ads_offer_purchased")
        .AddData("currency", product.IsoCurrencyCode)
        .AddData("price", product.LocalizedPrice)
        .AddData("dollar_equivalent", product.DollarEquivalent));

    private static Event NoAdsOfferEvent(string name) => new Event(name).AddData("segment", ContextsContainer.Get<SegmentService>().GetSegment());
}
