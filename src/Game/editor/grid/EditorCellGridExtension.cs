using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.LevelEditor;

public static class EditorCellGridExtension
{
    /// <summary>How many cars of each colour a board has, wherever they wait.</summary>
    public static Dictionary<BasicCarType, int> GetAmountsByCarType(this EditorCellGrid editorCellGrid)
    {
        var amounts = new Dictionary<BasicCarType, int>();
        foreach (var car in QueuedCars.Unpack(editorCellGrid.SelectMany(ModelsIn)))
            amounts[car.BasicCarType] = amounts.GetValueOrDefault(car.BasicCarType) + 1;
        return amounts;
    }

    /// <summary>An elevator counts once, not with each of its cells.</summary>
    private static IEnumerable<BoardItemModel> ModelsIn(EditorCell cell)
    {
        var standing = cell.BoardItem?.GetComponent<IEditorContent>()?.GetCars() ?? [];
        return cell.OverBoardItem?.GetComponent<EditorElevatorComponent>() is { IsHead: true, LogicComponent: { } elevator }
            ? standing.Concat(elevator.GetCars())
            : standing;
    }
}
