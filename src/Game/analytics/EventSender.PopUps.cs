using Modules.Contexts.Application.Inventory;

namespace Modules.Contexts.Application.Analytics;

public sealed partial class EventSender
{
    public void SendLevelWinImpressionEvent() => SendEvent(new Event("levelwin_impression"));

    public void SendSettingsImpressionEvent() => SendStateEvent("settings_impression");

    public void SendRefillPopUpOpenedEvent(RefillPopUpOpenReason reason, int refillPrice) => SendEvent(new Event("refill_popup_opened")
        .AddData("game_state", GameState).AddData("reason", reason.ToString()).AddData("refill_price", refillPrice));

    public void SendRefillPurchasedEvent(int refillPrice) =>
        SendEvent(new Event("refill_purchased").AddData("game_state", GameState).AddData("refill_price", refillPrice));
}
