using BenchmarkDotNet.Attributes;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Loop;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Bench;

/// <summary>All roads of an empty 7 x 8 board: under 2 µs, without garbage. A full one from its file, with warm pools: under 5 ms.</summary>
[MemoryDiagnoser]
public class BoardBench
{
    private readonly BoardPositionManager _positions = new();
    private BoardServices _services = null!;
    private BoardItemFactory _factory = null!;
    private MazePathFinder _paths = null!;
    private string _file = "";

    [GlobalSetup]
    public void Prepare()
    {
        var traffic = new LevelTrafficController();
        _services = new BoardServices
        {
            Updater = new CustomUpdater(),
            Items = new BoardItemDictionary(),
            Traffic = traffic,
            ActionHistory = new ActionHistory(),
            Strategies = new BoardItemStrategyPool(),
        };
        var colliders = new GamePlayItemColliderProvider();
        foreach (var service in (IInitializable[])[traffic, _services.Items, _services.ActionHistory, _services.Strategies, colliders])
            service.Initialize();
        var stack = _services.StackController = new StackController(new GameObject().Add(new StackView()), new MatchAnimationConfig(), _services);
        stack.Initialize();

        var tuning = new BoardItemMoveAnimationConfig();
        _factory = BoardItemTemplates.CreateFactory(
            new BoardItemFactoryServices(new GameObject(), new InstanceIdProvider(), new DestroySystem(_services.Items, traffic)),
            colliders,
            _services.Strategies,
            new BoardItemVisualConfig(),
            _ => null,
            (view, visual) => new BoardItemMoveComponent(view.Transform, tuning, visual));

        var empty = new LiveBoard(_services, _factory, _positions);
        empty.Lay(7, 8);
        _paths = empty.Paths;
        _file = LevelModelUtils.Write(FullLevel());
    }

    [Benchmark]
    public void Flood() => _paths.FindPathForAllBoard();

    [Benchmark]
    public void BuildAndClear()
    {
        var level = LevelModelUtils.Read(_file);
        var board = new LiveBoard(_services, _factory, _positions);
        board.Lay(level.GridWidth, level.GridHeight);
        board.Spawner.FillCells(level.CellGridModel);
        board.Paths.FindPathForAllBoard();
        board.Paths.FindWallIslands();
        board.Grid.Dispose();
        _services.Updater.OnFrame(0); // forgets the cells' nodes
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
