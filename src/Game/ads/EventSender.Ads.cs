using Modules.Contexts.Application.Ads;
using Modules.Contexts.Application.Player;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Analytics;

public sealed partial class EventSender
{
    private const string Currency = "USD";

    private static string AdvertisingId => ContextsContainer.Get<IdfaService>().GetIdfa();

    private static int SessionCount => ContextsContainer.Get<IPlayerService>().GetSessionCount();

    public void SendAdServiceInitializedEvent() => SendEventWithoutDefaultParams(new Event("ad_service_initialized"));

    public void SendUserCmp(AdInfo? ad, int loadedAdRank)
    {
        if (ad is not null)
            SendEvent(WorthOf("user_cpm", ad).AddData("session_count", SessionCount).AddData("loaded_ad_rank", loadedAdRank));
    }

    public void SendAdImpression(AdInfo? ad, AdRequestSource source, int adRank)
    {
        if (ad is not null)
            SendEvent(WorthOf("ad_impression", ad)
                .AddData("impression_source", source.ToString())
                .AddData("session_count", SessionCount)
                .AddData("ad_rank", adRank));
    }

    public void SendAdRevenue(AdInfo? ad, AdRequestSource source)
    {
        if (ad is not null)
            SendEvent(new Event("ad_revenue")
                .AddData("advertising_id", AdvertisingId)
                .AddData("session_count", SessionCount)
                .AddData("impression_source", source.ToString())
                .AddData("ad_unit_name", ad.AdUnitId)
                .AddData("ad_revenue", ad.Revenue)
                .AddData("ad_format", ad.AdFormat)
                .AddData("currency", Currency)
                .AddData("ad_source", ad.NetworkName)
                .AddData("ad_placement", ad.Placement)
                .AddData("creative_identifier", ad.CreativeIdentifier)
                .AddData("ad_dsp_name", ad.DspName)
                .AddData("network_placement", ad.NetworkPlacement)
                .AddData("revenue_precision", ad.RevenuePrecision)
                .AddData("ad_latency_millis", ad.LatencyMillis)
                .AddData("progress", Progress));
    }

    public void SendAdReviewCreativeIdEvent(AdInfo? ad, string adReviewCreativeId) =>
        SendAdEvent("ad_review_cid_generated", ad, "ad_review_creative_id", adReviewCreativeId);

    public void SendAdShowStartedEvent(AdInfo? ad, AdRequestSource source) => SendAdEvent("ad_show_started", ad, source);

    public void SendAdShowFailEvent(AdInfo? ad, AdRequestSource source) => SendAdEvent("ad_show_fail", ad, source);

    public void SendAdShownEvent(AdInfo? ad, AdRequestSource source) => SendAdEvent("ad_shown", ad, source);

    public void SendAdClickedEvent(AdInfo? ad, AdRequestSource source) => SendAdEvent("ad_clicked", ad, source);

    private static Event WorthOf(string name, AdInfo ad) => new Event(name)
        .AddData("advertising_id", AdvertisingId)
        .AddData("ad_platform", "AppLovin")
        .AddData("ad_source", ad.NetworkName)
        .AddData("ad_unit_name", ad.AdUnitId)
        .AddData("ad_format", ad.AdFormat)
        .AddData("value", ad.Revenue)
        .AddData("currency", Currency)
        .AddData("network_placement", ad.NetworkPlacement)
        .AddData("ad_placement", ad.Placement)
        .AddData("creative_identifier", ad.CreativeIdentifier)
        .AddData("ad_dsp_name", ad.DspName)
        .AddData("revenue_precision", ad.RevenuePrecision)
        .AddData("ad_latency_millis", ad.LatencyMillis);

    private void SendAdEvent(string name, AdInfo? ad, AdRequestSource source) => SendAdEvent(name, ad, "impression_source", source.ToString());

    /// <summary>These are sent whatever is known of the ad, with empty texts for the rest.</summary>
    private void SendAdEvent(string name, AdInfo? ad, string key, string value) => SendEvent(new Event(name)
        .AddData("advertising_id", AdvertisingId)
        .AddData("session_count", SessionCount)
        .AddData(key, value)
        .AddData("ad_unit_name", ad?.AdUnitId ?? "")
        .AddData("ad_revenue", ad?.Revenue ?? 0)
        .AddData("ad_format", ad?.AdFormat ?? "")
        .AddData("currency", Currency)
        .AddData("ad_source", ad?.NetworkName)
        .AddData("ad_placement", ad?.Placement ?? "")
        .AddData("creative_identifier", ad?.CreativeIdentifier ?? "")
        .AddData("ad_dsp_name", ad?.DspName ?? "")
        .AddData("network_placement", ad?.NetworkPlacement ?? "")
        .AddData("revenue_precision", ad?.RevenuePrecision ?? "")
        .AddData("ad_latency_millis", ad?.LatencyMillis ?? 0));
}
