using System.Numerics;
using Engine.Input;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.LevelEditor;

/// <summary>Turns the choice of a tool into something in hand, and touches on the board into edits.</summary>
public sealed class EditorInputSystem(EditorManager editorManager, EditorBoardItemFactory editorBoardItemFactory, InputService inputService)
    : IInputSystem, IMouseMove, IService
{
    private EditorBoardItem? _boardItemForDrawing;
    private Vector2 _pointer;

    public EditorInputType EditorInputType { get; private set; }

    /// <summary>The colour of the cars that are drawn.</summary>
    public BasicCarType BasicCarType { get; private set; }

    /// <summary>Picked last on the palette.</summary>
    public ColorAndColorId? SelectedColorAndColorId { get; private set; }

    public void Initialize()
    {
        SignalBus.Get<DrawBoardItemInputSignal>().Subscribe(DrawBoardItem);
        SignalBus.Get<DrawBasicCarInputSignal>().Subscribe(DrawBasicCar);
        SignalBus.Get<DrawWallInputSignal>().Subscribe(DrawWall);
        SignalBus.Get<DrawQuestionMarkInputSignal>().Subscribe(DrawQuestionMark);
        SignalBus.Get<DrawTunnelInputSignal>().Subscribe(DrawTunnel);
        SignalBus.Get<DrawCrossroadInputSignal>().Subscribe(DrawCrossroad);
        SignalBus.Get<DrawElevatorInputSignal>().Subscribe(DrawElevator);
        SignalBus.Get<RemoveBoardItemInputSignal>().Subscribe(RemoveBoardItem);
        SignalBus.Get<OpenDetailsInputSignal>().Subscribe(OpenDetails);
        SignalBus.Get<OpenDetailsOverBoardItemInputSignal>().Subscribe(OpenDetailsOverBoardItem);
        SignalBus.Get<ElevatorLayerSelectSignal>().Subscribe(SelectLayer);
        SignalBus.Get<ColorIsChangedSignal>().Subscribe(OnColorIsChanged);
        inputService.CurrentInputSystem = this;
        SignalBus.Get<EnableInputSignal>().Invoke();
    }

    public void Dispose()
    {
        SignalBus.Leave(this);
        if (inputService.CurrentInputSystem == this)
            inputService.CurrentInputSystem = null;
        inputService.Deactivate();
    }

    /// <summary>Puts the tool down: the board is another one.</summary>
    public void Refresh()
    {
        SignalBus.Get<LevelReloadedSignal>().Invoke();
        Take(EditorInputType.None);
    }

    public void Activate() => SignalBus.Get<EnableInputSignal>().Invoke();

    public void Deactivate() => inputService.Deactivate();

    public void MouseMove(Vector2 position)
    {
        _pointer = position;
        editorManager.ShowPointer(position, (EditorBoardItemView?)_boardItemForDrawing?.BoardItemView);
    }

    public void OnTouchDownWorldPosition(Vector3 position)
    {
        if (editorManager.GridRenderer.IsValid(position.X, position.Y))
        {
            editorManager.CloseDetailsGrid();
            Draw(editorManager.GridRenderer.GetBoardPosition(position.X, position.Y), position);
        }
        else if (editorManager.DetailsGridRenderer.IsValid(position.X, position.Y))
            DrawDetails(editorManager.DetailsGridRenderer.GetBoardPosition(position.X, position.Y), position);
    }

    public void OnTouchUpWorldPosition(Vector3 position)
    {
    }

    public void OnTouchUpMousePositionRay(Ray ray)
    {
    }

    public void OnTouchDownMousePositionRay(Ray ray)
    {
    }

    private void Draw(BoardPosition cell, Vector3 point)
    {
        switch (EditorInputType)
        {
            case EditorInputType.DrawBasicCar when !editorManager.IsCrossRoadExists(cell):
                editorManager.DrawCar(cell, BasicCarType);
                break;
            case EditorInputType.DrawQuestionMark when !editorManager.IsCrossRoadExists(cell):
                editorManager.DrawQuestionMark(cell);
                break;
            case EditorInputType.DrawTunnel when !editorManager.IsCrossRoadExists(cell):
                editorManager.DrawTunnel(cell);
                break;
            case EditorInputType.DrawWall when !editorManager.IsCrossRoadExists(cell) && editorManager.CanPutWallIfCrossroadExists(cell):
                editorManager.DrawWall(cell);
                break;
            case EditorInputType.DrawCrossroad:
                editorManager.DrawCrossRoad(cell);
                break;
            case EditorInputType.DrawElevator when _boardItemForDrawing?.GetComponent<EditorElevatorComponent>() is { } elevator:
                editorManager.DrawElevator(cell, elevator);
                break;
            case EditorInputType.RemoveBoardItem:
                editorManager.RemoveBoardItem(point.X, point.Y);
                break;
            case EditorInputType.OpenDetailsForBoardItem:
                editorManager.OpenDetailsGrid(cell);
                break;
            case EditorInputType.OpenDetailsForOverBoardItem:
                editorManager.OpenOverBoardItemDetailsGrid(cell, 0);
                // From here on each touch on the board adds a cell to this elevator.
                if (editorManager.IsElevatorExists(cell, out var opened))
                    Take(EditorInputType.DrawElevator, () => editorBoardItemFactory.GetElevatorAsExtension(opened));
                break;
        }
    }

    private void DrawDetails(BoardPosition cell, Vector3 point)
    {
        if (EditorInputType == EditorInputType.RemoveBoardItem)
            editorManager.RemoveBoardItemForDetails(point.X, point.Y);
        else if (editorManager.DetailsType != DetailsType.Elevator)
            return;
        else if (EditorInputType == EditorInputType.DrawBasicCar)
            editorManager.DrawCarForElevatorDetails(cell, BasicCarType);
        else if (EditorInputType is EditorInputType.DrawQuestionMark or EditorInputType.DrawWall)
            editorManager.DrawBoardItemForElevatorDetails(cell, EditorInputType, BasicCarType.Black);
    }

    private void DrawBoardItem(int id)
    {
        if (id == (int)BoardItemType.Wall)
            Take(EditorInputType.DrawBoardItem, editorBoardItemFactory.GetWall);
        else
            SetTool(EditorInputType.DrawBoardItem);
    }

    private void DrawBasicCar(BasicCarType basicCarType)
    {
        BasicCarType = basicCarType;
        Take(EditorInputType.DrawBasicCar, () => editorBoardItemFactory.GetBasicCar(basicCarType));
    }

    private void DrawWall() => Take(EditorInputType.DrawWall, editorBoardItemFactory.GetWall);

    private void DrawQuestionMark() => Take(EditorInputType.DrawQuestionMark, editorBoardItemFactory.GetQuestionMark);

    private void DrawTunnel() => Take(EditorInputType.DrawTunnel, editorBoardItemFactory.GetTunnel);

    private void DrawCrossroad() => Take(EditorInputType.DrawCrossroad, editorBoardItemFactory.GetCrossroad);

    private void DrawElevator() => Take(EditorInputType.DrawElevator, editorBoardItemFactory.GetElevator);

    private void RemoveBoardItem() => Take(EditorInputType.RemoveBoardItem);

    private void OpenDetails() => Take(EditorInputType.OpenDetailsForBoardItem);

    private void OpenDetailsOverBoardItem() => Take(EditorInputType.OpenDetailsForOverBoardItem);

    private void SelectLayer(ElevatorLayerDirection direction) => editorManager.EditorElevatorLayerManager.SelectLayer(direction);

    private void OnColorIsChanged(ColorAndColorId colorAndColorId)
    {
        SelectedColorAndColorId = colorAndColorId;
        DrawBoardItem((int)BoardItemType.Wall);
        _boardItemForDrawing?.GetComponent<ColorComponent>()?.SetColor(colorAndColorId);
    }

    private void Take(EditorInputType tool, Func<EditorBoardItem>? getPreview = null)
    {
        _boardItemForDrawing?.Destroy();
        _boardItemForDrawing = getPreview?.Invoke();
        ((EditorBoardItemView?)_boardItemForDrawing?.BoardItemView)?.IsGhost = true;
        MouseMove(_pointer);
        SetTool(tool);
    }

    private void SetTool(EditorInputType tool)
    {
        EditorInputType = tool;
        SignalBus.Get<ToolChangedSignal>().Invoke(tool, BasicCarType);
    }
}
