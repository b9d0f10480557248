using Engine.Time;
using Modules.Contexts.Application.Features;
using Modules.Contexts.Home.Lobby;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.StreakTournament;

/// <summary>"Hat Parade": wins bring hats, wins in a row bring more, and the most hats win coins.</summary>
public static class StreakTournaments
{
    /// <summary>What events of others report of the streak.</summary>
    internal const string StepValue = "multiplier_step";

    public static void Install(GameFeatures game)
    {
        game.Services.RegisterSingleton<StreakTournamentConfigService>();
        game.Services.RegisterSingletonUsingInstance(new StreakTournamentDataService(new SaveLoad<StreakModel>("StreakModel")));
        game.Services.RegisterSingleton<StreakTournamentRemoteService>();
        game.Services.RegisterSingleton<StreakLeaderboardStateService>();
        game.Services.RegisterSingleton<StreakTournamentService>();
        game.Backend.Add(new StreakTournamentBackend());
        AddToLevels(game);
        AddToHome(game);
        game.ReportValues.Add(StepValue, () => StepOf(game));
        game.WinCounts.Add(WonEvent.StreakTournament, () => Tournament(game).GetStreakTournamentWinCount());
    }

    private static void AddToLevels(GameFeatures game)
    {
        game.LevelStarted.Add(Places.LevelStarted.HatParade, _ => Tournament(game).ResetAndCacheStreakCount());
        game.LevelWon.Add(Places.LevelWon.HatParade, won => Tournament(game).OnLevelWon(won));
        game.LevelLost.Add(Places.LevelLost.HatParade, _ => Tournament(game).ResetStreakCount());
        game.LevelEndStrips.Add(Places.LevelEndStrips.HatParade, StreakTournamentBannerView.Offer);
        game.GiveUpWarnings.Add(Places.GiveUpWarnings.HatParade, () => new StreakAreYouSureView());
    }

    private static void AddToHome(GameFeatures game)
    {
        LobbyButton? door = null;
        game.AtHome.Add(home => home.LobbyButtons.AddLeft(Places.AfterWin.HatParade, door = StreakTournamentLobbyButton.Create()));
        game.Welcoming.Add(Places.Welcoming.HatParade, () => new WelcomeToStreakTournament());
        game.AfterWin.Add(Places.AfterWin.HatParadeHats, () => new TryShowStreakTournamentHatsCommand());
        game.AfterWin.Add(Places.AfterWin.HatParade, () => new TryOpenStreakTournamentPopupCommand());
        game.OnStage.Add("hats", new FeatureOnStage(() => Describe(game), () => door, () => (State(game).GetState(), Tournament(game).Run)));
        game.Debug.Add(new DebugEntry("Hat Parade", "list", () =>
            new OpenStreakLeaderBoardPopupCommand(StreakTournamentOpenedSource.LobbyIcon).ExecuteAsync().Forget()));
        game.Debug.Add(new DebugEntry("Hat Parade", "100 hats", () =>
        {
            Tournament(game).AddTire(100);
            Tournament(game).SendSetStreakRequest();
        }));
    }

    private static StreakTournamentService Tournament(GameFeatures game) => game.Services.GetInstance<StreakTournamentService>()!;

    private static StreakLeaderboardStateService State(GameFeatures game) => game.Services.GetInstance<StreakLeaderboardStateService>()!;

    private static object StepOf(GameFeatures game) => State(game).GetState()
        is StreakTournamentStateType.Disable or StreakTournamentStateType.LevelNotEnough or StreakTournamentStateType.NoInternetConnection
            ? -1 : Tournament(game).GetStreakCount();

    private static object Describe(GameFeatures game) => new
    {
        id = Tournament(game).Run is { StartTime: var start } ? $"{start}" : "", // its full id names the player
        hats = game.Services.GetInstance<StreakTournamentDataService>()!.GetCurrentHatCount(),
        step = Tournament(game).GetCurrentStreakCount(),
        rank = State(game).GetRank(),
    };
}
