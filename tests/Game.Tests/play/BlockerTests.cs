using System.Numerics;
using Engine.Scenes;
using Game.Tests.Gameplay.Board;
using Game.Tests.LevelFiles;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Serialization;

namespace Game.Tests.Play;

/// <summary>Boxes, tunnels, curtains and keys in the whole game.</summary>
public sealed partial class BlockerTests : GameRun
{
    public BlockerTests() => Start(40);

    [Theory]
    [InlineData("1\nR", "down", 0, 0)]
    [InlineData("R.\n1.", "up", 0, 1)]
    [InlineData("R1", "left", 0, 0)]
    [InlineData("1R", "right", 1, 0)]
    public void A_tunnel_sends_its_cars_to_any_side(string rows, string direction, int x, int y)
    {
        Open($"{rows}\n1 tunnel {direction} RR");
        for (int cars = 0; cars < 3; cars++)
            TapWhenFree(x, y);
        Game.RunUntil(() => Game.HasButton("Next level"), "the board is won");
    }

    /// <summary>In the box, below the curtain, in the tunnel behind it: each car comes in its turn. The tunnel begins with an empty exit.</summary>
    [Fact]
    public void A_key_opens_its_curtain_and_a_covered_tunnel_begins()
    {
        Open("1.\n..\nr.\nR.\n1 tunnel down RBBB curtain 2 key 1\nkey 1 at 0,0");
        Assert.Equal((true, false), (PlayedGame.Level.CellGrid.GetAtPosition(0, 1)!.IsBlockedByCurtain, IsSeen(0, 1)));

        TapWhenFree(0, 0);
        TapWhenFree(0, 1);
        for (int cars = 0; cars < 4; cars++)
            TapWhenFree(0, 2);

        Game.RunUntil(() => Game.HasButton("Next level"), "the board is won");
    }

    /// <summary>Both keys fly at the same time.</summary>
    [Fact]
    public void Equal_keys_open_one_curtain_each()
    {
        Open("1.2\nR.R\nB.B\n1 tunnel down B curtain 1 key 3\n2 tunnel down R curtain 1 key 3\nkey 3 at 0,0\nkey 3 at 2,0");
        Game.Tap(0, 0);
        Game.Tap(2, 0);
        Game.RunUntil(() => PlayedGame.IsAtRest, "both curtains are open");
        Assert.DoesNotContain(PlayedGame.Level.CellGrid, cell => cell.IsBlockedByCurtain || cell.BoardItem is MagnetMockBoardItem);
    }

    /// <summary>While it slides in, the board before it is still there.</summary>
    [Fact]
    public void A_key_on_a_later_board_opens_the_curtain_there()
    {
        Game.Open(LevelTexts.Board("RRR"), LevelTexts.Board("1.\nB.\nR.\n1 tunnel down G curtain 1 key 1\nkey 1 at 0,0"));
        for (int x = 0; x < 3; x++)
            Game.Tap(x, 0);
        Game.RunUntil(() => PlayedGame.IsPlaying && PlayedGame.Level.CellGrid.Height == 3, "the second board is played");

        TapWhenFree(0, 0);
        TapWhenFree(0, 1);
        TapWhenFree(0, 1);
    }

    [Fact]
    public void The_magnet_gets_cars_out_of_boxes_and_queues()
    {
        Open("1.\nRb\nYb\n1 tunnel down GBR");
        var grid = PlayedGame.Level.CellGrid;
        var (tunnel, box) = (grid.GetAtPosition(0, 2)!, grid.GetAtPosition(1, 1)!);
        Assert.Equal(3, PlayedGame.Level.LevelStatusFollower.GetCarCountInBoard(BasicCarType.Blue));

        Assert.False(tunnel.BoardItem!.GetComponent<TunnelMagnetComponent>()!.TryGetItem(tunnel, BasicCarType.Yellow, out _));
        Assert.True(tunnel.BoardItem!.GetComponent<TunnelMagnetComponent>()!.TryGetItem(tunnel, BasicCarType.Blue, out var queued));
        Assert.True(box.BoardItem!.GetComponent<QuestionMarkMagnetComponent>()!.TryGetItem(box, BasicCarType.Blue, out var hidden));

        Assert.All((IBoardItem?[])[queued, hidden], car => Assert.Equal(BasicCarType.Blue, car!.GetComponent<BasicCarColorComponent>()!.GetCarType()));
        Assert.Equal((2, null), (tunnel.BoardItem!.GetComponent<ITunnelMouth>()!.GetCarCountInside(), box.BoardItem));
        Assert.IsType<BasicCarBoardItem>(grid.GetAtPosition(1, 0)!.BoardItem); // its neighbour broke too
    }

