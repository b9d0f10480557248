using System.Numerics;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Inventory;

/// <summary>The heart: offers new lives when some are missing. Otherwise it only clicks.</summary>
public sealed class OpenRefillIfLifeAreNotFullButton : Button
{
    private const int Full = 5;

    private bool _areLivesFull;

    public override void OnTouchDown(Vector2 position)
    {
        _areLivesFull = ContextsContainer.Get<InventoryService>().DoesEnoughVisibleCurrency(CurrencyType.Life, Full);
        if (!_areLivesFull)
            base.OnTouchDown(position);
    }

    public override void OnSelectSuccess()
    {
        if (_areLivesFull)
            return;
        base.OnSelectSuccess();
        SignalBus.Get<OpenPopUpSignal>().Invoke(new RefillPopupArguments(RefillPopUpOpenReason.LobbyHeartIcon));
    }
}
