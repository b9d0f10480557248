using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Player;
using Modules.Contexts.GamePlay.Levels;
using Modules.Infrastructure;

namespace Modules.Staging;

/// <summary>What the player has, as it is shown, and how each feature stands.</summary>
internal static class PlayerState
{
    public static string Describe()
    {
        var inventory = ContextsContainer.Get<InventoryService>();
        int level = ContextsContainer.Get<IPlayerService>().GetLevel();
        var state = new Dictionary<string, object>
        {
            ["time"] = inventory.GetTimeStamp(),
            ["level"] = level,
            ["difficulty"] = (int)ContextsContainer.Get<ILevelModelService>().GetLevelDifficulty(level),
            ["coins"] = Amount(CurrencyType.Coin),
            ["lives"] = Amount(CurrencyType.Life),
            ["undo"] = Amount(CurrencyType.Undo),
            ["shuffle"] = Amount(CurrencyType.Shuffle),
            ["superUndo"] = Amount(CurrencyType.SuperUndo),
            ["magnet"] = Amount(CurrencyType.Magnet),
            ["limitless"] = Math.Max(0, (int)(inventory.GetVisibleLimitlessCurrencyEndDateByType(CurrencyType.Life) - TimeProvider.UtcNow).TotalSeconds),
        };
        foreach (var (name, feature) in ContextsContainer.Get<GameFeatures>().OnStage)
            state[name] = feature.Describe();
        return Json.Write(state);

        int Amount(CurrencyType type) => inventory.GetVisibleCurrencyAmountByType(type);
    }
}
