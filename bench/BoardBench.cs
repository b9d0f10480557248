using BenchmarkDotNet.Attributes;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Serialization;

namespace Bench;

/// <summary>All roads of an empty 7 x 8 board: under 2 µs, without garbage. A full one from its file, with warm pools: under 5 ms.</summary>
[MemoryDiagnoser]
public class BoardBench
{
    private BoardFactory _boards = null!;
    private MazePathFinder _paths = null!;
    private string _file = "";

    [GlobalSetup]
    public void Prepare()
    {
        var traffic = new LevelTrafficController();
        traffic.Initialize();
        _boards = new BoardFactory(new GameObject(), new BoardServices { Traffic = traffic }, new BoardParts { CreateCarVisual = _ => null });
        var empty = _boards.Create();
        empty.Lay(7, 8);
        _paths = empty.Paths;
        _file = LevelModelUtils.Write(FullLevel());
    }

    [Benchmark]
    public void Flood() => _paths.FindPathForAllBoard();

    [Benchmark]
    public void BuildAndClear()
    {
        var board = _boards.Create();
        board.SetUp(LevelModelUtils.Read(_file));
        board.Grid.Dispose();
        _boards.Services.Updater.OnFrame(0); // forgets the cells' nodes
    }

    private static LevelModel FullLevel()
    {
        var cells = new List<CellModel>();
        for (int i = 0; i < 7 * 8; i++)
            cells.Add(new CellModel
            {
                BoardPositionModel = new BoardPositionModel { X = i % 7, Y = i / 7 },
                BoardItemModel = i % 9 == 8 ? new WallBoardItemModel() : new BasicCarBoardItemModel { BasicCarType = (BasicCarType)(i % 10) },
            });
        return new LevelModel { GridWidth = 7, GridHeight = 8, CellGridModel = new CellGridModel { Width = 7, Height = 8, CellModels = cells } };
    }
}
