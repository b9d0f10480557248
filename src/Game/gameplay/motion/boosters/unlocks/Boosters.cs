using Modules.Contexts.Application.Features;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Motion;

public static class Boosters
{
    public static void Install(GameFeatures game)
    {
        game.Services.RegisterSingletonUsingInstance(new BoostersDataService(new SaveLoad<BoostersIntroModel>("BoostersIntroModel")));
        game.Services.RegisterSingleton<BoostersService>();
        game.Welcoming.Add(Places.Welcoming.Boosters, () => new TryShowBoosterIntroPopupOnLobbyReturnCommand());
        game.AfterWin.Add(Places.AfterWin.Boosters, () => new TryShowBoosterIntroPopupOnLobbyReturnCommand());
        game.LevelStarted.Add(Places.LevelStarted.Boosters, _ => ContextsContainer.Get<BoostersService>().OnLevelStart());
        game.Debug.Add(new DebugEntry("Boosters", "introduce again", () => ContextsContainer.Get<BoostersService>().ResetBoosterShownInfo()));
    }
}
