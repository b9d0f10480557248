/*
 * Shows four counts of wins as tiles, two rows of two. First-try wins come from the player
 * service, the other three from the win counts of GameFeatures.
 */
using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.Player;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.Profile;

/// <summary>What the player has won so far.</summary>
public static class ProfilePopupGeneralStatsView
{
    private const float Width = 4, Height = 1.84f, Gap = 0.2f;

    public static UIElement Create()
    {
        int firstTries = ContextsContainer.Get<IPlayerService>().GetFirstTryLevelWinCount();
        // With these measures the block is 4 + 0.2 + 4 = 8.2 wide and 1.84 + 0.2 + 1.84 = 3.88
        // high.
        return Column(Gap,
            Row(Gap, Tile("icons/star", firstTries, "First-try wins"), Tile("icons/hat", WinsOf(WonEvent.StreakTournament), "Hat parade wins")),
            Row(Gap, Tile("icons/trophy", WinsOf(WonEvent.WeeklyTournament), "Weekly cup wins"),
                Tile("icons/key", WinsOf(WonEvent.KeyBlaze), "Key lane wins")));
    }

    /// <summary>
    /// An event without an entry counts as 0, so a player who never won it needs none.
    /// </summary>
    private static int WinsOf(WonEvent won) =>
        ContextsContainer.Get<GameFeatures>().WinCounts.TryGetValue(won, out var count) ? Guard.Ask(count, 0) : 0;

    /// <summary>
    /// No wins appear as a dash instead of a zero.
    /// </summary>
    private static Image Tile(string icon, int wins, string name) => Tray(Width, Height, isOnCream: true)
        .With(Icon(icon, 0.95f), -1.1f, 0.22f)
        .With(Text(wins == 0 ? "-" : Number(wins), TextLook.Body with { Size = 0.8f }, 1.9f), 0.5f, 0.25f)
        .With(Text(name, TextLook.Note, Width - 0.4f), 0, -0.48f);
}
