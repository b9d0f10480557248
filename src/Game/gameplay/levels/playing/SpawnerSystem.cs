using System.Numerics;
using Engine.Hosting;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Levels;

/// <summary>Turns a level file's board into live items in their cells.</summary>
public sealed class SpawnerSystem(
    CellGrid cellGrid, BoardItemFactory boardItemFactory, BoardPositionManager boardPositionManager, BoardServices services)
{
    private const int Seed = 12345;

    private Vector3 _bottomLeftCellCenterPosition;

    /// <summary>How far beside its resting place the board is built.</summary>
    public float XOffset { get; private set; }

    public void AddXOffset(float xOffset) => XOffset = xOffset;

    public void ResetXOffset() => XOffset = 0;

    /// <summary>Gives every cell its place in the world. From here on chance runs the same way at every retry.</summary>
    public void Initialize(int width, int height)
    {
        _bottomLeftCellCenterPosition = boardPositionManager.CalculateBottomLeftPosition(width, height);
        boardPositionManager.SetGridBackgroundSize(_bottomLeftCellCenterPosition, width, height);
        foreach (var cell in cellGrid.Cells)
            cell.WorldPosition = Place(cell.BoardPosition);
        foreach (var cell in cellGrid.EnvironmentCells)
            cell.WorldPosition = Place(cell.BoardPosition);
        foreach (var cell in (ReadOnlySpan<EdgeCell?>)[cellGrid.LeftEdgeCell, cellGrid.RightEdgeCell])
            cell?.WorldPosition = Place(cell.BoardPosition);
        World.Current.Random = new Random(Seed);
    }

    public void FillCells(CellGridModel model)
    {
        foreach (var cell in model.CellModels)
        {
            var position = new BoardPosition(cell.BoardPositionModel.X, cell.BoardPositionModel.Y);
            AddBoardItemToCell(position, cell.BoardItemModel);
            AddOverBoardItemToCell(position, cell.OverBoardItemModel);
        }

        var wall = new WallBoardItemModel();
        foreach (var cell in cellGrid.EnvironmentCells)
            cell.BoardItem = SpawnBoardItem(cell, wall);
        foreach (var cell in (ReadOnlySpan<EdgeCell?>)[cellGrid.LeftEdgeCell, cellGrid.RightEdgeCell])
            cell?.BoardItem = SpawnObstacle(BoardItemType.EdgeWall, cell.WorldPosition, services.Strategies.WallEnableStrategy);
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

    /// <summary>The same for what lies over a cell.</summary>
    public IBoardItem? AddOverBoardItemToCell(BoardPosition boardPosition, BoardItemModel? boardItemModel)
    {
        if (cellGrid.GetAtPosition(boardPosition) is not { OverBoardItem: null } cell || SpawnBoardItem(cell, boardItemModel) is not { } boardItem)
            return null;
        cell.OnOverBoardItemSpawn(boardItem);
        return boardItem;
    }

    public Cell? GetCellAtPosition(BoardPosition boardPosition) => cellGrid.GetAtPosition(boardPosition);

    public bool IsCellHasBoardItem(Cell cell) => cell.BoardItem is not null;

    public bool IsCellHasOverBoardItem(Cell cell) => cell.OverBoardItem is not null;

    /// <summary>The centre is given in cells.</summary>
    public Vector3 GetElevatorCenterWorldPosition(Vector3 center) =>
        boardPositionManager.CalculateElevatorCenter(_bottomLeftCellCenterPosition, center);

    public IBoardItem? SpawnBoardItem(BoardPosition boardPosition, BoardItemModel? boardItemModel) =>
        cellGrid.GetAtPosition(boardPosition) is { } cell ? SpawnBoardItem(cell, boardItemModel) : null;

    /// <summary>Builds the item at the cell's place without putting it into the cell.</summary>
    public IBoardItem? SpawnBoardItem(Cell cell, BoardItemModel? boardItemModel) => boardItemModel?.Type switch
    {
        BoardItemType.BasicCar => AddAndGetBasicCarBoardItem(cell, (BasicCarBoardItemModel)boardItemModel),
        BoardItemType.Wall => SpawnObstacle(BoardItemType.Wall, cell.WorldPosition, services.Strategies.WallEnableStrategy),
        BoardItemType.Barrier => SpawnObstacle(BoardItemType.Barrier, cell.WorldPosition, services.Strategies.BarrierEnableStrategy),
        _ => null,
    };

    /// <summary>Nothing takes an obstacle off the board, so none may stand between the player and the win.</summary>
    private IBoardItem SpawnObstacle(BoardItemType type, Vector3 place, IBoardItemEnableStrategy enableStrategy) =>
        Place(place, boardItemFactory.Get(type), enableStrategy, canPreventLevelEnd: false);

    private IBoardItem AddAndGetBasicCarBoardItem(Cell cell, BasicCarBoardItemModel model)
    {
        var car = boardItemFactory.GetBasicCar(model.BasicCarType);
        car.BoardItemView!.BoardItemCollider?.Initialize(cell.BoardPosition, services.Strategies.BoardClickedStrategy);
        return Place(cell.WorldPosition, car, services.Strategies.BasicCarEnableStrategy, canPreventLevelEnd: true);
    }

    private IBoardItem Place(Vector3 place, IBoardItem boardItem, IBoardItemEnableStrategy enableStrategy, bool canPreventLevelEnd)
    {
        boardItem.GetComponent<BoardItemInteractionComponent>()!.EnableStrategy = enableStrategy;
        boardItem.BoardItemView!.Transform.Position = place;
        boardItem.CanPreventLevelEnd = canPreventLevelEnd;
        services.Items.AddBoardItem(boardItem.InstanceId, boardItem);
        return boardItem;
    }

    private Vector3 Place(BoardPosition boardPosition) =>
        boardPositionManager.CalculateWorldPosition(boardPosition, _bottomLeftCellCenterPosition + new Vector3(XOffset, 0, 0));
}
