using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.Motion;

namespace Game.Tests.Gameplay.Board;

/// <summary>
/// The plain way to find the roads: follow each branch to its end and correct a cell whenever a better road reaches it. Slow, and easy
/// to believe.
/// </summary>
public sealed class DepthFirstFlood
{
    public sealed record Road(int Distance, int Turns, Direction Direction, ITarget Next);

    private readonly Dictionary<Cell, Road> _roads = [];

    public DepthFirstFlood(CellGrid grid, IRoad exit)
    {
        for (int x = 0; x < grid.Width; x++)
            Visit(grid.Cells[x, 0], new Road(0, 0, Direction.None, exit));
    }

    public Road? this[Cell cell] => _roads.GetValueOrDefault(cell);

    /// <summary>The cell's car has left.</summary>
    public void GoOnFrom(Cell cell) => Spread(cell, _roads[cell]);

    private void Visit(Cell? cell, Road road)
    {
        if (cell is null || cell.IsBlockedByCurtain)
            return;
        if (_roads.TryGetValue(cell, out var old) && (road.Distance, road.Turns).CompareTo((old.Distance, old.Turns)) >= 0)
            return;
        _roads[cell] = road;
        Spread(cell, road);
    }

    private void Spread(Cell cell, Road road)
    {
        if (cell.OcuppyLocker.IsLocked())
            return;
        Go(cell.Up.Cell, Direction.Up);
        Go(cell.Down.Cell, Direction.Down);
        Go(cell.Left.Cell, Direction.Left);
        Go(cell.Right.Cell, Direction.Right);

        void Go(Cell? next, Direction direction) => Visit(next, new Road(
            road.Distance + 1,
            road.Turns + (road.Direction != Direction.None && road.Direction != direction ? 1 : 0),
            direction,
            cell.PathProperties));
    }
}
