using Modules.Contexts.GamePlay.Serialization;

namespace Modules.LevelEditor;

public static class EditorCellGridToLevelModelConverter
{
    /// <summary>The drawn board as a level file holds it. It shares nothing with the grid, so drawing on doesn't change it.</summary>
    public static LevelModel GetLevelModel(EditorCellGrid editorCellGrid) => new()
    {
        GridWidth = editorCellGrid.Width,
        GridHeight = editorCellGrid.Height,
        CellGridModel = new CellGridModel
        {
            Width = editorCellGrid.Width, Height = editorCellGrid.Height, CellModels = [.. editorCellGrid.Select(GetCellModel)],
        },
    };

    private static CellModel GetCellModel(EditorCell cell) => new()
    {
        BoardPositionModel = cell.BoardPosition.ToBoardPositionModel(),
        BoardItemModel = cell.BoardItem?.GetComponent<IEditorContent>()?.GetModel(cell.BoardPosition),
        OverBoardItemModel = cell.OverBoardItem?.GetComponent<EditorElevatorComponent>() is { IsHead: true, LogicComponent: { } elevator }
            ? elevator.GetModel()
            : null,
    };
}
