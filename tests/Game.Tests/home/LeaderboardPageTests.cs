using System.Numerics;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Home.Leaderboards;
using Modules.Contexts.Home.Pages;
using Modules.Contexts.Home.PermanentLeaderboard;
using Modules.Contexts.Home.Screen;
using Modules.Infrastructure;
using Modules.Infrastructure.Lists;

namespace Game.Tests.Home;

/// <summary>The lists of the world and of the player's country.</summary>
public sealed class LeaderboardPageTests : GameRun
{
    private static PermanentLeaderboardService Ranks => ContextsContainer.Get<PermanentLeaderboardService>();

    private static string Address => BuiltInBackend.Current.Addresses.LeaderboardGetUrl;

    private static ListView<LeaderboardPlayerViewModel> List =>
        ((HomeOrthoUIRoot)ContextsContainer.Get<IUIRoot>()).Page(PageType.Leaderboard).Object
            .GetBelow<WorldLeaderboardController>()!.Object.GetBelow<ListView<LeaderboardPlayerViewModel>>()!;

    [Theory]
    [InlineData("A40 me24 B24 C10", 24, "A40 me24 B24 C10")]
    [InlineData("A40 B39 me24 C10", 39, "A40 B39 me39 C10")]
    [InlineData("A40 B39 C24 D24", 24, "A40 B39 C24 D24 me24")]
    [InlineData("B39 A40 D24 C24", 30, "A40 B39 me30 D24 C24")]
    [InlineData("", 24, "")]
    public void The_own_row_stands_where_the_level_of_this_moment_belongs(string sent, int level, string shown)
    {
        Start(level);
        List<LeaderboardPlayer> players = [.. sent.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(row => new LeaderboardPlayer
        {
            Nickname = row[..^2], Score = int.Parse(row[^2..], null), IsMe = row.StartsWith("me", StringComparison.Ordinal),
        })];
        var rows = PermanentLeaderboardPlayerViewModel.RowsOf(players, Player);
        Assert.Equal(shown, string.Join(' ', rows.Select(row => (row.IsMe ? "me" : row.UserName) + row.Score)));
        Assert.Equal(Enumerable.Range(1, rows.Count), rows.Select(row => row.Rank));
    }

    [Theory]
    [InlineData("""{"p":[],"cP":[{"pI":"7","n":"Ada","s":9,"r":1,"iM":false,"iU":"","iI":"2"}],"c":"X"}""", 1000, 1, true)]
    [InlineData("""{"cP":null,"p":[{"pI":"7","n":"Ada","s":9}]}""", 1, 250, true)]
    [InlineData("{}", 1000, 250, true)]
    [InlineData("<html>", 1000, 250, false)]
    [InlineData("", 1000, 250, false)]
    public void An_answer_replaces_only_what_it_has(string answer, int world, int country, bool isTold)
    {
        Start(24);
        Host.Run(1);
        bool wasTold = false;
        SignalBus.Get<PermanentLeaderboardUpdatedSignal>().Subscribe(() => wasTold = true);
        BuiltInBackend.Current.Get(Address, _ => new BackendAnswer(200, answer));
        Host.Run(125);
        Assert.Equal((world, country, isTold), (Ranks.GetWorldLeaderboard().Count, Ranks.GetCountryLeaderboard().Count, wasTold));
    }

    [Fact]
    public void Without_a_network_the_lists_of_the_last_time_are_shown()
    {
        Start(24);
        Host.Run(1);
        Assert.False(World.Settings.Has("LeaderboardModel")); // each save of the game would write it again
        Restart(game =>
        {
            BuiltInBackend.Current.Suffer(BackendTrouble.Parse("off"));
            game.RunUntil(() => game.HasButton("icons/nav-leaderboard"), "home opens");
            Assert.Equal(1000, Ranks.GetWorldLeaderboard().Count);
        });
    }

    [Fact]
    public void A_page_without_rows_asks_for_them_until_it_has_some()
    {
        BuiltInBackend.Current.Suffer(BackendTrouble.Parse("off"), Address);
        Start(24);
        OpenPage();
        Game.TapButton("Try again");
        Game.Run(1);
        BuiltInBackend.Current.Suffer(null);
        Game.TapButton("Try again");
        Game.Run(1);
        Assert.False(Game.HasButton("Try again"));
        Assert.Equal(1001, List.Count);
    }

    [Fact]
    public void The_list_begins_at_the_player_and_then_stays_where_it_was_left()
    {
        Start(24);
        OpenPage();
        int own = List.IndexOf(row => row.IsMe);
        Assert.NotNull(List.ElementAt(own));

        World.Pointer.Press(new Vector2(270, 400));
        Host.Step();
        for (int i = 1; i <= 10; i++)
        {
            World.Pointer.Move(new Vector2(270, 400 - i * 30));
            Host.Step();
            if (i == 5)
                Host.Await(Ranks.UpdateLeaderboard(), 5);
        }

        Game.Run(0.5);
        World.Pointer.Release(new Vector2(270, 100));
        Game.Run(1);
        var place = List.PlaceOf(own);
        Game.TapButton("Country");
        Game.Run(1);
        Game.TapButton("icons/nav-home");
        Game.Run(1);
        OpenPage();
        Assert.Equal(place, List.PlaceOf(own));
        Assert.InRange(place.Y, -20, -5);
    }

    private void OpenPage()
    {
        Game.TapButton("icons/nav-leaderboard");
        Game.TapButton("World");
        Game.Run(1);
    }
}
