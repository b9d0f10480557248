using System.Numerics;
using Game.Tests.Gameplay.Board;
using Game.Tests.LevelFiles;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Serialization;

namespace Game.Tests.Play;

/// <summary>Side streets and lifts.</summary>
public sealed partial class BlockerTests
{
    private static CrossroadBoardItemSpawnerComponent Street => CellAt(0, 1).BoardItem!.GetComponent<CrossroadBoardItemSpawnerComponent>()!;

    private static ElevatorItemSpawnerComponent Lift =>
        PlayedGame.Level.CellGrid.First(cell => cell.OverBoardItem is not null).OverBoardItem!.GetComponent<ElevatorItemSpawnerComponent>()!;

    /// <summary>The follower may wind up, drive or stand, with others behind it or none.</summary>
    [Theory]
    [InlineData("RR")]
    [InlineData("RRRRR")]
    public void Undo_sends_the_streets_cars_back_at_any_moment(string queue)
    {
        for (int frames = 0; frames < 100; frames += 3)
        {
            Open($"..\n1.\nR.\n1 crossroad {queue}");
            var (car, first) = (CellAt(0, 0).BoardItem!, Street.GetSpawnedBoardItem()!);
            Game.Tap(0, 0);
            Host.Run(frames / 60.0);
            PlayedGame.Level.Board.Undo(car);
            Game.RunUntil(() => PlayedGame.IsAtRest, "all are back");

            Assert.Equal((car, first, queue.Length - 1), (CellAt(0, 0).BoardItem, Street.GetSpawnedBoardItem(), Street.GetCarCountInside()));
            Assert.True(IsBeside(first, CellAt(0, 1)), "The first car waits beside its crossroad.");
            for (int cars = 0; cars <= queue.Length; cars++)
                TapWhenFree(0, 0);
            Game.RunUntil(() => Game.HasButton("Next level"), $"the board is won after an undo {frames} frames later");
        }
    }

    [Fact]
    public void Undo_brings_a_car_back_onto_its_lift_until_the_next_layer_rises()
    {
        for (int frames = 0; ; frames += 2)
        {
            Open("RR\n..\n..\nelevator 0,2 RB B.");
            Game.Tap(0, 2);
            var car = CellAt(1, 2).BoardItem!;
            Game.Tap(1, 2);
            Host.Run(frames / 60.0);
            bool hasRisen = PlayedGame.Level.LevelStats.ElevatorOpened > 0;
            Assert.Equal(hasRisen, PlayedGame.Level.Board.Services.ActionHistory.GetLastUndoableAction() is null);
            if (hasRisen)
                return;
            PlayedGame.Level.Board.Undo(car);
            Game.RunUntil(() => PlayedGame.IsAtRest, "the car is back");
            Assert.Equal((car, 2), (CellAt(1, 2).BoardItem, Lift.LayerCount));
        }
    }

    /// <summary>Cars come up wherever nothing tells the lift, and the board isn't won before.</summary>
    [Theory]
    [InlineData("..\n..\nelevator 0,0 ../.. RR/R.")]
    [InlineData("RR\n..\nelevator 0,1 .. .. R.")]
    [InlineData("..\n1.\nR.\n1 crossroad R\nelevator 0,0 R")]
    [InlineData("1.\nR.\n..\n1 tunnel down R\nelevator 0,1 R")]
    public void A_lift_brings_up_all_that_it_has(string board)
    {
        Open(board);
        for (int cars = 0; cars < 3; cars++)
        {
            Game.RunUntil(() => PlayedGame.IsAtRest, "the lift stands");
            var cell = PlayedGame.Level.CellGrid.First(cell => cell.BoardItem is BasicCarBoardItem { IsEnabled: true });
            Game.Tap(cell.BoardPosition.x, cell.BoardPosition.y);
        }

        Game.RunUntil(() => Game.HasButton("Next level"), "the board is won");
    }

    /// <summary>However low it still is, it is up before it drives.</summary>
    [Fact]
    public void A_car_can_leave_its_lift_as_soon_as_it_is_seen()
    {
        for (int frames = 0; frames < 60; frames += 6)
        {
            Open("RR\n..\nelevator 0,1 R.");
            Game.Tap(0, 1);
            Game.Tap(1, 1);
            Game.RunUntil(() => Lift.LayerCount == 0 && IsSeen(0, 1), "the next car comes up");
            Host.Run(frames / 60.0);
            var car = CellAt(0, 1).BoardItem!;
            Game.Tap(0, 1);
            Host.Run(0.12);
            Assert.Null(CellAt(0, 1).BoardItem);
            Assert.Equal(Vector3.One, car.GetComponent<IBoardItemVisual>()!.LeftPivot!.LocalScale);
            Game.RunUntil(() => Game.HasButton("Next level"), $"the board is won after a tap {frames} frames later");
        }
    }

