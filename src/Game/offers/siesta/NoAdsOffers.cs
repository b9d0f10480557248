using Engine.Time;
using Modules.Contexts.Application.Features;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.NoAdsOffer;

/// <summary>"Quiet siesta": for a few days there is a way to be rid of adverts for good.</summary>
public static class NoAdsOffers
{
    public static void Install(GameFeatures game)
    {
        game.Services.RegisterSingleton<NoAdsOfferService>();
        game.Services.RegisterSingleton<NoAdsOfferStateService>();
        game.Services.RegisterSingleton<NoAdsOfferRemoteService>();
        game.Services.RegisterSingletonUsingInstance(new NoAdsOfferDataService(new SaveLoad<NoAdsOfferModel>("NoAdsOfferModel")));
        game.AtHome.Add(home => home.LobbyButtons.AddLeft(Places.AfterWin.QuietSiesta, NoAdsOfferLobbyButton.Create()));
        game.AfterWin.Add(Places.AfterWin.QuietSiesta, () => new TryToShowNoAdsOfferLobbyReturnCommand());
        game.Backend.Add(new NoAdsOfferBackend());
        game.Debug.Add(new DebugEntry("Quiet siesta", "pop-up", () => new ShowNoAdsOfferPopupCommand().ExecuteAsync().Forget()));
    }
}

/// <summary>The offer may have begun or ended: ask the service again.</summary>
public sealed class NoAdsOfferStateChangedSignal : Signal;
