/*
 * Builds the analytics events for purchases that went through, failed, were cancelled or came
 * unasked. Failed and cancelled ones start from the fields of PurchaseEvent and add their own,
 * while the completed one writes its whole list itself.
 */
using Modules.Contexts.Application.Purchases;

namespace Modules.Contexts.Application.Analytics;

public sealed partial class EventSender
{
    /// <summary>
    /// The rank is ISeller.NoRank, which is -1, when no seller ranks the product. An unknown
    /// progress is sent as 0.
    /// </summary>
    public void SendInAppPurchaseEvent(IAPModel product, int productRank, IAPOrigin iapOrigin, IAPReason iapReason) => SendEvent(new Event("iap_purchase")
        .AddData("product_id", product.ProductId)
        .AddData("product_type", product.ProductType.ToString())
        .AddData("product_rank", productRank)
        .AddData("currency", product.IsoCurrencyCode)
        .AddData("price", product.LocalizedPrice)
        .AddData("timestamp", Now)
        .AddData("origin", iapOrigin.ToString())
        .AddData("source", iapReason.ToString())
        .AddData("progress", Progress ?? 0));

    public void SendPurchaseFailedEvent(IAPModel product, int productRank, string reason, IAPReason iapReason) => SendEvent(
        PurchaseEvent("purchase_failed", product, productRank)
            .AddData("reason", reason).AddData("source", iapReason.ToString()).AddData("timestamp", Now));

    public void SendPurchaseCancelledEvent(IAPModel product, int productRank) =>
        SendEvent(PurchaseEvent("purchase_cancelled", product, productRank).AddData("timestamp", Now));

    /// <summary>
    /// Sent before such a purchase is applied, so it goes out even when granting then fails.
    /// </summary>
    public void SendNotRequestedIAPStat(string productId) =>
        SendEventWithoutDefaultParams(new Event("not_requested_iap").AddData("product_id", productId));

    /// <summary>
    /// A field added here reaches the failed and cancelled events, but not iap_purchase.
    /// </summary>
    private static Event PurchaseEvent(string name, IAPModel product, int productRank) => new Event(name)
        .AddData("product_id", product.ProductId)
        .AddData("price", product.LocalizedPrice)
        .AddData("product_type", product.ProductType.ToString())
        .AddData("product_rank", productRank)
        .AddData("currency", product.IsoCurrencyCode);
}