    /// <summary>Else the box that comes up would stay shut for good: nobody leaves beside it any more.</summary>
    [Fact]
    public void A_lift_knows_who_left_beside_it_while_a_curtain_opened()
    {
        Open("1.\n..\n..\nRG\n..\n1 tunnel down B curtain 1 key 1\nkey 1 at 0,1\nelevator 0,1 r");
        Game.Tap(0, 1);
        Game.Tap(1, 1);
        Game.RunUntil(() => PlayedGame.IsAtRest, "the lift stands");
        Assert.IsType<BasicCarBoardItem>(CellAt(0, 1).BoardItem);
    }

    [Fact]
    public void A_level_can_end_while_streets_and_lifts_work()
    {
        for (int frames = 0; frames < 90; frames += 3)
        {
            Open("R.\n1.\nB.\n1 crossroad RGG\nelevator 0,2 bB BB");
            Assert.Equal((2, 2, 1f), (Street.GetCarCountInside(), Lift.LayerCount, CellAt(0, 2).BoardItem!.BoardItemView!.Transform.LocalScale.X));
            Assert.True(IsBeside(Street.GetSpawnedBoardItem()!, CellAt(0, 1)), $"Another car waits after {frames} frames.");
            Game.Tap(0, 2);
            Game.Tap(0, 0);
            Host.Run(frames / 60.0);
        }
    }

    /// <summary>While it slides in, the board before it is still there.</summary>
    [Fact]
    public void Streets_and_lifts_of_a_later_board_stand_in_their_places()
    {
        Game.Open(LevelTexts.Board("RRR"), LevelTexts.Board("RR\n1.\nB.\n1 crossroad RG\nelevator 0,2 GG"));
        for (int x = 0; x < 3; x++)
            Game.Tap(x, 0);
        Game.RunUntil(() => PlayedGame.IsPlaying && PlayedGame.Level.CellGrid.Height == 3, "the second board is played");

        Assert.True(IsBeside(Street.GetSpawnedBoardItem()!, CellAt(0, 1)), "The first car came along with its street.");
        Assert.True(Vector3.Distance((CellAt(0, 2).WorldPosition + CellAt(1, 2).WorldPosition) / 2, Lift.GetCenterPosition()) < 0.001f, "So did the lift.");
        Assert.Equal(
            [CellAt(0, 2), CellAt(1, 2)],
            PlayedGame.Level.CellGrid.Where(cell => PlayedGame.Level.Board.Services.PositionInfo.IsOnTopOfElevator(cell.BoardPosition)));
        TapWhenFree(0, 0);
        TapWhenFree(0, 0);
    }

    [Fact]
    public void The_magnet_gets_cars_from_streets_and_lifts()
    {
        Open("BB.\n...\n1..\nB..\n1 crossroad RGYG\nelevator 0,3 Bg rY");
        var lift = PlayedGame.Level.CellGrid.First(cell => cell.OverBoardItem is not null);

        Assert.False(Street.TryGetItem(CellAt(0, 1), BasicCarType.Blue, out _));
        AssertTaken(BasicCarType.Red, Street.TryGetItem(CellAt(0, 1), BasicCarType.Red, out var waiting), waiting);
        AssertTaken(BasicCarType.Yellow, Street.TryGetItem(CellAt(0, 1), BasicCarType.Yellow, out var queued), queued);
        Assert.Equal([BasicCarType.Green, BasicCarType.Green], Street.GetCarTypes());

        AssertTaken(BasicCarType.Yellow, Lift.TryGetItem(lift, BasicCarType.Yellow, out var below), below);
        AssertTaken(BasicCarType.Red, Lift.TryGetItem(lift, BasicCarType.Red, out var opened), opened);
        Assert.Equal([BasicCarType.Blue, BasicCarType.Green], Lift.GetCarTypes());

        static void AssertTaken(BasicCarType wanted, bool isTaken, IBoardItem? car) =>
            Assert.Equal((true, wanted), (isTaken, car!.GetComponent<BasicCarColorComponent>()!.GetCarType()));
    }

    private static Cell CellAt(int x, int y) => PlayedGame.Level.CellGrid.GetAtPosition(x, y)!;

    private static bool IsBeside(IBoardItem car, Cell cell) => Vector3.Distance(car.BoardItemView!.Transform.Position, cell.WorldPosition) < 1;
}
