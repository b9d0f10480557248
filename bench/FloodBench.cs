using BenchmarkDotNet.Attributes;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Infrastructure;

namespace Bench;

/// <summary>All roads of an empty 7 x 8 board: under 2 µs, without garbage.</summary>
[MemoryDiagnoser]
public class FloodBench
{
    private MazePathFinder _paths = null!;

    [GlobalSetup]
    public void Prepare()
    {
        var services = new BoardServices
        {
            Updater = new CustomUpdater(),
            Items = new BoardItemDictionary(),
            Traffic = null!, // nobody drives here
            ActionHistory = new ActionHistory(),
            Strategies = new BoardItemStrategyPool(),
        };
        var stack = new StackController(new GameObject().Add(new StackView()), new MatchAnimationConfig(), services);
        stack.Initialize();
        var grid = new CellGrid(7, 8, services);
        grid.Initialize();
        _paths = new MazePathFinder(grid, stack);
    }

    [Benchmark]
    public void Flood() => _paths.FindPathForAllBoard();
}
