using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>What the ground shows of a board that isn't there yet: its walls, and the crossroads at which streets end.</summary>
public static class BoardSketch
{
    public static CellGrid Of(LevelModel level, ILevelTraffic traffic)
    {
        var (width, height) = (level.GridWidth, level.GridHeight);
        var grid = new CellGrid(width, height, new BoardServices { Traffic = traffic });
        grid.Initialize();
        var places = new BoardPositionManager();
        grid.Cells[0, 0].WorldPosition = places.CalculateBottomLeftPosition(width, height);
        foreach (var cell in level.CellGridModel.CellModels)
            grid.GetAtPosition(cell.BoardPositionModel.X, cell.BoardPositionModel.Y)?.BoardItem = cell.BoardItemModel?.Type switch
            {
                BoardItemType.Wall => Wall(),
                BoardItemType.Crossroad => new CrossroadBoardItem(),
                _ => null,
            };
        foreach (var cell in grid.EnvironmentCells)
            cell.BoardItem = Wall();
        WallIslands.FindWallIslands(grid);
        return grid;

        static WallBoardItem Wall()
        {
            var wall = new WallBoardItem();
            wall.AddComponent(new WallDirectionSetterComponent());
            return wall;
        }
    }
}
