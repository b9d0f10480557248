using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;

namespace Game.Tests.Gameplay.Board;

public sealed class SpawnerTests : GameTest
{
    [Fact]
    public void A_level_file_fills_cells_surroundings_and_edges()
    {
        var board = new TestBoard("..", "..");

        board.Spawner.FillCells(new CellGridModel
        {
            CellModels =
            [
                Cell(0, 1, new BasicCarBoardItemModel { BasicCarType = BasicCarType.Blue }),
                Cell(0, 1, new WallBoardItemModel()), // the first one stays
                Cell(0, 0, new WallBoardItemModel { Type = BoardItemType.Barrier }), // the number decides, not the class
                Cell(1, 1, new WallBoardItemModel { Type = BoardItemType.TunnelCurtain }),
            ],
        });
        board.Paths.FindPathForAllBoard();

        Assert.IsType<BasicCarBoardItem>(board[0, 1].BoardItem);
        Assert.True(board[0, 1].BoardItem!.IsEnabled); // around the barrier
        Assert.IsType<BarrierBoardItem>(board[0, 0].BoardItem);
        Assert.False(board[0, 0].BoardItem!.CanPreventLevelEnd); // nothing could ever remove it
        Assert.Null(board[1, 1].BoardItem);
        Assert.All(board.Grid.EnvironmentCells, cell => Assert.IsType<WallBoardItem>(cell.BoardItem));
        Assert.Equal(board.Grid.RightEdgeCell!.WorldPosition, board.Grid.RightEdgeCell.BoardItem!.BoardItemView!.Transform.Position);
    }

    [Fact]
    public void Chance_runs_the_same_way_on_every_board()
    {
        _ = new TestBoard("R");
        int first = World.Random.Next();
        _ = new TestBoard("R");
        Assert.Equal(first, World.Random.Next());
    }

    private static CellModel Cell(int x, int y, BoardItemModel item) =>
        new() { BoardPositionModel = new BoardPositionModel { X = x, Y = y }, BoardItemModel = item };
}
