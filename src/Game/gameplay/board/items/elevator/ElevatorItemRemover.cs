using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>Takes a car out of a layer that is still below the board.</summary>
public static class ElevatorItemRemover
{
    /// <summary>Out of its box, if it is in one. Boxes beside it open, as they do on the board.</summary>
    public static BasicCarBoardItemModel? Remove(ElevatorLayerModel layer, BasicCarType carType)
    {
        var contents = layer.ElevatorContentModels;
        int index = contents.FindIndex(content => QueuedCars.Find(content.BoardItemModel)?.BasicCarType == carType);
        if (index < 0)
            return null;
        var taken = contents[index];
        contents.RemoveAt(index);
        foreach (var content in contents)
            if (Distance(content.BoardPositionModel, taken.BoardPositionModel) == 1)
                content.BoardItemModel = QueuedCars.Find(content.BoardItemModel) ?? content.BoardItemModel;
        return QueuedCars.Find(taken.BoardItemModel);
    }

    private static int Distance(BoardPositionModel a, BoardPositionModel b) => Math.Abs(a.X - b.X) + Math.Abs(a.Y - b.Y);
}
