using Engine.Time;
using Modules.Contexts.Application.Features;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.EndlessPortal;

/// <summary>"Lucky gate": a road of gifts without end. Most are free, some are sold, and they are taken one after another.</summary>
public static class EndlessPortals
{
    public static void Install(GameFeatures game)
    {
        game.Services.RegisterSingleton<EndlessPortalService>();
        game.Services.RegisterSingleton<EndlessPortalStateService>();
        game.Services.RegisterSingleton<EndlessPortalRemoteService>();
        game.Services.RegisterSingletonUsingInstance(new EndlessPortalDataService(new SaveLoad<EndlessPortalDataModel>("EndlessPortalDataModel")));
        game.AtHome.Add(home => home.LobbyButtons.AddRight(Places.AfterWin.LuckyGate, EndlessPortalLobbyButton.Create()));
        game.AfterWin.Add(Places.AfterWin.LuckyGate, () => new TryToShowEndlessPortalLobbyReturnCommand());
        game.Backend.Add(new EndlessPortalBackend());
        game.Debug.Add(new DebugEntry("Lucky gate", "pop-up", () => SignalBus.Get<OpenPopUpSignal>().Invoke(
            new EndlessPortalPopupArguments(EndlessPortalPopupImpressionSource.LobbyIcon))));
    }
}

/// <summary>The offer began or ended.</summary>
public sealed class EndlessPortalStateChangedSignal : Signal;

/// <summary>A step was bought or claimed, and the next one is open.</summary>
public sealed class OnEndlessPortalButtonClickedAndStepIncreasedSignal : Signal;