    /// <summary>The follower may be below the roof, on its way or at rest, the tunnel empty or not.</summary>
    [Theory]
    [InlineData("R")]
    [InlineData("RRRR")]
    public void Undo_takes_the_follower_back_at_any_moment(string queue)
    {
        for (int frames = 0; frames < 100; frames += 3)
        {
            Open($"1.\nR.\n.R\n1 tunnel down {queue}");
            var car = PlayedGame.Level.CellGrid.GetAtPosition(0, 1)!.BoardItem!;
            Game.Tap(0, 1);
            Host.Run(frames / 60.0);
            PlayedGame.Level.Board.Undo(car);
            Game.RunUntil(() => PlayedGame.IsAtRest, "the car is back");

            var tunnel = PlayedGame.Level.CellGrid.GetAtPosition(0, 2)!.BoardItem!.GetComponent<ITunnelMouth>()!;
            Assert.Equal((car, queue.Length), (PlayedGame.Level.CellGrid.GetAtPosition(0, 1)!.BoardItem, tunnel.GetCarCountInside()));
            TapWhenFree(1, 0);
            for (int cars = 0; cars <= queue.Length; cars++)
                TapWhenFree(0, 1);
            Game.RunUntil(() => Game.HasButton("Next level"), $"the board is won after an undo {frames} frames later");
        }
    }

    /// <summary>Nothing of the old board flies or hangs over the new one.</summary>
    [Fact]
    public void A_level_can_end_at_any_moment()
    {
        const string board = "1..\nR..\nRrR\nBBb\n1 tunnel down BB curtain 2 key 1\nkey 1 at 0,0";
        for (int frames = 0; frames < 130; frames += 5)
        {
            Open(board);
            Game.Tap(0, 0);
            Game.Tap(1, 0);
            Host.Run(frames / 60.0);
            Open(board);
            var views = PlayedGame.Level.CellGrid.GetAtPosition(0, 0)!.BoardItem!.BoardItemView!.Object.Scene!.Roots;
            Assert.Equal((1, 2), (Count<CarKeyView>(views), Count<CurtainSliceView>(views)));
            Assert.All(views.SelectMany(root => root.GetAllBelow<CurtainSliceView>()), cloth => Assert.Equal(Vector3.One, cloth.Transform.Scale));
            Game.Tap(0, 0);
            Game.RunUntil(() => PlayedGame.IsAtRest && IsSeen(0, 1), "the curtain opens again");
        }
    }

    private static int Count<T>(IEnumerable<GameObject> roots) where T : class => roots.Where(root => root.IsActive).Sum(root => root.GetAllBelow<T>().Count);

    private static bool IsSeen(int x, int y) => PlayedGame.Level.CellGrid.GetAtPosition(x, y)!.BoardItem?.BoardItemView?.Object.IsActiveInTree == true;

    private void Open(string text) => Game.Open(LevelTexts.Board(text));

    private void TapWhenFree(int x, int y)
    {
        Game.RunUntil(() => PlayedGame.Level.CellGrid.GetAtPosition(x, y)!.BoardItem is BasicCarBoardItem { IsEnabled: true } && IsSeen(x, y),
            $"a car at {x} {y} is free");
        Game.Tap(x, y);
    }
}
