/*
 * Adds the store to the game: its services, a debug entry that opens the pop-up with Booster as
 * the source, and the content of the shop page.
 */
using Engine.Time;
using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Home.Pages;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Store;

public static class Stores
{
    public static void Install(GameFeatures game)
    {
        // RemoteConfigs is fetched right here, so it must be registered before Install runs.
        game.Services.RegisterSingletonUsingInstance(
            new StoreModelService(new SaveLoad<StoreModel>("StoreModel"), game.Services.GetInstance<RemoteConfigs>()!));
        game.Services.RegisterSingleton<StoreViewService>();
        game.Services.RegisterSingleton<StoreSeller>();
        game.Debug.Add(new DebugEntry("Store", "pop-up", () =>
            new OpenStorePopupCommand(new StorePopUpArguments(StorePopUpSource.Booster)).ExecuteAsync().Forget()));
        game.AtHome.Add(home => home.Page(PageType.Shop).Content = StoreController.Create);
    }
}
