using Game.Tests.LevelFiles;
using LevelFormat;
using Modules.Contexts.GamePlay.Serialization;
using Modules.LevelEditor;

namespace Game.Tests.Editor;

public sealed class DrawnBoardTests : GameTest
{
    private readonly DrawnBoard _board = new();

    [Fact]
    public void Every_board_of_the_game_is_the_same_after_opening_and_saving()
    {
        foreach (var board in BuiltInLevelTests.All.SelectMany(level => level.Boards).Append(LevelTexts.Everything))
        {
            string file = LevelFile.Write(board);
            _board.Open(file);
            Assert.Equal(file, LevelFile.Write(_board.Save(board.Seed)));
        }
    }

    /// <summary>Neither can be drawn, and both would be missed.</summary>
    [Fact]
    public void What_no_tool_draws_is_kept_with_its_cell()
    {
        var barrier = new BarrierBoardItemModel { BasicCarType = BasicCarType.Pink, CarCount = 6 };
        var keyInBox = new QuestionMarkBoardItemModel { BoardItemModel = new BasicCarBoardItemModel { KeyModel = new KeyModel { KeyId = 3 } } };
        _board.Spawner.Initialize(Cells((2, 5, barrier), (3, 5, keyInBox)));
        var cells = _board.Model.CellGridModel.CellModels.Where(cell => cell.BoardItemModel is not null).ToList();
        Assert.Equal(2, cells.Count);
        Assert.Equal(Text(Cells((2, 5, barrier), (3, 5, keyInBox))), Text(new CellGridModel { CellModels = cells }));
    }

    [Fact]
    public void An_elevator_lives_as_long_as_one_of_its_cells()
    {
        _board.Open(LevelFile.Write(LevelTexts.Board("...RR..\n...YY..\nelevator 3,0 BB/GG RR/YY")));
        var elevator = _board[3, 0].OverBoardItem!.GetComponent<EditorElevatorComponent>()!.LogicComponent!;
        Assert.Equal("Blue 2, Green 2, Red 4, Yellow 4", string.Join(", ", _board.Grid.GetAmountsByCarType().Select(car => $"{car.Key} {car.Value}").Order()));

        _board[3, 0].RecycleOverBoardItem(); // the file told of it here
        Assert.Equal(3, elevator.GetModel().ElevatorPositions.Count);
        Assert.All(elevator.ElevatorLayerModels, layer => Assert.Equal(3, layer.ElevatorContentModels.Count));
        Assert.Single(_board.Model.CellGridModel.CellModels, cell => cell.OverBoardItemModel is not null);

        foreach (var cell in _board.Grid)
            cell.RecycleOverBoardItem();
        Assert.DoesNotContain(_board.Model.CellGridModel.CellModels, cell => cell.OverBoardItemModel is not null);
    }

    private static CellGridModel Cells(params (int X, int Y, BoardItemModel Item)[] items) => new()
    {
        CellModels = [.. items.Select(item => new CellModel
        {
            BoardPositionModel = new BoardPositionModel { X = item.X, Y = item.Y }, BoardItemModel = item.Item,
        })],
    };

    private static string Text(CellGridModel cells) => LevelModelUtils.Write(new LevelModel { CellGridModel = cells });
}
