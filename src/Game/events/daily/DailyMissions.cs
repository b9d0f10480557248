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
        game.OnStage.Add("daily", new FeatureOnStage(Describe, () => button));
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
        var (missions, data) = (ContextsContainer.Get<DailyMissionService>(), ContextsContainer.Get<DailyMissionDataService>());
        return new
        {
            state = ContextsContainer.Get<DailyMissionStateService>().GetState().ToString(),
            day = missions.GetCurrentEventId(),
            missions = string.Join(' ', missions.GetInProgressViewModels().Select(step => $"{step.StateType} {step.CurrentProgress}/{step.NeededWinCount}")),
            isToShow = data.GetFirstShow(),
            isAnythingLeft = missions.DoesPreviousStatesHaveClaimable(),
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
