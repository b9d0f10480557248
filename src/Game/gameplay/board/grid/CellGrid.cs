using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>
/// The board: a rectangle of cells, a frame of environment cells on its left, top and right that carry the surrounding walls, and
/// two edge cells for the walls that reach to the screen's edge. Row 0 is where cars leave, downward.
/// </summary>
public sealed partial class CellGrid : Grid<Cell>
{
    private readonly BoardServices _services;
    private readonly EnvironmentItem _environmentItem = new();
    private readonly List<Cell> _environmentCells = [];

    public CellGrid(int width, int height, BoardServices services)
    {
        _services = services;
        ResetCellGrid(width, height);
    }

    /// <summary>For every row from 0 to the height the cell left of the board, then the one right of it; then the cells above.</summary>
    public IReadOnlyList<Cell> EnvironmentCells => _environmentCells;

    public EdgeCell? LeftEdgeCell { get; private set; }

    public EdgeCell? RightEdgeCell { get; private set; }

    /// <summary>All items of the level file are placed.</summary>
    public bool IsFilled { get; set; }

    public void ResetCellGrid(int width, int height)
    {
        DisposeCells(); // the frame loop would go on calling them
        Cells = new Cell[width, height];
        Width = width;
        Height = height;
        _environmentCells.Clear();
    }

    public Cell? GetAtPosition(BoardPosition position) => GetAtPosition(position.x, position.y);

    public Cell? GetAtPosition(int x, int y) => (uint)x < (uint)Width && (uint)y < (uint)Height ? Cells[x, y] : null;

    public bool Contains(BoardPosition position) => GetAtPosition(position) is not null;

    /// <summary>Beside or above the board; below it is not outside in this sense.</summary>
    public bool IsEnvironmentItem(BoardPosition position) => position.x < 0 || position.x >= Width || position.y >= Height;

    public Cell GetEnvironmentCell(int x, int y) => _environmentCells[x == -1 ? 2 * y : x == Width ? 2 * y + 1 : 2 * Height + 2 + x];

    public bool IsEnvironmentCellAtUpperLimit(BoardPosition position) => position.y >= Height;

    /// <summary>Each walk has its own walker: what happens on one may begin another.</summary>
    public override IEnumerator<Cell> GetEnumerator() => new BottomLeftRowByRowIterator<Cell>(this);

    public void IfBoardItemExistsRecycle(BoardPosition position) => GetAtPosition(position)?.RecycleBoardItem();

    public void Clear() => Array.Clear(Cells);

    public void Dispose()
    {
        ResetCellGrid(0, 0);
        LeftEdgeCell?.Dispose();
        RightEdgeCell?.Dispose();
    }

    public override string ToString() => string.Concat(Cells.Cast<Cell?>().Select(cell => $"{cell} , "));

    private void DisposeCells()
    {
        foreach (var cell in Cells)
            cell?.Dispose();
        foreach (var cell in _environmentCells)
            cell.Dispose();
    }
}
