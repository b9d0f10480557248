using Modules.Contexts.GamePlay.BoardItems;

namespace Modules.Contexts.GamePlay.Serialization;

/// <summary>Refuses what would make the board fail later and far from its cause.</summary>
internal sealed class LevelModelCheck(LevelModel level)
{
    public const int LongestQueue = 99;
    private const int LargestSide = 32;

    public static void Require(bool holds, string message)
    {
        if (!holds)
            throw new LevelFileException(message);
    }

    public void Check()
    {
        var grid = level.CellGridModel;
        Size("GW", level.GridWidth);
        Size("GH", level.GridHeight);
        Size("W", grid.Width);
        Size("H", grid.Height);
        Require(grid.Width == level.GridWidth && grid.Height == level.GridHeight,
            $"The ground is {grid.Width} x {grid.Height} cells (W, H), the board on it {level.GridWidth} x {level.GridHeight} (GW, GH).");
        Require(grid.CellModels.Count <= 2 * LargestSide * LargestSide, "The board lists more cells than it can have.");
        foreach (var cell in grid.CellModels)
        {
            Require(cell is not null, "A cell is missing from the list.");
            Position("A cell", cell!.BoardPositionModel);
            string place = $"The item at ({cell.BoardPositionModel.X}, {cell.BoardPositionModel.Y})";
            if (cell.BoardItemModel is { } item)
                Item(place, item);
            if (cell.OverBoardItemModel is { } over)
                Item(place, over);
        }
    }

    public void Position(string what, BoardPositionModel? position)
    {
        Require(position is not null, $"{what} has no position.");
        Require(position!.X >= 0 && position.X < level.GridWidth && position.Y >= 0 && position.Y < level.GridHeight,
            $"{what} lies at ({position.X}, {position.Y}), outside the board.");
    }

    public void Queue(string place, List<BoardItemModel> queue)
    {
        Require(queue.Count <= LongestQueue, $"{place} holds more than {LongestQueue} cars.");
        foreach (var item in queue)
            Simple(place, item);
    }

    /// <summary>What waits below the board or in a queue never feeds the board itself, so files can't nest without end.</summary>
    public void Simple(string place, BoardItemModel? item)
    {
        Require(item is BasicCarBoardItemModel or QuestionMarkBoardItemModel or WallBoardItemModel, $"{place} can only hold cars and boxes.");
        Item(place, item!);
    }

    public void Car(string place, BoardItemModel? item)
    {
        Require(item is BasicCarBoardItemModel, $"{place} hides no car.");
        Item(place, item!);
    }

    private void Item(string place, BoardItemModel item)
    {
        switch (item)
        {
            case BasicCarBoardItemModel car:
                Kind(place, item, BoardItemType.BasicCar);
                Require(Enum.IsDefined(car.BasicCarType), $"{place} has the unknown colour {(int)car.BasicCarType}.");
                break;
            case WallBoardItemModel or BarrierBoardItemModel:
                // They are built from their kind alone, whichever of the two classes names them.
                Require(item.Type is BoardItemType.Wall or BoardItemType.Barrier, $"{place} can't be of the kind {item.Type}.");
                break;
            default:
                var kind = BlockerKinds.All.First(kind => kind.Models[0] == item.GetType());
                Kind(place, item, kind.Type);
                kind.Check(this, place, item);
                break;
        }
    }

    private static void Kind(string place, BoardItemModel item, BoardItemType kind) =>
        Require(item.Type == kind, $"{place} is a {kind} by its tag and a {item.Type} by its number.");

    private static void Size(string name, int size) =>
        Require(size is > 0 and <= LargestSide, $"{name} is {size}: a board has 1 to {LargestSide} rows and columns.");
}
