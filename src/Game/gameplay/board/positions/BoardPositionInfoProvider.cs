using System.Numerics;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>Says what is special about a place of the board in play.</summary>
public sealed class BoardPositionInfoProvider
{
    private readonly List<IReadOnlyList<Vector3>> _elevatorPositions = [];
    private CellGrid? _grid;

    public void SetCellGrid(CellGrid grid) => _grid = grid;

    /// <summary>The world positions of one elevator's cells.</summary>
    public void AddToElevatorPositions(IReadOnlyList<Vector3> positions) => _elevatorPositions.Add(positions);

    /// <summary>The first neighbour that is a tunnel decides: it must face the cell and still hold cars.</summary>
    public bool IsInFrontOfTunnel(BoardPosition position)
    {
        if (_grid?.GetAtPosition(position) is not { } cell)
            return false;
        return Faces(cell.Right, Direction.Left) ?? Faces(cell.Left, Direction.Right) ?? Faces(cell.Up, Direction.Down) ?? false;

        static bool? Faces(GridItem link, Direction direction) =>
            link.Cell?.BoardItem?.GetComponent<ITunnelMouth>() is { } tunnel ? tunnel.Facing == direction && tunnel.GetCarCountInside() > 0 : null;
    }

    public bool IsNeighbourToBox(BoardPosition position) =>
        _grid?.GetAtPosition(position) is { } cell && (IsBox(cell.Right) || IsBox(cell.Left) || IsBox(cell.Up) || IsBox(cell.Down));

    /// <summary>The item stands where a crossroad puts its cars.</summary>
    public bool IsInCrossroad(IBoardItem boardItem) => IsBelowCrossroad(boardItem, 0) || IsBelowCrossroad(boardItem, 6);

    public bool IsPositionInElevatorArea(Vector3 worldPosition)
    {
        foreach (var positions in _elevatorPositions)
        {
            if (positions.Count == 0)
                continue;
            var (min, max) = (positions[0], positions[0]);
            for (int i = 1; i < positions.Count; i++)
                (min, max) = (Vector3.Min(min, positions[i]), Vector3.Max(max, positions[i]));
            if (worldPosition.X >= min.X && worldPosition.X <= max.X && worldPosition.Y >= min.Y && worldPosition.Y <= max.Y)
                return true;
        }

        return false;
    }

    /// <summary>The cell belongs to an elevator's block.</summary>
    public bool IsOnTopOfElevator(BoardPosition position) => _grid?.GetAtPosition(position) is { } cell
        && _grid.Any(node => node.OverBoardItem?.GetComponent<ElevatorItemSpawnerComponent>()?.TargetCells.Contains(cell) == true);

    public void Dispose()
    {
        _grid = null;
        _elevatorPositions.Clear();
    }

    private bool IsBelowCrossroad(IBoardItem boardItem, int column) =>
        _grid?.GetAtPosition(column, 0)?.BoardItem == boardItem && _grid.GetAtPosition(column, 1)?.BoardItem?.Id == (int)BoardItemType.Crossroad;

    private static bool IsBox(GridItem link) => link.Cell?.BoardItem?.Id == (int)BoardItemType.QuestionMark;
}
