/*
 * Installs the permanent leaderboard and holds the measures and looks its page is laid out with.
 * The leaderboard page of home gets its content from LeaderboardController, which hosts the weekly
 * cup beside the two lists by level.
 */
using Modules.Contexts.Application.Features;
using Modules.Contexts.Home.Leaderboards;
using Modules.Contexts.Home.Pages;
using Modules.Infrastructure.Lists;

namespace Modules.Contexts.Home.PermanentLeaderboard;

/// <summary>The second page of home: the weekly cup, and everybody by level in the world and in the player's country.</summary>
public static class LeaderboardPage
{
    internal const float TabsY = 7.02f, PodiumY = 1.85f;
    internal const float ListWidth = 9.7f, ListHeight = 7.12f, ListY = -3.62f;

    /// <summary>
    /// Shared, so variants are made by a with expression, as PermanentLeaderboardController does to
    /// drop the coins; that leaves this one unchanged.
    /// </summary>
    internal static readonly LeaderboardLook Look = new() { HasRankPlates = true };

    internal static readonly ListOptions ListOptions = new() { HasTray = true, GrowsWithWindow = true };

    public static void Install(GameFeatures game)
    {
        game.Services.RegisterSingleton<PermanentLeaderboardService>();
        game.Services.RegisterSingleton<PermanentLeaderboardRemoteService>();
        // LeaderboardFile is passed as the store, which keeps the long lists out of the other
        // saves.
        game.Services.RegisterSingletonUsingInstance(new PermanentLeaderboardDataService(new LeaderboardFile()));
        game.AtHome.Add(home => home.Page(PageType.Leaderboard).Content = LeaderboardController.Create);
        game.Backend.Add(new PermanentLeaderboardBackend());
    }
}
