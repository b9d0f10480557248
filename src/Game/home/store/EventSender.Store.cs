/*
 * Adds the store's two events to the sender. Both go through one helper, so they carry the same
 * data; StorePopUp sends one when shown and one when hidden.
 */
using Modules.Contexts.Home.Store;

namespace Modules.Contexts.Application.Analytics;

public sealed partial class EventSender
{
    public void SendShopOpenedEvent(StorePopUpSource source) => SendShopEvent("shop_opened", source);

    public void SendShopClosedEvent(StorePopUpSource source) => SendShopEvent("shop_closed", source);

    private void SendShopEvent(string name, StorePopUpSource source) =>
        SendEvent(new Event(name).AddData("source", source.ToString()).AddData("timestamp", Now));
}
