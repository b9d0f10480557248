using Engine.Scenes;
using Game.Tests.Infrastructure.UI;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Home.Leaderboards;
using Modules.Infrastructure;
using Shared;

namespace Game.Tests.Events;

/// <summary>The list itself, without an event. Each test also fails when it leaves touches blocked.</summary>
public sealed class ClimbTests : ScreenTest
{
    private readonly LeaderboardView _board;

    public ClimbTests()
    {
        var player = new PlayerService(new SaveLoad<PlayerModel>("PlayerModel"), World.Settings);
        var pictures = new ProfileSpriteService(new ProfileSpriteConfig(), player);
        var photos = new ProfileSpriteCacheService(pictures);
        player.Initialize();
        photos.Initialize();
        ContextsContainer.CurrentContext!.Container.RegisterSingletonUsingInstance(pictures);
        ContextsContainer.CurrentContext!.Container.RegisterSingletonUsingInstance(photos);
        _board = LeaderboardView.Create(9.7f, 13, new LeaderboardLook { ScoreIcon = "icons/hat" });
        Root.Add(_board);
    }

    [Theory]
    [InlineData(20, 2, "2 You 100 7")] // it wears its medal on the way
    [InlineData(4, 1, "4 You 7")]
    [InlineData(50, 30, "50 You 7")]
    [InlineData(999, 40, "50 You 7")]  // last seen in a longer list
    public void The_own_row_climbs_to_its_place(int from, int to, string atFirst)
    {
        _board.Show(Rows(to));

        var climb = _board.Climb(from, 7);
        Run(0.2);
        Assert.Contains(atFirst, Seen());
        Assert.NotEmpty(InputBlock.Open);
        Host.Await(climb);

        Assert.Empty(InputBlock.Open);
        Assert.Contains(to <= 3 ? $"{to} You 100 {500 - to}" : $"{to} You {500 - to}", Seen());
        Assert.Contains($"{to + 1} P{to + 1}", string.Join('\n', Seen()));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    [InlineData(1)]
    public void Without_a_way_up_nothing_moves(int lastSeen)
    {
        _board.Show(Rows(2));
        Assert.True(_board.Climb(lastSeen, 0).IsCompleted);

        _board.Show([]);
        Assert.True(_board.Climb(20, 0).IsCompleted);
    }

    [Theory]
    [InlineData(0.3)]
    [InlineData(0.6)]
    [InlineData(1.2)]
    [InlineData(2.3)]
    public void A_climb_that_is_cut_short_gives_touches_back(double after)
    {
        _board.Show(Rows(2));
        var climb = _board.Climb(20, 7);
        Run(after);
        Assert.NotEmpty(InputBlock.Open);

        _board.Object.Destroy();
        Host.Await(climb);

        Assert.Empty(InputBlock.Open);
    }

    [Fact]
    public void News_wait_for_the_end_of_a_climb()
    {
        _board.Show(Rows(5));
        var climb = _board.Climb(20, 7);
        Run(1);
        _board.Show(Rows(6));
        Assert.DoesNotContain(Seen(), row => row.StartsWith("6 You"));
        Host.Await(climb);

        Assert.Contains("6 You 494", Seen());
    }

    [Fact]
    public void A_list_at_rest_asks_for_no_memory()
    {
        _board.Show(Rows(20));
        Run(1);

        Memory.AssertNoneIsAllocated(() => Run(0.2));
    }

    private static List<LeaderboardPlayerViewModel> Rows(int own) => [.. Enumerable.Range(1, 50).Select(rank => new LeaderboardPlayerViewModel
    {
        Rank = rank, UserName = rank == own ? "You" : $"P{rank}", Score = 500 - rank, IsMe = rank == own, CoinReward = rank <= 3 ? 100 : 0, PictureId = "1",
    })];

    /// <summary>What can be read in the rows.</summary>
    private List<string> Seen() => [.. _board.Object.GetAllBelow<StreakTournamentLeaderboardUserView>()
        .Select(row => string.Join(' ', row.Object.GetAllBelow<Label>().Select(label => label.Text)))];
}
