using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Board;

public sealed partial class CellGrid
{
    /// <summary>Makes all cells and links them to their neighbours.</summary>
    public void Initialize()
    {
        for (int x = Width - 1; x >= 0; x--)
            for (int y = Height - 1; y >= 0; y--)
                Cells[x, y] = new Cell(new BoardPosition(x, y), _services);
        foreach (var cell in Cells)
        {
            Link(cell, cell.Up, 0, 1);
            Link(cell, cell.Down, 0, -1);
            LinkLeft(cell);
            LinkRight(cell);
        }

        AddEnvironmentCells();
        RightEdgeCell = new EdgeCell(new BoardPosition(Width + 1, 0));
        LeftEdgeCell = new EdgeCell(new BoardPosition(-2, 0));
    }

    private void AddEnvironmentCells()
    {
        for (int y = 0; y <= Height; y++)
        {
            var left = AddEnvironmentCell(-1, y);
            LinkRight(left);
            Link(left, left.Up, 0, 1);
            Link(left, left.Down, 0, -1);

            var right = AddEnvironmentCell(Width, y);
            LinkLeft(right);
            Link(right, right.Up, 0, 1);
            Link(right, right.Down, 0, -1);
        }

        for (int x = 0; x < Width; x++)
        {
            var top = AddEnvironmentCell(x, Height);
            Link(top, top.Down, 0, -1);
            Link(top, top.DownRight, 1, -1);
            Link(top, top.DownLeft, -1, -1);
            Link(top, top.Left, -1, 0);
            Link(top, top.Right, 1, 0);
        }
    }

    private Cell AddEnvironmentCell(int x, int y)
    {
        var cell = new Cell(new BoardPosition(x, y), _services);
        _environmentCells.Add(cell);
        return cell;
    }

    private void LinkLeft(Cell cell)
    {
        Link(cell, cell.Left, -1, 0);
        Link(cell, cell.UpLeft, -1, 1);
        Link(cell, cell.DownLeft, -1, -1);
    }

    private void LinkRight(Cell cell)
    {
        Link(cell, cell.Right, 1, 0);
        Link(cell, cell.UpRight, 1, 1);
        Link(cell, cell.DownRight, 1, -1);
    }

    private void Link(Cell cell, GridItem link, int x, int y)
    {
        var position = cell.BoardPosition + new BoardPosition(x, y);
        link.Cell = GetAtPosition(position);
        link.EnvironmentItem = link.Cell is null && IsEnvironmentItem(position) ? _environmentItem : null;
    }
}
