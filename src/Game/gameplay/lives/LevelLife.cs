using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Player;
using Modules.Contexts.GamePlay.Levels;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Lives;

/// <summary>A level costs its life when it begins, so that nobody keeps it by closing the game. A won one gives it back.</summary>
public static class LevelLife
{
    public static void Take()
    {
        var inventory = ContextsContainer.Get<InventoryService>();
        bool isFree = ContextsContainer.Get<IPlayerService>().GetLevel() == FirstLevels.WithoutLife
            || inventory.HasVisibleLimitlessCurrencyByType(CurrencyType.Life);
        ContextsContainer.Get<ILevelManager>().HasCostLife = !isFree;
        if (!isFree)
            inventory.Spend(CurrencySpendReason.None, CurrencyType.Life, 1);
    }

    public static void GiveBack() => ContextsContainer.Get<InventoryService>().Earn(CurrencyType.Life, 1);
}
