/*
 * Builds and sends the analytics events of the endless portal. The senders name the event, and
 * PortalProgress or PortalStep adds the data of the run and the current step. Both read the
 * service at the moment of sending, so an event sent after the step has moved on would report the
 * next step instead.
 */
using Modules.Contexts.Application.Purchases;
using Modules.Contexts.Home.EndlessPortal;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Analytics;

public sealed partial class EventSender
{
    private static EndlessPortalService Portal => ContextsContainer.Get<EndlessPortalService>();

    public void SendEndlessPortalStartedStat() => SendEvent(PortalProgress(new Event("endless_coast_started")));

    public void SendEndlessPortalPopupImpressionStat(EndlessPortalPopupImpressionSource source) =>
        SendEvent(PortalProgress(new Event("endless_coast_screen_impression").AddData("impression_source", source.ToString())));

    /// <summary>
    /// A step counts as "Paid" as soon as it has a purchase configured, and otherwise as "Free".
    /// </summary>
    public void SendEndlessPortalClaimStat() => SendEvent(PortalStep(new Event("endless_coast_claim"), "claimed_step")
        .AddData("segment", Portal.Run?.Segment ?? "")
        .AddData("step_type", Portal.GetStep().IAPConfigModel is null ? "Free" : "Paid")
        .AddDatas(RewardAmounts.IfAny(Portal.GetStep().RewardModels))
        .AddData("progress", Progress));

    public void SendEndlessPortalClaimedWithFallback(string? productId) =>
        SendEvent(new Event("endless_coast_claim_with_fallback").AddData("progress", Progress).AddData("productId", productId ?? "empty"));

    /// <summary>
    /// The steps may be empty here, so GetStep is called only when there is at least one; otherwise
    /// null goes to IfAny.
    /// </summary>
    public void SendEndlessPortalPurchaseStat(IAPModel product) => SendEvent(PortalStep(new Event("endless_coast_purchase"), "purchased_step")
        .AddData("product_id", product.ProductId)
        .AddData("currency", product.IsoCurrencyCode)
        .AddData("price", product.LocalizedPrice)
        .AddData("dollar_equivalent", product.DollarEquivalent)
        .AddData("segment", Portal.Run?.Segment ?? "")
        .AddDatas(RewardAmounts.IfAny(Portal.GetSteps().Count > 0 ? Portal.GetStep().RewardModels : null))
        .AddData("progress", Progress));

    /// <summary>
    /// Without a run the keys are still sent, with empty texts and a start time of 0.
    /// </summary>
    private static Event PortalProgress(Event report) => report
        .AddData("current_step", Portal.GetCurrentStepIndex())
        .AddData("progress", Progress)
        .AddData("event_id", Portal.Run?.EventId ?? "")
        .AddData("start_time", Portal.Run?.StartTime ?? 0)
        .AddData("remaining_duration", Portal.GetRemainingSeconds())
        .AddData("segment", Portal.Run?.Segment ?? "");

    /// <summary>
    /// The caller chooses the key for the step index: at index 3 a claim reports claimed_step = 3,
    /// a purchase purchased_step = 3.
    /// </summary>
    private static Event PortalStep(Event report, string step) => report
        .AddData("event_id", Portal.Run?.EventId ?? "")
        .AddData("start_time", Portal.Run?.StartTime ?? 0)
        .AddData(step, Portal.GetCurrentStepIndex())
        .AddData("remaining_duration", Portal.GetRemainingSeconds());
}
