/*
 * Turns an attribution model into a single analytics event with one entry for each field, and
 * sends it without the default parameters.
 */
using Modules.Contexts.Application.Player;

namespace Modules.Contexts.Application.Analytics;

public sealed partial class EventSender
{
    /// <summary>
    /// AdjustInitializer has already replaced missing texts with empty ones, so fields are added
    /// here without a check.
    /// </summary>
    public void SendAdjustAttributionEvent(AdjustAttributionModel model) => SendEventWithoutDefaultParams(new Event("on_adjust_attribution")
        .AddData("tracker_token", model.TrackerToken)
        .AddData("tracker_name", model.TrackerName)
        .AddData("network", model.Network)
        .AddData("campaign", model.Campaign)
        .AddData("adgroup", model.Adgroup)
        .AddData("creative", model.Creative)
        .AddData("click_label", model.ClickLabel)
        .AddData("cost_type", model.CostType)
        .AddData("cost_amount", model.CostAmount)
        .AddData("cost_currency", model.CostCurrency)
        .AddData("fb_install_referrer", model.FbInstallReferrer));
}
