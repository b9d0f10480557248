using Engine.Hosting;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Player;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Analytics;

/// <summary>What the player has at the moment of an event, with what is still flying to its counter. Nothing before the game's start is over.</summary>
public sealed class InventoryParametersProvider
{
    private InventoryService? _inventoryService;

    public void SetInventoryService(InventoryService inventoryService) => _inventoryService = inventoryService;

    public IEnumerable<KeyValuePair<string, object>> GetInventoryParameters()
    {
        if (_inventoryService is not { } inventory)
            yield break;
        yield return Stock("coin_inventory", CurrencyType.Coin);
        yield return new("life_inventory", GetLifeAmount(inventory));
        yield return Stock("super_undo_inventory", CurrencyType.SuperUndo);
        yield return Stock("magnet_inventory", CurrencyType.Magnet);
        yield return Stock("shuffle_inventory", CurrencyType.Shuffle);
        yield return Stock("undo_inventory", CurrencyType.Undo);
        yield return new("limitless_life_duration_inventory", GetLimitlessLifeDuration(inventory));

        KeyValuePair<string, object> Stock(string name, CurrencyType type) => new(name, inventory.GetCurrencyAmountByTypeIncludingPending(type));
    }

    /// <summary>The life that a level in play has taken still counts: it returns with a win.</summary>
    private static int GetLifeAmount(InventoryService inventory)
    {
        int lives = inventory.GetCurrencyAmountByTypeIncludingPending(CurrencyType.Life);
        bool isOneInPlay = ContextsContainer.IsGamePlayContext
            && !inventory.HasLimitlessCurrencyByTypeIncludingPending(CurrencyType.Life)
            && ContextsContainer.GamePlayContext!.Container.GetInstancesByInterfaceType<ILevelInPlay>() is [{ IsUndecided: true }];
        return isOneInPlay ? lives + 1 : lives;
    }

    private static int GetLimitlessLifeDuration(InventoryService inventory)
    {
        if (!inventory.HasLimitlessCurrencyByTypeIncludingPending(CurrencyType.Life))
            return 0;
        var left = inventory.GetLimitlessCurrencyEndDateByTypeIncludingPending(CurrencyType.Life) - World.Current.Clock.UtcNow;
        return (int)Math.Max(0, left.TotalSeconds);
    }
}
