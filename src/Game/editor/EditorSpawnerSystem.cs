using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.LevelEditor;

/// <summary>Lays a level file out on a grid, and puts single items there.</summary>
public sealed class EditorSpawnerSystem(
    EditorCellGrid editorCellGrid, EditorBoardItemFactory editorBoardItemFactory, EditorBoardPositionManager editorBoardPositionManager)
{
    public void Initialize(CellGridModel cellGridModel)
    {
        Initialize(editorCellGrid.Width, editorCellGrid.Height);
        FillCells(cellGridModel);
    }

    /// <summary>Tells each cell where it lies, and empties it.</summary>
    public void Initialize(int width, int height)
    {
        var start = editorBoardPositionManager.CalculateBottomLeftPosition(width, height);
        editorBoardPositionManager.SetCellBackgroundSize(start, width, height);
        foreach (var cell in editorCellGrid)
        {
            cell.WorldPosition = editorBoardPositionManager.CalculateWorldPosition(cell.BoardPosition, start);
            cell.Dispose();
        }
    }

    public void FillCells(CellGridModel cellGridModel)
    {
        foreach (var cell in cellGridModel.CellModels)
            FillCell(cell.BoardPositionModel.ToBoardPosition(), cell);
    }

    public void FillCell(BoardPosition boardPosition, CellModel cellModel)
    {
        if (!editorCellGrid.Contains(boardPosition))
            return;
        AddBoardItemToCell(boardPosition, cellModel.BoardItemModel);
        AddOverBoardItemToCell(boardPosition, cellModel.OverBoardItemModel);
    }

    /// <summary>Of two items for one cell the first stays, as in play.</summary>
    public void AddBoardItemToCell(BoardPosition boardPosition, BoardItemModel? boardItemModel)
    {
        if (boardItemModel is not null && !IsCellHasBoardItem(GetCellAtPosition(boardPosition)))
            SpawnBoardItem(boardPosition, boardItemModel);
    }

    public void AddOverBoardItemToCell(BoardPosition boardPosition, BoardItemModel? boardItemModel)
    {
        if (boardItemModel is not ElevatorBoardItemModel model || GetCellAtPosition(boardPosition).OverBoardItem is not null)
            return;
        var block = model.ElevatorPositions.Select(BoardItemModelCopies.ToBoardPosition).Where(editorCellGrid.Contains).Distinct().ToList();
        if (block.Count == 0)
            block.Add(boardPosition);
        if (block.Remove(boardPosition))
            block.Insert(0, boardPosition); // the file tells of the elevator in the cell of its first piece
        EditorElevatorComponent? first = null;
        foreach (var place in block)
        {
            if (GetCellAtPosition(place).OverBoardItem is not null)
                continue;
            var piece = AddAndGetElevatorBoardItem(place, first).GetComponent<EditorElevatorComponent>()!;
            first ??= piece;
        }

        first?.LogicComponent!.ElevatorLayerModels = model.ElevatorLayerModels.ConvertAll(ElevatorUtils.CopyLayer);
    }

    public IBoardItem? SpawnBoardItem(BoardPosition boardPosition, BoardItemModel? boardItemModel) => boardItemModel switch
    {
        BasicCarBoardItemModel car => AddAndGetBasicCarBoardItem(boardPosition, car),
        QuestionMarkBoardItemModel box => AddAndGetQuestionMarkBoardItem(boardPosition, box),
        TunnelBoardItemModel tunnel => AddAndGetTunnelBoardItem(boardPosition, tunnel),
        CrossroadBoardItemModel crossroad => AddAndGetCrossroad(boardPosition, crossroad),
        ElevatorBoardItemModel => AddAndGetElevatorBoardItem(boardPosition, null),
        { Type: BoardItemType.Wall } => AddAndGetWallBoardItem(boardPosition, boardItemModel),
        null => null,
        _ => AddAndGetBarrier(boardPosition, boardItemModel),
    };

    public IBoardItem AddAndGetBasicCarBoardItem(BoardPosition boardPosition, BasicCarBoardItemModel model)
    {
        var car = editorBoardItemFactory.GetBasicCar(model.BasicCarType);
        car.GetComponent<EditorBasicCarComponent>()!.SetKeyModel(model.KeyModel);
        return Place(boardPosition, car);
    }

    public IBoardItem AddAndGetWallBoardItem(BoardPosition boardPosition, BoardItemModel model) =>
        PlaceKept(boardPosition, editorBoardItemFactory.GetWall(), model);

    /// <summary>Or any other kind that no tool draws.</summary>
    public IBoardItem AddAndGetBarrier(BoardPosition boardPosition, BoardItemModel model) =>
        PlaceKept(boardPosition, editorBoardItemFactory.Get(BoardItemType.Barrier), model);

    public IBoardItem AddAndGetQuestionMarkBoardItem(BoardPosition boardPosition, QuestionMarkBoardItemModel model)
    {
        var box = Place(boardPosition, editorBoardItemFactory.GetQuestionMark());
        box.GetComponent<EditorQuestionMarkComponent>()!.SetBasicCarBoardItemModel(model.BoardItemModel);
        return box;
    }

    public IBoardItem AddAndGetTunnelBoardItem(BoardPosition boardPosition, TunnelBoardItemModel model)
    {
        var tunnel = Place(boardPosition, editorBoardItemFactory.GetTunnel());
        var component = tunnel.GetComponent<EditorTunnelComponent>()!;
        component.SetDirection(model.TargetBoardPosition.ToBoardPosition() - boardPosition);
        component.SetBoardItemModels(model.BoardItemModels, model.TunnelCurtainModel);
        return tunnel;
    }

    public IBoardItem AddAndGetCrossroad(BoardPosition boardPosition, CrossroadBoardItemModel model)
    {
        var crossroad = Place(boardPosition, editorBoardItemFactory.GetCrossroad());
        ((EditorCrossroadBoardItemView)crossroad.BoardItemView!).SetDirection(boardPosition);
        crossroad.GetComponent<EditorCrossroadComponent>()!.SetBoardItemModels(model.BoardItemModels);
        return crossroad;
    }

    /// <param name="boardPosition">Its cell.</param>
    /// <param name="editorElevatorComponent">A piece of the elevator that grows; none begins a new one.</param>
    public IBoardItem AddAndGetElevatorBoardItem(BoardPosition boardPosition, EditorElevatorComponent? editorElevatorComponent)
    {
        var piece = editorElevatorComponent is null
            ? editorBoardItemFactory.GetElevator()
            : editorBoardItemFactory.GetElevatorAsExtension(editorElevatorComponent);
        piece.GetComponent<EditorElevatorComponent>()!.Place(boardPosition);
        return PlaceOver(boardPosition, piece);
    }

    /// <summary>Marks a cell of the elevator whose layers are shown.</summary>
    public void AddEmptyElevator(BoardPosition boardPosition) => PlaceOver(boardPosition, editorBoardItemFactory.GetEmptyElevator());

    public EditorCell GetCellAtPosition(BoardPosition boardPosition) => editorCellGrid.GetAtPosition(boardPosition);

    public static bool IsCellHasBoardItem(EditorCell editorCell) => editorCell.BoardItem is not null;

    private IBoardItem PlaceKept(BoardPosition boardPosition, IBoardItem item, BoardItemModel model)
    {
        item.GetComponent<EditorKeptItemComponent>()!.SetModel(model);
        return Place(boardPosition, item);
    }

    private IBoardItem Place(BoardPosition boardPosition, IBoardItem item)
    {
        GetCellAtPosition(boardPosition).OnBoardItemSpawn(item);
        return Show(boardPosition, item);
    }

    private IBoardItem PlaceOver(BoardPosition boardPosition, IBoardItem item)
    {
        GetCellAtPosition(boardPosition).OnOverBoardItemSpawn(item);
        return Show(boardPosition, item);
    }

    private IBoardItem Show(BoardPosition boardPosition, IBoardItem item)
    {
        var view = (EditorBoardItemView)item.BoardItemView!;
        view.Transform.Position = GetCellAtPosition(boardPosition).WorldPosition;
        view.Object.Scaled(editorBoardPositionManager.CellSize);
        view.SetRow(boardPosition.y);
        return item;
    }
}
