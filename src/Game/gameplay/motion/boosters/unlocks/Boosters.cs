using Modules.Contexts.Application.Features;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Motion;

public static class Boosters
{
    private const int FirstAtHome = 20;

    public static void Install(GameFeatures game)
    {
        game.Services.RegisterSingletonUsingInstance(new BoostersDataService(new SaveLoad<BoostersIntroModel>("BoostersIntroModel")));
        game.Services.RegisterSingleton<BoostersService>();
        game.Welcoming.Add(FirstAtHome, () => new TryShowBoosterIntroPopupOnLobbyReturnCommand());
        game.AfterWin.Add(FirstAtHome, () => new TryShowBoosterIntroPopupOnLobbyReturnCommand());
        game.LevelStarted.Add(FirstAtHome, _ => ContextsContainer.Get<BoostersService>().OnLevelStart());
        game.Debug.Add(new DebugEntry("Boosters", "introduce again", () => ContextsContainer.Get<BoostersService>().ResetBoosterShownInfo()));
    }
}
