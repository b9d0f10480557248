using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.LevelEditor;

/// <summary>What tunnels, crossroads and elevators hold.</summary>
public sealed partial class EditorManager
{
    private EditorCellGrid? _detailsEditorCellGrid;
    private EditorSpawnerSystem? _detailsEditorSpawnerSystem;
    private EditorElevatorLogicComponent? _detailsElevator;

    public DetailsType DetailsType { get; private set; }

    /// <summary>Nothing for items that hold nothing.</summary>
    public void OpenDetailsGrid(BoardPosition position)
    {
        switch (_editorCellGrid.GetAtPosition(position).BoardItem)
        {
            case EditorTunnelBoardItem:
                OpenTunnelModelInputPanel(position);
                break;
            case EditorCrossroadBoardItem:
                OpenCrossroadModelInputPanel(position);
                break;
        }
    }

    public void OpenOverBoardItemDetailsGrid(BoardPosition boardPosition, int layerIndex) =>
        OpenElevatorDetailsGrid(_editorCellGrid.GetAtPosition(boardPosition).OverBoardItem, boardPosition, layerIndex);

    public void OpenElevatorDetailsGrid(IBoardItem? boardItem, BoardPosition boardPosition, int layerIndex)
    {
        if (boardItem?.GetComponent<EditorElevatorComponent>()?.LogicComponent is not { } elevator)
            return;
        CloseDetailsGrid();
        DetailsType = DetailsType.Elevator;
        EditorElevatorLayerManager.ActivateButtons(boardPosition, elevator, layerIndex);
        _detailsElevator = elevator;
        DetailsGridRenderer.Object.SetActive(true);
        InitializeDetailsGrid();
        foreach (var place in elevator.Positions)
            _detailsEditorSpawnerSystem!.AddEmptyElevator(place);
        foreach (var content in elevator.GetLayerContent(layerIndex))
            _detailsEditorSpawnerSystem!.AddBoardItemToCell(content.BoardPositionModel.ToBoardPosition(), content.BoardItemModel);
        JoinNeighbours(_detailsEditorCellGrid!);
        SignalBus.Get<DetailsOpenedSignal>().Invoke();
    }

    public void InitializeDetailsGrid()
    {
        _detailsEditorCellGrid = NewGrid();
        _detailsEditorSpawnerSystem = new EditorSpawnerSystem(_detailsEditorCellGrid, _boardItemFactory, DetailsEditorBoardPositionManager);
        _detailsEditorSpawnerSystem.Initialize(_detailsEditorCellGrid.Width, _detailsEditorCellGrid.Height);
    }

    public void CloseDetailsGrid()
    {
        _detailsEditorCellGrid?.Dispose();
        (_detailsEditorCellGrid, _detailsEditorSpawnerSystem, _detailsElevator) = (null, null, null);
        DetailsGridRenderer.Object.SetActive(false);
        EditorElevatorLayerManager.DeactivateButtons();
        TunnelEditorInputSaveButton.Close();
        CrossroadEditorInputSaveButton.Close();
    }

    public void OpenTunnelModelInputPanel(BoardPosition position)
    {
        CrossroadEditorInputSaveButton.Close();
        TunnelEditorInputSaveButton.Open(position, _editorCellGrid.GetAtPosition(position).BoardItem!);
        SignalBus.Get<DetailsOpenedSignal>().Invoke();
    }

    public void OpenCrossroadModelInputPanel(BoardPosition position)
    {
        TunnelEditorInputSaveButton.Close();
        CrossroadEditorInputSaveButton.Open(position, _editorCellGrid.GetAtPosition(position).BoardItem!);
        SignalBus.Get<DetailsOpenedSignal>().Invoke();
    }

    /// <summary>Colours the car of a box that is there.</summary>
    public void DrawCarForElevatorDetails(BoardPosition position, BasicCarType basicCarType)
    {
        if (_detailsEditorCellGrid?.Find(position)?.BoardItem is EditorQuestionMarkBoardItem)
            DrawBoardItemForElevatorDetails(position, EditorInputType.DrawQuestionMark, basicCarType);
        else
            DrawIntoLayer(position, NewCar(basicCarType));
    }

    public void DrawBoardItemForElevatorDetails(BoardPosition position, EditorInputType editorInputType, BasicCarType carType)
    {
        if (editorInputType == EditorInputType.DrawQuestionMark)
            DrawIntoLayer(position, NewBox(carType));
        else if (editorInputType == EditorInputType.DrawWall)
            DrawIntoLayer(position, new WallBoardItemModel());
    }

    /// <param name="x">In the world.</param>
    /// <param name="y">Likewise.</param>
    public void RemoveBoardItemForDetails(float x, float y)
    {
        var position = DetailsGridRenderer.GetBoardPosition(x, y);
        if (_detailsEditorCellGrid?.Find(position) is not { BoardItem: not null } cell)
            return;
        OnLevelEdited();
        cell.RecycleBoardItem();
        _detailsElevator?.RemoveBoardItem(EditorElevatorLayerManager.CurrentLayer, position);
        UpdateCarAmounts();
        JoinNeighbours(_detailsEditorCellGrid);
    }

    /// <summary>Only the elevator's own cells take something.</summary>
    private void DrawIntoLayer(BoardPosition position, BoardItemModel model)
    {
        if (_detailsElevator is not { } elevator || !elevator.Positions.Contains(position))
            return;
        OnLevelEdited();
        _detailsEditorCellGrid!.IfBoardItemExistsRecycle(position);
        _detailsEditorSpawnerSystem!.SpawnBoardItem(position, model);
        elevator.AddToBoardItemModels(EditorElevatorLayerManager.CurrentLayer, position, model);
        UpdateCarAmounts();
        JoinNeighbours(_detailsEditorCellGrid);
    }
}
