using Modules.Contexts.Application.Features;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.WinStreak;

public static class WinStreaks
{
    public static void Install(GameFeatures game)
    {
        game.Services.RegisterSingletonUsingInstance<IWinStreakService>(new WinStreakService(new SaveLoad<WinStreakModel>("WinStreakModel")));
        game.GiveUpWarnings.Add(Places.GiveUpWarnings.WinStreak, () => new WinStreakLoseAreYouSureContainer());
    }
}
