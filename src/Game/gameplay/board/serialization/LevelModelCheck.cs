namespace Modules.Contexts.GamePlay.Serialization;

/// <summary>Refuses what would make the board fail later and far from its cause.</summary>
internal static class LevelModelCheck
{
    private const int LargestSide = 32;
    private const int LongestQueue = 99;

    public static void Check(LevelModel level)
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
            Position(level, "A cell", cell!.BoardPositionModel);
            string place = $"The item at ({cell.BoardPositionModel.X}, {cell.BoardPositionModel.Y})";
            if (cell.BoardItemModel is { } item)
                Item(level, place, item);
            if (cell.OverBoardItemModel is { } over)
                Item(level, place, over);
        }
    }

    private static void Item(LevelModel level, string place, BoardItemModel item)
    {
        switch (item)
        {
            case BasicCarBoardItemModel car:
                Kind(place, item, BoardItemType.BasicCar);
                Require(Enum.IsDefined(car.BasicCarType), $"{place} has the unknown colour {(int)car.BasicCarType}.");
                break;
            case QuestionMarkBoardItemModel box:
                Kind(place, item, BoardItemType.QuestionMark);
                Car(level, place, box.BoardItemModel);
                break;
            case TunnelBoardItemModel tunnel:
                Kind(place, item, BoardItemType.Tunnel);
                Position(level, $"{place}: its exit", tunnel.TargetBoardPosition);
                Queue(level, place, tunnel.BoardItemModels);
                foreach (var position in tunnel.TunnelCurtainModel?.CurtainBoardPositions ?? [])
                    Position(level, $"{place}: its curtain", position);
                break;
            case CrossroadBoardItemModel crossroad:
                Kind(place, item, BoardItemType.Crossroad);
                Position(level, $"{place}: its exit", crossroad.TargetBoardPosition);
                Queue(level, place, crossroad.BoardItemModels);
                break;
            case ElevatorBoardItemModel elevator:
                Kind(place, item, BoardItemType.Elevator);
                Elevator(level, place, elevator);
                break;
            default:
                // Walls and barriers are built from their kind alone, whichever of the two classes names them.
                Require(item.Type is BoardItemType.Wall or BoardItemType.Barrier, $"{place} can't be of the kind {item.Type}.");
                break;
        }
    }

    private static void Elevator(LevelModel level, string place, ElevatorBoardItemModel elevator)
    {
        foreach (var position in elevator.ElevatorPositions)
            Position(level, $"{place}: its block", position);
        Require(elevator.ElevatorLayerModels.Count <= LongestQueue, $"{place} has too many layers.");
        foreach (var layer in elevator.ElevatorLayerModels)
        {
            Require(layer is not null, $"{place} has an empty layer entry.");
            foreach (var content in layer!.ElevatorContentModels)
            {
                Require(content is not null, $"{place} has an empty entry in a layer.");
                Position(level, $"{place}: its layer", content!.BoardPositionModel);
                if (content.BoardItemModel is { } inner)
                    Simple(level, place, inner);
            }
        }
    }

    private static void Queue(LevelModel level, string place, List<BoardItemModel> queue)
    {
        Require(queue.Count <= LongestQueue, $"{place} holds more than {LongestQueue} cars.");
        foreach (var item in queue)
            Simple(level, place, item);
    }

    /// <summary>What waits below the board or in a queue never feeds the board itself, so files can't nest without end.</summary>
    private static void Simple(LevelModel level, string place, BoardItemModel? item)
    {
        Require(item is BasicCarBoardItemModel or QuestionMarkBoardItemModel or WallBoardItemModel, $"{place} can only hold cars and boxes.");
        Item(level, place, item!);
    }

    private static void Car(LevelModel level, string place, BoardItemModel? item)
    {
        Require(item is BasicCarBoardItemModel, $"{place} hides no car.");
        Item(level, place, item!);
    }

    private static void Kind(string place, BoardItemModel item, BoardItemType kind) =>
        Require(item.Type == kind, $"{place} is a {kind} by its tag and a {item.Type} by its number.");

    private static void Size(string name, int size) =>
        Require(size is > 0 and <= LargestSide, $"{name} is {size}: a board has 1 to {LargestSide} rows and columns.");

    private static void Position(LevelModel level, string what, BoardPositionModel? position)
    {
        Require(position is not null, $"{what} has no position.");
        Require(position!.X >= 0 && position.X < level.GridWidth && position.Y >= 0 && position.Y < level.GridHeight,
            $"{what} lies at ({position.X}, {position.Y}), outside the board.");
    }

    private static void Require(bool holds, string message)
    {
        if (!holds)
            throw new LevelFileException(message);
    }
}
