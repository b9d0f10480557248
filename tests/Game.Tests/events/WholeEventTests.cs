/*
 * Plays one regatta through the game's own buttons and services: open and close the leaderboard,
 * win a level, let the end date pass, collect the prize. Each step needs the screen that the step
 * before it left behind.
 */
using Modules.Contexts.Home.Leaderboards;
using Modules.Infrastructure;

namespace Game.Tests.Events;

/// <summary>A whole event on the common ground: one folder and one line.</summary>
public sealed class WholeEventTests : GameRun
{
    protected override bool HasEvents => false;

    [Fact]
    public void An_event_shows_itself_counts_a_win_ends_and_pays()
    {
        Start(24, null, RegattaScreens.Install);
        Game.TapButton("icons/trophy");
        Game.Run(1);
        Assert.Single(World.Scenes.ActiveScene!.Roots.SelectMany(root => root.GetAllBelow<LeaderboardView>()));
        Game.TapButton("ui/button-close");

        Play("next\nwin\nwait 5");
        Assert.Contains(World.Scenes.ActiveScene!.Roots.SelectMany(root => root.GetAllBelow<Label>()), label => label.Text == "One more star");
        Play("home\naccept");

        // Read after the win, so that only the prize lies between the two balances.
        int coins = Coins;
        PassTo(ContextsContainer.Get<RegattaService>().GetEndDate().AddSeconds(2));
        Game.TapButton("icons/trophy");
        Game.TapButton("Continue");
        Play("accept");
        Game.Run(3);
        Assert.Equal(coins + Regattas.Prize, Coins);
    }
}
