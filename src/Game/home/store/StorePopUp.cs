using Modules.Contexts.Application.Inventory;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.Store;

/// <summary>Says that coins are missing. Who wanted new lives comes back to that question.</summary>
public sealed class StorePopUp(InventoryService inventory) : PopUp<StorePopUpArguments>
{
    protected override UIElement Build() => Panel("More coins?",
        Stage(Icon("icons/coin", 3.2f)),
        Text("Win levels to earn coins."),
        MainButton("Got it", Close));

    protected override void OnHide()
    {
        if (Arguments.StorePopUpSource == StorePopUpSource.Refill && !inventory.HasVisibleLimitlessCurrencyByType(CurrencyType.Life))
            SignalBus.Get<OpenPopUpSignal>().Invoke(new RefillPopupArguments(RefillPopUpOpenReason.StoreClosed));
    }
}
