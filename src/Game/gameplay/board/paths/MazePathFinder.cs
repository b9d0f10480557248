using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>
/// Finds every cell's road to the holder by a flood from the exit row, level by level, and wakes the items that it reaches. It never
/// puts one to sleep. A held cell gets a road and passes none on. The shortest road wins, then the one with the fewest turns, then
/// the first: columns from left to right, neighbours up, down, left, right.
/// </summary>
public sealed partial class MazePathFinder(CellGrid grid, StackController stackController)
{
    /// <summary>A cell that the flood goes on from, as it was reached. One cell can stand here twice, when a straighter road follows.</summary>
    private readonly record struct Step(Cell Cell, int Depth, int Turns, Direction Direction);

    private readonly HashSet<Cell> _pathDisappearedCells = [];
    private Step[] _steps = new Step[128];
    private int _count;

    public void FindPathForAllBoard()
    {
        foreach (var cell in grid.Cells)
        {
            if (!cell.PathProperties.IsPathFound)
                continue;
            cell.PathProperties.IsPathFound = false;
            cell.PathProperties.PathDistance = PathProperties.NoPath;
        }

        var exit = stackController.BoardToStackRoad;
        for (int x = 0; x < grid.Width; x++)
            VisitCell(grid.Cells[x, 0], exit, 0, 0, Direction.None);
        Spread();
    }

    /// <summary>The tapped car left its cell, so the flood goes on from there, unless something else stands in it already.</summary>
    public void FindPathAfterClicked(BoardPosition position)
    {
        if (grid.GetAtPosition(position) is not { IsBlockedByCurtain: false,
            PathProperties: { IsPathFound: true, PathDistance: not PathProperties.NoPath } road } cell)
            return;
        Enable(cell);
        if (!cell.OcuppyLocker.IsLocked())
            Add(new Step(cell, road.PathDistance, road.DirectionChangeCount, road.PathDirection));
        Spread();
    }

    /// <summary>Floods again and answers the cells that had a road and have none now; the caller must not keep the set.</summary>
    public IReadOnlySet<Cell> FindPathAfterUndo()
    {
        _pathDisappearedCells.Clear();
        foreach (var cell in grid.Cells)
            if (cell.PathProperties.IsPathFound)
                _pathDisappearedCells.Add(cell);
        FindPathForAllBoard();
        _pathDisappearedCells.RemoveWhere(static cell => cell.PathProperties.IsPathFound);
        return _pathDisappearedCells;
    }

    /// <summary>After a change that may have closed roads: whoever lost his sleeps afterwards, and all others notice nothing.</summary>
    public void FindPathAnew()
    {
        ResetPathProperties();
        FindPathForAllBoard();
        FixVisualAndLogicDifference();
    }

    /// <summary>Forgets all roads. No item may be tapped until the next flood, but none looks different.</summary>
    public void ResetPathProperties()
    {
        foreach (var cell in grid.Cells)
        {
            cell.PathProperties.Reset();
            cell.BoardItem?.GetComponent<BoardItemInteractionComponent>()?.DisableItem(withVisuals: false);
        }
    }

    /// <summary>Tells every wall where it meets another.</summary>
    public void FindWallIslands() => WallIslands.FindWallIslands(grid);

    /// <summary>Shows every blocked item as blocked.</summary>
    public void FixVisualAndLogicDifference()
    {
        foreach (var cell in grid.Cells)
            cell.BoardItem?.GetComponent<BoardItemInteractionComponent>()?.FixVisualAndLogicDifference();
    }

    private void Spread()
    {
        for (int i = 0; i < _count; i++)
        {
            var step = _steps[i];
            var cell = step.Cell;
            VisitNeighbour(step, cell.Up, Direction.Up);
            VisitNeighbour(step, cell.Down, Direction.Down);
            VisitNeighbour(step, cell.Left, Direction.Left);
            VisitNeighbour(step, cell.Right, Direction.Right);
        }

        Array.Clear(_steps, 0, _count);
        _count = 0;
    }

    private void VisitNeighbour(in Step from, GridItem link, Direction direction)
    {
        if (link.Cell is { } cell)
            VisitCell(cell, from.Cell.PathProperties, from.Depth + 1, from.Turns + (from.Direction != Direction.None && from.Direction != direction ? 1 : 0),
                direction);
    }

    private void VisitCell(Cell cell, IRoad nextRoad, int depth, int turns, Direction direction)
    {
        if (cell.IsBlockedByCurtain)
            return;
        var road = cell.PathProperties;
        bool isShorter = depth < road.PathDistance || depth == road.PathDistance && turns < road.DirectionChangeCount;
        bool isNew = !road.IsPathFound;
        road.IsPathFound = true;
        if (isShorter)
        {
            road.NextRoad = road.LastRoad = nextRoad;
            road.PathDistance = depth;
            road.DirectionChangeCount = turns;
            road.PathDirection = direction;
        }

        Enable(cell);
        if ((isShorter || isNew) && !cell.OcuppyLocker.IsLocked())
            Add(new Step(cell, depth, turns, direction));
    }

    private static void Enable(Cell cell)
    {
        if (cell.BoardItem is not { IsEnabled: false } item)
            return;
        item.GetComponent<BoardItemInteractionComponent>()?.EnableItem();
    }

    private void Add(in Step step)
    {
        if (_count == _steps.Length)
            Array.Resize(ref _steps, _count * 2);
        _steps[_count++] = step;
    }
}
