/*
 * Plugs the weekly tournament into the game: its services, its backend part, and its places in the
 * flows after a won level and at the start at home. A won level goes through OnLevelWon to the
 * tournament service, while the two steps decide for themselves whether the page opens. The
 * callbacks look up their services when they run, not during Install.
 */
using Engine.Time;
using Modules.Contexts.Application.Features;
using Modules.Contexts.Home.Pages;
using Modules.Contexts.Home.Screen;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.WeeklyTournament;

/// <summary>"Weekly Cup": every won level is a point, and the first three of the week win coins. It stands on the leaderboard page.</summary>
public static class WeeklyTournaments
{
    public static void Install(GameFeatures game)
    {
        game.Services.RegisterSingleton<WeeklyTournamentService>();
        game.Services.RegisterSingleton<WeeklyTournamentStateService>();
        game.Services.RegisterSingleton<WeeklyTournamentRemoteService>();
        // Registered as a finished instance, because its store is made here with the key under
        // which the model is saved.
        game.Services.RegisterSingletonUsingInstance(new WeeklyTournamentDataService(new SaveLoad<WeeklyTournamentModel>("WeeklyTournamentModel")));
        game.Backend.Add(new WeeklyTournamentBackend());
        game.LevelWon.Add(Places.LevelWon.WeeklyCup, _ => OnLevelWon(game.Services.GetInstance<WeeklyTournamentService>()!));
        // Factories are handed over instead of steps, since a step remembers in a field whether it
        // ended the flow.
        game.Welcoming.Add(Places.Welcoming.WeeklyCup, () => new WelcomeToWeeklyTournament());
        game.AfterWin.Add(Places.AfterWin.WeeklyCup, () => new TryOpenWeeklyTournamentCommand());
        game.WinCounts.Add(WonEvent.WeeklyTournament, () => game.Services.GetInstance<WeeklyTournamentService>()!.GetWinCount());
        game.Debug.Add(new DebugEntry("Weekly Cup", "50 points", () =>
        {
            for (int i = 0; i < 50; i++)
                game.Services.GetInstance<WeeklyTournamentService>()!.TryIncreaseScore();
        }));
        // Shared by the two lambdas below: it is null until home is built, and the stage entry
        // then has no button to offer. When home is built again, the newer tab replaces it.
        HomeTab? door = null;
        game.AtHome.Add(home => (door = home.Tab(PageType.Leaderboard)).Corner.Add(new WeeklyNewFeatureAlertView()));
        game.OnStage.Add("cup", new FeatureOnStage(
            () => Describe(game.Services.GetInstance<WeeklyTournamentDataService>()!), () => door?.Button,
            () => (game.Services.GetInstance<WeeklyTournamentStateService>()!.GetState(), game.Services.GetInstance<WeeklyTournamentService>()!.Run)));
    }

    /// <summary>
    /// The point is tried before the fetch, so it is judged by the tournament as it stood when the
    /// level was won.
    /// </summary>
    private static void OnLevelWon(WeeklyTournamentService tournament)
    {
        tournament.TryIncreaseScore();
        tournament.TryFetchCurrentEvent();
    }

    private static object Describe(WeeklyTournamentDataService data) => new { points = data.GetCurrentScore(), rank = data.GetRank() };
}
