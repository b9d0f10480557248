using Engine.Time;
using Modules.Contexts.Application.Features;
using Modules.Contexts.Home.Lobby;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.DailyMission;

/// <summary>Three small goals for today, and a chest for some wins in a row.</summary>
public static class DailyMissions
{
    public static void Install(GameFeatures game)
    {
        game.Services.RegisterSingleton<DailyMissionService>();
        game.Services.RegisterSingleton<DailyMissionStateService>();
        game.Services.RegisterSingleton<DailyMissionRemoteService>();
        game.Services.RegisterSingletonUsingInstance(new DailyMissionDataService(new SaveLoad<DailyMissionModel>("DailyMissionModel")));
        game.Welcoming.Add(Places.Welcoming.DailyMissions, () => new WelcomeDailyMissions());
        game.AfterWin.Add(Places.AfterWin.DailyMissions, () => new TryOpenDailyMissionPopUpCommand());
        game.AfterLoss.Add(Places.AfterLoss.DailyMissions, () => new TryOpenDailyMissionPopUpCommand());
        game.LevelWon.Add(Places.LevelWon.DailyMissions, _ => CountWin());
        game.LevelLost.Add(Places.LevelLost.DailyMissions, _ => EndRowOfWins());
        game.LevelAbandoned.Add(Places.LevelAbandoned.DailyMissions, EndRowOfWins);
        game.GiveUpWarnings.Add(Places.GiveUpWarnings.DailyMissions, () => new DailyMissionAreYouSureContainer());
        game.Backend.Add(new DailyMissionBackend());
        LobbyButton? button = null;
        game.AtHome.Add(home => home.LobbyButtons.AddRight(Places.AfterWin.DailyMissions, button = DailyMissionLobbyButton.Create()));
        game.OnStage.Add("daily", new FeatureOnStage(
            Describe, () => button, () => (ContextsContainer.Get<DailyMissionStateService>().GetState(), ContextsContainer.Get<DailyMissionService>().Run)));
        AddDebug(game);
    }

    private static void CountWin()
    {
        if (ContextsContainer.Get<DailyMissionStateService>().ShouldIncreaseWinCount())
            ContextsContainer.Get<DailyMissionService>().TryIncreaseWinCount();
    }

    private static void EndRowOfWins() => ContextsContainer.Get<DailyMissionService>().TryResetBonusWinCountForBonusStep();

    private static object Describe()
    {
        var data = ContextsContainer.Get<DailyMissionDataService>();
        return new
        {
            isNew = data.GetFirstShow(),
            wins = data.GetWinCount(),
            row = data.GetBonusWinCount(),
            missions = ContextsContainer.Get<DailyMissionService>().GetInProgressViewModels().ConvertAll(step => step.StateType.ToString()),
            yesterday = data.GetPreviousStepStates().Select((state, index) => (state, index)).Where(step => step.state == DailyMissionStepState.Claimable)
                .Select(step => step.index),
        };
    }

    private static void AddDebug(GameFeatures game)
    {
        game.Debug.Add(new DebugEntry("Daily missions", "pop-up", () => SignalBus.Get<OpenPopUpSignal>().Invoke(
            new DailyMissionPopupArguments(DailyMissionPopupOpenSource.ForcedFirstShow))));
        game.Debug.Add(new DebugEntry("Daily missions", "win", () => ContextsContainer.Get<DailyMissionService>().TryIncreaseWinCount()));
        game.Debug.Add(new DebugEntry("Daily missions", "loss", EndRowOfWins));
    }
}
