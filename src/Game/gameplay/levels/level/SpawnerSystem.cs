using System.Numerics;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Levels;

/// <summary>Turns a level file's board into live items in their cells.</summary>
public sealed class SpawnerSystem(
    CellGrid cellGrid, BoardItemFactory boardItemFactory, BoardPositionManager boardPositionManager, BoardServices services)
{
    private Vector3 _bottomLeftCellCenterPosition;

    /// <summary>How far beside its resting place the board is built.</summary>
    public float XOffset { get; private set; }

    public void AddXOffset(float xOffset) => XOffset = xOffset;

    public void ResetXOffset() => XOffset = 0;

    /// <summary>Gives every cell its place in the world.</summary>
    public void Initialize(int width, int height)
    {
        _bottomLeftCellCenterPosition = boardPositionManager.CalculateBottomLeftPosition(width, height);
        boardPositionManager.SetGridBackgroundSize(_bottomLeftCellCenterPosition, width, height);
        foreach (var cell in cellGrid.Cells)
            cell.WorldPosition = Place(cell.BoardPosition);
        foreach (var cell in cellGrid.EnvironmentCells)
            cell.WorldPosition = Place(cell.BoardPosition);
        foreach (var cell in (ReadOnlySpan<EdgeCell?>)[cellGrid.LeftEdgeCell, cellGrid.RightEdgeCell])
            if (cell is not null)
                cell.WorldPosition = Place(cell.BoardPosition);
    }

    public void FillCells(CellGridModel model)
    {
        foreach (var cell in model.CellModels)
        {
            var position = new BoardPosition(cell.BoardPositionModel.X, cell.BoardPositionModel.Y);
            AddBoardItemToCell(position, cell.BoardItemModel);
        }

        var wall = new WallBoardItemModel();
        foreach (var cell in cellGrid.EnvironmentCells)
            cell.BoardItem = SpawnBoardItem(cell, wall);
        cellGrid.IsFilled = true;
    }

    /// <summary>Nothing without a model, or when the cell is taken.</summary>
    public IBoardItem? AddBoardItemToCell(BoardPosition boardPosition, BoardItemModel? boardItemModel)
    {
        if (cellGrid.GetAtPosition(boardPosition) is not { BoardItem: null } cell || SpawnBoardItem(cell, boardItemModel) is not { } boardItem)
            return null;
        cell.OnBoardItemSpawn(boardItem);
        return boardItem;
    }

    /// <summary>Builds the item at the cell's place without putting it into the cell.</summary>
    public IBoardItem? SpawnBoardItem(Cell cell, BoardItemModel? boardItemModel) => boardItemModel switch
    {
        BasicCarBoardItemModel car => AddAndGetBasicCarBoardItem(cell, car),
        WallBoardItemModel => Place(cell, boardItemFactory.Get(BoardItemType.Wall), services.Strategies.WallEnableStrategy, canPreventLevelEnd: false),
        _ => null,
    };

    private IBoardItem AddAndGetBasicCarBoardItem(Cell cell, BasicCarBoardItemModel model)
    {
        var car = boardItemFactory.GetBasicCar(model.BasicCarType);
        car.BoardItemView!.BoardItemCollider?.Initialize(cell.BoardPosition, services.Strategies.BoardClickedStrategy);
        return Place(cell, car, services.Strategies.BasicCarEnableStrategy, canPreventLevelEnd: true);
    }

    private IBoardItem Place(Cell cell, IBoardItem boardItem, IBoardItemEnableStrategy enableStrategy, bool canPreventLevelEnd)
    {
        boardItem.GetComponent<BoardItemInteractionComponent>()!.EnableStrategy = enableStrategy;
        boardItem.BoardItemView!.Transform.Position = cell.WorldPosition;
        boardItem.CanPreventLevelEnd = canPreventLevelEnd;
        services.Items.AddBoardItem(boardItem.InstanceId, boardItem);
        return boardItem;
    }

    private Vector3 Place(BoardPosition boardPosition) =>
        boardPositionManager.CalculateWorldPosition(boardPosition, _bottomLeftCellCenterPosition + new Vector3(XOffset, 0, 0));
}
