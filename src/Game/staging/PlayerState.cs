using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Player;
using Modules.Contexts.GamePlay.Levels;
using Modules.Infrastructure;
using Newtonsoft.Json.Linq;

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
            state[name] = Describe(feature);
        return Json.Write(state);

        int Amount(CurrencyType type) => inventory.GetVisibleCurrencyAmountByType(type);
    }

    private static JObject Describe(FeatureOnStage feature)
    {
        var told = new JObject();
        if (feature.Standing?.Invoke() is var (state, run))
            told = new JObject { ["state"] = state.ToString(), ["id"] = run?.EventId ?? "", ["end"] = run?.FinishTime ?? 0 };
        told.Merge(JObject.Parse(Json.Write(feature.Describe())));
        return told;
    }
}
