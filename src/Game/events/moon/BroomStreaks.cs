using Modules.Contexts.Application.Features;
using Modules.Contexts.GamePlay.UI;
using Modules.Contexts.Home.Events;
using Modules.Contexts.Home.Lobby;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.BroomStreak;

/// <summary>"Moon Ride": each win lifts the cat a step towards the moon, a loss drops her to her last flag, and chests wait on the way.</summary>
public static class BroomStreaks
{
    public static void Install(GameFeatures game)
    {
        game.Services.RegisterSingleton<BroomStreakService>();
        game.Services.RegisterSingleton<BroomStreakStateService>();
        game.Services.RegisterSingleton<BroomStreakRemoteService>();
        game.Services.RegisterSingletonUsingInstance(new BroomStreakDataService(new SaveLoad<BroomStreakModel>("BroomStreakModel")));
        game.LevelWon.Add(Places.LevelWon.MoonRide, _ => OnWon(Streak(game)));
        game.LevelLost.Add(Places.LevelLost.MoonRide, _ => OnLost(Streak(game)));
        game.LevelAbandoned.Add(Places.LevelAbandoned.MoonRide, () => Streak(game).TryResetWinStreak());
        game.Welcoming.Add(Places.Welcoming.MoonRide, () => new BroomStreakHomeWelcomingCommand());
        game.AfterWin.Add(Places.AfterWin.MoonRideFlight, () => new TryPlayLobbyButtonsCollectibleAnimationsCommand());
        game.AfterWin.Add(Places.AfterWin.MoonRide, () => new TryShowBroomStreakCommand());
        game.GiveUpWarnings.Add(Places.GiveUpWarnings.MoonRide, () => new BroomStreakAreYouSureContainer());
        game.LevelEndStrips.Add(Places.LevelEndStrips.MoonRide, isWon =>
            isWon && Streak(game).BroomStreakStateService.IsInProgress() ? new BroomStreakBannerView(Streak(game)) : null);
        LobbyButton? button = null;
        game.AtHome.Add(home => home.LobbyButtons.AddLeft(Places.AfterWin.MoonRide, button = BroomStreakLobbyButton.Create()));
        game.OnStage.Add("moon", new FeatureOnStage(
            () => new { height = Streak(game).GetWinCount(), paid = game.Services.GetInstance<BroomStreakDataService>()!.GetMaxClaimedStepWinCount() },
            () => button,
            () => (Streak(game).BroomStreakStateService.GetState(), Streak(game).Run)));
        game.ReachedForLab.Add(MagicLabTaskType.BroomStreakStepReach, () =>
            Streak(game) is { BroomStreakStateService: var state } streak && state.IsInProgress() ? streak.GetWinCount() : 0);
        game.Backend.Add(new BroomStreakBackend());
        game.Debug.AddRange(
        [
            new("Moon Ride", "pop-up", () => Look(game, BroomStreakSource.LobbyIcon)),
            new("Moon Ride", "win", () => Streak(game).TryIncreaseWinStreak()),
            new("Moon Ride", "fall", () =>
            {
                Streak(game).TryResetWinStreak();
                Look(game, BroomStreakSource.TryAgain);
            }),
        ]);
    }

    /// <summary>Before the first event there is no ladder to look at.</summary>
    private static void Look(GameFeatures game, BroomStreakSource source)
    {
        if (Streak(game).GetMaxStepStreak() > 0)
            SignalBus.Get<OpenPopUpSignal>().Invoke(new BroomStreakPopUpArguments(source));
    }

    private static BroomStreakService Streak(GameFeatures game) => game.Services.GetInstance<BroomStreakService>()!;

    private static void OnWon(BroomStreakService streak)
    {
        streak.TryIncreaseWinStreak();
        streak.TryFetchCurrentEvent();
    }

    private static void OnLost(BroomStreakService streak)
    {
        int height = streak.GetWinCount();
        if (streak.TryResetWinStreak())
            ContextsContainer.Get<TryAgainFlowService>().Add(new BroomStreakTryAgainCommand(height));
    }
}
