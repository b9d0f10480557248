using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>Tells every wall, on the board and around it, where it meets another.</summary>
public static class WallIslands
{
    public static void FindWallIslands(CellGrid grid)
    {
        var directions = new HashSet<WallDirection>();
        foreach (var cell in grid.Cells)
            Classify(cell, directions, isLeftOfBoard: false, isRightOfBoard: false);
        foreach (var cell in grid.EnvironmentCells)
            Classify(cell, directions, cell.BoardPosition.x == -1, cell.BoardPosition.x == grid.Width);
    }

    private static void Classify(Cell cell, HashSet<WallDirection> directions, bool isLeftOfBoard, bool isRightOfBoard)
    {
        if (cell.BoardItem?.GetComponent<WallDirectionSetterComponent>() is not { } wall)
            return;
        directions.Clear();
        Add(WallDirection.Down, cell.BoardPosition.y != 0 && IsWall(cell.Down)); // the exit row's walls end at the lane
        bool isBelowStreet = (isLeftOfBoard ? cell.UpRight : isRightOfBoard ? cell.UpLeft : null)?.Cell?.BoardItem is CrossroadBoardItem;
        Add(WallDirection.Up, !isBelowStreet && IsWall(cell.Up));
        Add(WallDirection.Left, isLeftOfBoard || IsWall(cell.Left));
        Add(WallDirection.UpLeft, isLeftOfBoard || IsWall(cell.UpLeft));
        Add(WallDirection.DownLeft, isLeftOfBoard || IsWall(cell.DownLeft));
        Add(WallDirection.Right, isRightOfBoard || IsWall(cell.Right));
        Add(WallDirection.UpRight, isRightOfBoard || IsWall(cell.UpRight));
        Add(WallDirection.DownRight, isRightOfBoard || IsWall(cell.DownRight));
        wall.SetWallDirection(directions);

        void Add(WallDirection direction, bool isWall)
        {
            if (isWall)
                directions.Add(direction);
        }
    }

    private static bool IsWall(GridItem link) => link.EnvironmentItem is not null || link.Cell?.BoardItem is WallBoardItem;
}
