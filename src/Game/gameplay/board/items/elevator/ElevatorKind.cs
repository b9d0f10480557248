using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.BoardItems;

internal sealed class ElevatorKind()
    : BlockerKind(BoardItemType.Elevator, typeof(ElevatorBoardItemModel), typeof(ElevatorLayerModel), typeof(ElevatorContentModel))
{
    public override BoardItemMono CreateTemplate(BlockerParts parts) => new ElevatorBoardItemMono();

    public override IEnumerable<BoardItemModel> Inside(BoardItemModel model) =>
        ContentsOf(model).Select(content => content.BoardItemModel).OfType<BoardItemModel>();

    public override void Check(LevelModelCheck check, string place, BoardItemModel model)
    {
        var elevator = (ElevatorBoardItemModel)model;
        foreach (var position in elevator.ElevatorPositions)
            check.Position($"{place}: its block", position);
        LevelModelCheck.Require(elevator.ElevatorLayerModels.Count <= LevelModelCheck.LongestQueue, $"{place} has too many layers.");
        foreach (var layer in elevator.ElevatorLayerModels)
        {
            LevelModelCheck.Require(layer is not null, $"{place} has an empty layer entry.");
            foreach (var content in layer!.ElevatorContentModels)
            {
                LevelModelCheck.Require(content is not null, $"{place} has an empty entry in a layer.");
                check.Position($"{place}: its layer", content!.BoardPositionModel);
                if (content.BoardItemModel is { } inner)
                    check.Simple(place, inner);
            }
        }
    }

    public override void FindFaults(BoardFaults faults, (int X, int Y) place, BoardItemModel model)
    {
        var elevator = (ElevatorBoardItemModel)model;
        var block = elevator.ElevatorPositions.Select(BoardFaults.PlaceOf).ToHashSet();
        faults.Raise(block, elevator.ElevatorLayerModels);
        var contents = ContentsOf(model).ToList();
        if (contents.Exists(content => !block.Contains(BoardFaults.PlaceOf(content.BoardPositionModel))))
            faults.AddBreaking(place, "has an elevator with cars for cells outside its block"); // the Magnet would count on them
        if (elevator.ElevatorLayerModels.SkipLast(1).Any(layer => layer.ElevatorContentModels.Exists(content => content.BoardItemModel is WallBoardItemModel)))
            faults.Add(place, "has an elevator that brings up a wall before its last layer, so nothing ever rises after it");
        if (contents.Count > 0 && block.Any(cell => faults.ItemAt(cell) is not (null or BasicCarBoardItemModel or QuestionMarkBoardItemModel)))
            faults.Add(place, "has an elevator with something on its block that never leaves, so nothing ever rises");
    }

    public override void SetUp(IBoardItem item, BoardItemModel model, Cell cell, LiveBoard board) =>
        item.GetComponent<ElevatorItemSpawnerComponent>()!.SetModel((ElevatorBoardItemModel)model, board);

    public override void PlayBegins(LiveBoard board) => board.Paths.GenerateGroundForElevators(board.Services.PositionInfo);

    private static IEnumerable<ElevatorContentModel> ContentsOf(BoardItemModel model) =>
        ((ElevatorBoardItemModel)model).ElevatorLayerModels.SelectMany(layer => layer.ElevatorContentModels);
}
