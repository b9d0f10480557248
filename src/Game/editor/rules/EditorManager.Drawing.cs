using System.Diagnostics.CodeAnalysis;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.LevelEditor;

/// <summary>What each tool does to the board.</summary>
public sealed partial class EditorManager
{
    private static readonly BoardPosition[] CrossroadPlaces = [new(0, 1), new(EditorCellGrid.Columns - 1, 1)];
    private static readonly BoardPosition[] Ways = [BoardPosition.Right, BoardPosition.Up, BoardPosition.Left];

    public void DrawCar(BoardPosition position, BasicCarType basicCarType)
    {
        OnLevelEdited();
        var cell = _editorCellGrid.GetAtPosition(position);
        if (cell.BoardItem?.GetComponent<EditorQuestionMarkComponent>() is { } box)
            box.SetBasicCarBoardItemModel(NewCar(basicCarType, (box.GetHidedBoardItemModel() as BasicCarBoardItemModel)?.KeyModel));
        else
        {
            var key = cell.BoardItem?.GetComponent<EditorBasicCarComponent>()?.KeyModel;
            cell.RecycleBoardItem();
            _editorSpawnerSystem.AddAndGetBasicCarBoardItem(position, NewCar(basicCarType, key));
        }

        UpdateCarAmounts();
    }

    public void DrawQuestionMark(BoardPosition position) => Draw(position, NewBox(BasicCarType.Black));

    public void DrawWall(BoardPosition position) => Draw(position, new WallBoardItemModel());

    /// <summary>A tunnel that is there already turns its exit.</summary>
    public void DrawTunnel(BoardPosition position)
    {
        if (_editorCellGrid.GetAtPosition(position).BoardItem?.GetComponent<EditorTunnelComponent>() is { } tunnel)
        {
            OnLevelEdited();
            var direction = tunnel.GetDirection().Rotate90Degrees();
            while (!_editorCellGrid.Contains(position + direction))
                direction = direction.Rotate90Degrees();
            tunnel.SetDirection(direction);
            OpenTunnelModelInputPanel(position);
            return;
        }

        var way = position.y >= 1 ? BoardPosition.Down : Array.Find(Ways, way => _editorCellGrid.Contains(position + way));
        Draw(position, new TunnelBoardItemModel { TargetBoardPosition = (position + way).ToBoardPositionModel() });
        OpenTunnelModelInputPanel(position);
    }

    /// <summary>
    /// It stands only at the ends of the row above the exit row. The cells above it are hedge, and the one that leads inward stays free.
    /// </summary>
    public void DrawCrossRoad(BoardPosition position)
    {
        OnLevelEdited();
        if (!CrossroadPlaces.Contains(position) || HasCrossroad(position))
            return;
        _editorCellGrid.IfBoardItemExistsRecycle(InnerCellOf(position));
        Draw(position, new CrossroadBoardItemModel { TargetBoardPosition = (position + BoardPosition.Down).ToBoardPositionModel() });
        DrawWall(position + BoardPosition.Up);
        DrawWall(position + BoardPosition.Up + BoardPosition.Up);
        OpenCrossroadModelInputPanel(position);
    }

    /// <summary>What would have risen into a cell that had a piece already is gone with that piece.</summary>
    public void DrawElevator(BoardPosition position, EditorElevatorComponent editorElevatorComponent)
    {
        OnLevelEdited();
        _editorCellGrid.IfOverBoardItemExistsRecycle(position);
        _editorSpawnerSystem.AddAndGetElevatorBoardItem(position, editorElevatorComponent);
        UpdateCarAmounts();
    }

    /// <param name="x">In the world.</param>
    /// <param name="y">Likewise.</param>
    public void RemoveBoardItem(float x, float y)
    {
        OnLevelEdited();
        _editorCellGrid.GetAtPosition(GridRenderer.GetBoardPosition(x, y)).Dispose();
        UpdateCarAmounts();
    }

    /// <summary>Above a crossroad nothing but its hedge may stand.</summary>
    public bool IsCrossRoadExists(BoardPosition position) =>
        position is { x: 0 or EditorCellGrid.Columns - 1, y: 2 or 3 } && HasCrossroad(new BoardPosition(position.x, 1));

    public bool CanPutWallIfCrossroadExists(BoardPosition position) =>
        !Array.Exists(CrossroadPlaces, place => InnerCellOf(place) == position && HasCrossroad(place));

    public bool IsElevatorExists(BoardPosition position, [NotNullWhen(true)] out EditorElevatorComponent? editorElevatorComponent)
    {
        editorElevatorComponent = _editorCellGrid.Find(position)?.OverBoardItem?.GetComponent<EditorElevatorComponent>();
        return editorElevatorComponent is not null;
    }

    private void Draw(BoardPosition position, BoardItemModel model)
    {
        OnLevelEdited();
        _editorCellGrid.IfBoardItemExistsRecycle(position);
        _editorSpawnerSystem.SpawnBoardItem(position, model);
        UpdateCarAmounts();
    }

    private bool HasCrossroad(BoardPosition position) => _editorCellGrid.GetAtPosition(position).BoardItem is EditorCrossroadBoardItem;

    /// <summary>Up and one to the middle.</summary>
    private static BoardPosition InnerCellOf(BoardPosition crossroad) =>
        crossroad + BoardPosition.Up + (crossroad.x == 0 ? BoardPosition.Right : BoardPosition.Left);

    private static BasicCarBoardItemModel NewCar(BasicCarType basicCarType, KeyModel? key = null) =>
        new() { BasicCarType = basicCarType, KeyModel = key };

    private static QuestionMarkBoardItemModel NewBox(BasicCarType hidden) => new() { BoardItemModel = NewCar(hidden) };
}
