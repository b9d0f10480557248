using Engine.Storage;
using Modules.Contexts.Application.Ads.Local;
using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.Startup;
using Modules.Infrastructure;

namespace Modules.LevelEditor;

/// <summary>The author's player, who is there only for the tests: beyond all unlocks and lessons, without ads, and never short of lives.</summary>
public static class LevelEditing
{
    private const int Level = 101;

    /// <summary>Before the start: nobody is asked for terms here, and no video comes between two tests.</summary>
    public static void Prepare(Settings settings)
    {
        settings.SetInt(TryShowTermsAndConditions.AcceptedTermsAndConditionsKey, 1);
        settings.SetText("LocalAds", nameof(LocalAdOutcome.NoneReady));
    }

    public static void Install(GameFeatures game)
    {
        game.Services.GetInstance<IPlayerService>()!.SetLevel(Level);
        game.LevelStarted.Add(0, _ => ContextsContainer.Get<InventoryService>().Earn(CurrencyType.Life, 1));
        game.Backend.Add(new LevelStoreBackend());
    }
}
