using Engine.Time;
using Modules.Contexts.Application.Features;
using Modules.Contexts.GamePlay.UI;
using Modules.Contexts.Home.Lobby;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.CanyonRoad;

/// <summary>"Rock Hop": a hundred players, ten rocks. A win hops one on, a loss ends in the sea, and whoever reaches the gate shares the coins.</summary>
public static class CanyonRoads
{
    public static void Install(GameFeatures game)
    {
        game.Services.RegisterSingleton<CanyonRoadService>();
        game.Services.RegisterSingleton<CanyonRoadStateService>();
        game.Services.RegisterSingleton<CanyonRoadRemoteService>();
        game.Services.RegisterSingletonUsingInstance(new CanyonRoadDataService(new SaveLoad<CanyonRoadModel>("CanyonRoadModel")));
        game.LevelWon.Add(Places.LevelWon.RockHop, _ => OnWon(Race(game)));
        game.LevelLost.Add(Places.LevelLost.RockHop, _ => OnLost(Race(game)));
        game.Welcoming.Add(Places.Welcoming.RockHop, () => new TryShowCanyonRoadHomeWelcomingCommand());
        game.AfterWin.Add(Places.AfterWin.RockHopAdvance, () => new TryShowCanyonRoadStepIncreasedOnLobbyReturnCommand());
        game.AfterWin.Add(Places.AfterWin.RockHopResult, () => new TryShowCanyonRoadResultOnLobbyReturn());
        game.AfterWin.Add(Places.AfterWin.RockHop, () => new TryShowCanyonRoadJoinPopUpOnLobbyReturnCommand());
        game.GiveUpWarnings.Add(Places.GiveUpWarnings.RockHop, () => new CanyonRoadAreYouSureView());
        LobbyButton? button = null;
        game.AtHome.Add(home => home.LobbyButtons.AddRight(Places.AfterWin.RockHop, button = CanyonRoadLobbyButton.Create()));
        game.OnStage.Add("race", new FeatureOnStage(
            () => new { step = Race(game).GetScore(), winners = Race(game).Run is null ? 0 : Race(game).GetWinnerCount() },
            () => button,
            () => (Race(game).StateService.GetState(), Race(game).Run)));
        game.Backend.Add(new CanyonRoadBackend());
        game.Debug.AddRange(
        [
            new("Rock Hop", "pop-up", () => new ShowCanyonRoadPopupSequenceCommand(CanyonRoadImpressionSource.LobbyIcon).ExecuteAsync().Forget()),
            new("Rock Hop", "win", () => OnWon(Race(game))),
            new("Rock Hop", "fall", () => Fall(Race(game))),
        ]);
    }

    private static CanyonRoadService Race(GameFeatures game) => game.Services.GetInstance<CanyonRoadService>()!;

    private static void OnWon(CanyonRoadService race)
    {
        if (race.TryIncreaseScore())
            race.SendGetRequest();
    }

    private static void OnLost(CanyonRoadService race)
    {
        if (Fall(race))
            ContextsContainer.Get<TryAgainFlowService>().Add(new CanyonRoadTryAgainCommand());
    }

    private static bool Fall(CanyonRoadService race)
    {
        if (!race.TryFall())
            return false;
        race.SendGetRequest();
        return true;
    }
}
