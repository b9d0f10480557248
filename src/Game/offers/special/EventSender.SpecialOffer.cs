/*
 * Builds and sends the analytics events of the special offer. Impression and purchase share
 * SpecialOfferEvent, which describes the current run and, if known, the store's product. The two
 * reports on fallback rewards and wrong data carry only their names and go out without the default
 * parameters.
 */
using Modules.Contexts.Application.Purchases;
using Modules.Contexts.Home.SpecialOffer;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Analytics;

public sealed partial class EventSender
{
    public void SendSpecialOfferPopupImpressionStat(SpecialOfferPopupImpressionSource source)
    {
        // Stays null when the offer has no product; the impression is sent all the same, without
        // price data.
        IAPModel? product = null;
        if (ContextsContainer.Get<SpecialOfferService>().Product is { } offered)
            ContextsContainer.Get<IAPService>().TryGetIAPModel(offered.ProductId, out product);
        SendEvent(SpecialOfferEvent("special_offer_impression", product).AddData("source", source.ToString()).AddData("progress", Progress));
    }

    /// <summary>
    /// The source is read from the pop-up itself, so this must be sent while the pop-up can still
    /// be found; otherwise the source is null.
    /// </summary>
    public void SendSpecialOfferPurchasedStat(IAPModel product) => SendEvent(SpecialOfferEvent("special_offer_purchased", product)
        .AddData("source", ContextsContainer.Get<IPopUpService>().GetPopUp<SpecialOfferPopup>()?.PopupSource.ToString())
        .AddData("progress", Progress));

    public void SendSpecialOfferFallBackRewardsStat() => SendEventWithoutDefaultParams(new Event("special_offer_fallback_rewards"));

    public void SendWrongSpecialOfferDataStat() => SendEventWithoutDefaultParams(new Event("wrong_special_offer_data"));

    private static Event SpecialOfferEvent(string name, IAPModel? product)
    {
        var offers = ContextsContainer.Get<SpecialOfferService>();
        var report = new Event(name).AddData("remaining_duration", offers.GetRemainingSeconds());
        // Without a run the event has only its remaining duration, to which the callers add source
        // and progress.
        if (offers.Run is not { } offer)
            return report;
        // The product id comes from the offer's package, but currency, price and dollar equivalent
        // from the store's model. An event can therefore name a product and have null for its
        // price.
        return report
            .AddData("user_segment", offer.Segment)
            .AddData("offer_name", offers.GetOfferName())
            .AddData("event_id", offer.EventId)
            .AddData("event_ui_id", offer.PopupType)
            .AddData("product_id", offer.SegmentedOfferPackage?.IAPProductId)
            .AddData("currency", product?.IsoCurrencyCode)
            .AddData("price", product?.LocalizedPrice)
            .AddData("dollar_equivalent", product?.DollarEquivalent)
            .AddDatas(RewardAmounts.IfAny(offer.SegmentedOfferPackage?.RewardModels));
    }
}
