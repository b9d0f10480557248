using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.LevelEditor;

/// <summary>A board that is being drawn, or one layer of an elevator.</summary>
public sealed class EditorCellGrid : Grid<EditorCell>
{
    /// <summary>Every board that can be drawn; it is also all that fits the screen of play.</summary>
    public const int Columns = BoardFaults.MostColumns;

    public const int Rows = BoardFaults.MostRows;

    public EditorCellGrid(int width, int height) => ResetCellGrid(width, height);

    public void ResetCellGrid(int width, int height) => (Cells, Width, Height) = (new EditorCell[width, height], width, height);

    public void Initialize()
    {
        InitializeCells();
        InitializeNeighbors();
    }

    public void InitializeCells()
    {
        for (int x = 0; x < Width; x++)
            for (int y = 0; y < Height; y++)
                Cells[x, y] = new EditorCell(new BoardPosition(x, y));
    }

    public void InitializeNeighbors()
    {
        foreach (var cell in Cells)
        {
            cell.Up = Find(cell.BoardPosition + BoardPosition.Up);
            cell.Down = Find(cell.BoardPosition + BoardPosition.Down);
            cell.Left = Find(cell.BoardPosition + BoardPosition.Left);
            cell.Right = Find(cell.BoardPosition + BoardPosition.Right);
        }
    }

    public bool Contains(BoardPosition position) => Find(position) is not null;

    public EditorCell GetAtPosition(BoardPosition position) => Cells[position.x, position.y];

    /// <summary>None outside the board.</summary>
    public EditorCell? Find(BoardPosition position) =>
        (uint)position.x < (uint)Width && (uint)position.y < (uint)Height ? Cells[position.x, position.y] : null;

    public void IfBoardItemExistsRecycle(BoardPosition position) => Find(position)?.RecycleBoardItem();

    public void IfOverBoardItemExistsRecycle(BoardPosition position) => Find(position)?.RecycleOverBoardItem();

    public void RemoveBoardItem(IBoardItem boardItem, BoardPosition position)
    {
        if (Find(position) is { } cell && cell.BoardItem == boardItem)
            cell.RemoveBoardItem();
    }

    /// <summary>From the lower left cell along each row. Each walk has its own walker: what happens on one may begin another.</summary>
    public override IEnumerator<EditorCell> GetEnumerator() => new BottomLeftRowByRowIterator<EditorCell>(this);

    public void Clear() => Array.Clear(Cells);

    public void Dispose()
    {
        foreach (var cell in Cells)
            cell?.Dispose();
        Clear();
    }

    public override string ToString() => string.Concat(Cells.Cast<EditorCell?>().Select(cell => $"{cell} , "));
}
