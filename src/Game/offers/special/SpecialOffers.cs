using Engine.Time;
using Modules.Contexts.Application.Features;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.SpecialOffer;

/// <summary>One large bundle for a few days, in one of three looks: "Pool day", "Magic night", "Sea breeze".</summary>
public static class SpecialOffers
{
    public static void Install(GameFeatures game)
    {
        game.Services.RegisterSingleton<SpecialOfferService>();
        game.Services.RegisterSingleton<SpecialOfferStateService>();
        game.Services.RegisterSingleton<SpecialOfferRemoteService>();
        game.Services.RegisterSingletonUsingInstance(new SpecialOfferDataService(new SaveLoad<SpecialOfferDataModel>("SpecialOfferDataModel")));
        game.AtHome.Add(home => home.LobbyButtons.AddRight(Places.AfterWin.SpecialOffers, SpecialOfferLobbyButton.Create()));
        game.Welcoming.Add(Places.Welcoming.SpecialOffers, () => new SpecialOfferHomeWelcomingCommand());
        game.AfterWin.Add(Places.AfterWin.SpecialOffers, () => new TryToShowSpecialOfferLobbyReturnCommand());
        game.BeforeStore.Add(source => game.Services.GetInstance<SpecialOfferService>()!.ShowBeforeStore((SpecialOfferPopupImpressionSource)source));
        game.Backend.Add(new SpecialOfferBackend());
        game.Debug.Add(new DebugEntry("Special offer", "pop-up", () =>
            new ShowSpecialOfferPopupCommand(SpecialOfferPopupImpressionSource.None).ExecuteAsync().Forget()));
    }
}

/// <summary>The offer began, ended or was bought.</summary>
public sealed class SpecialOfferStateChangedSignal : Signal;
