using System.Numerics;
using Engine.Hosting;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>Turns a level file's board into live items in their cells.</summary>
public sealed partial class SpawnerSystem(LiveBoard board, BoardItemFactory boardItemFactory, BoardPositionManager boardPositionManager)
{
    private const int Seed = 12345;

    private readonly CellGrid _cellGrid = board.Grid;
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
        foreach (var cell in _cellGrid.Cells)
            cell.WorldPosition = Place(cell.BoardPosition);
        foreach (var cell in _cellGrid.EnvironmentCells)
            cell.WorldPosition = Place(cell.BoardPosition);
        foreach (var cell in (ReadOnlySpan<EdgeCell?>)[_cellGrid.LeftEdgeCell, _cellGrid.RightEdgeCell])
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
        foreach (var cell in _cellGrid.EnvironmentCells)
            cell.BoardItem = SpawnBoardItem(cell, wall);
        foreach (var cell in (ReadOnlySpan<EdgeCell?>)[_cellGrid.LeftEdgeCell, _cellGrid.RightEdgeCell])
            cell?.BoardItem = SpawnWall(BoardItemType.EdgeWall, cell.WorldPosition);
        _cellGrid.IsFilled = true;
    }

    /// <summary>Nothing without a model, or when the cell is taken.</summary>
    public IBoardItem? AddBoardItemToCell(BoardPosition boardPosition, BoardItemModel? boardItemModel)
    {
        if (_cellGrid.GetAtPosition(boardPosition) is not { BoardItem: null } cell || SpawnBoardItem(cell, boardItemModel) is not { } boardItem)
            return null;
        cell.OnBoardItemSpawn(boardItem);
        return boardItem;
    }

    /// <summary>The same for what lies over a cell.</summary>
    public IBoardItem? AddOverBoardItemToCell(BoardPosition boardPosition, BoardItemModel? boardItemModel)
    {
        if (_cellGrid.GetAtPosition(boardPosition) is not { OverBoardItem: null } cell || SpawnBoardItem(cell, boardItemModel) is not { } boardItem)
            return null;
        cell.OnOverBoardItemSpawn(boardItem);
        return boardItem;
    }

    public Cell? GetCellAtPosition(BoardPosition boardPosition) => _cellGrid.GetAtPosition(boardPosition);

    public bool IsCellHasBoardItem(Cell cell) => cell.BoardItem is not null;

    public bool IsCellHasOverBoardItem(Cell cell) => cell.OverBoardItem is not null;

    /// <summary>The centre is given in cells.</summary>
    public Vector3 GetElevatorCenterWorldPosition(Vector3 center) =>
        boardPositionManager.CalculateElevatorCenter(_bottomLeftCellCenterPosition, center);

    public IBoardItem? SpawnBoardItem(BoardPosition boardPosition, BoardItemModel? boardItemModel) =>
        _cellGrid.GetAtPosition(boardPosition) is { } cell ? SpawnBoardItem(cell, boardItemModel) : null;

    private Vector3 Place(BoardPosition boardPosition) =>
        boardPositionManager.CalculateWorldPosition(boardPosition, _bottomLeftCellCenterPosition + new Vector3(XOffset, 0, 0));
}
