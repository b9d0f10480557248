using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.BoardItems;

internal sealed class CrossroadKind() : BlockerKind(BoardItemType.Crossroad, typeof(CrossroadBoardItemModel))
{
    public override BoardItemMono CreateTemplate(BlockerParts parts) => new CrossroadBoardItemMono(parts.ScreenEdges);

    public override IEnumerable<BoardItemModel> Inside(BoardItemModel model) => ((CrossroadBoardItemModel)model).BoardItemModels;

    public override void Check(LevelModelCheck check, string place, BoardItemModel model)
    {
        var crossroad = (CrossroadBoardItemModel)model;
        check.Position($"{place}: its exit", crossroad.TargetBoardPosition);
        check.Queue(place, crossroad.BoardItemModels);
    }

    public override void FindFaults(BoardFaults faults, (int X, int Y) place, BoardItemModel model)
    {
        var crossroad = (CrossroadBoardItemModel)model;
        var exit = BoardFaults.PlaceOf(crossroad.TargetBoardPosition);
        faults.Feed(place, exit, crossroad.BoardItemModels);
        if (place is not ((0 or 6), 1) || exit != (place.X, 0))
            faults.Add(place, "is a crossroad: it belongs at column 0 or 6 of row 1 and feeds the cell below it");
    }

    public override void SetUp(IBoardItem item, BoardItemModel model, Cell cell, LiveBoard board)
    {
        item.GetComponent<CrossroadDirectionComponent>()!.SetDirection(cell.BoardPosition);
        item.GetComponent<CrossroadBoardItemSpawnerComponent>()!.SetModel((CrossroadBoardItemModel)model, cell, board);
    }

    public override void BeforeRoads(LiveBoard board) => board.Paths.SetCrossroadsForBlastMechanic();

    public override void PlayBegins(LiveBoard board)
    {
        if (EditorMode.IsOn)
            board.Paths.MoveCrossRoadFirstItems();
    }
}
