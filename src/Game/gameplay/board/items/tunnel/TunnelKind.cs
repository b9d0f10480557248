using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>Tunnels, also those with a curtain.</summary>
internal sealed class TunnelKind() : BlockerKind(BoardItemType.Tunnel, typeof(TunnelBoardItemModel), typeof(TunnelCurtainModel))
{
    public override BoardItemMono CreateTemplate(BlockerParts parts) =>
        new TunnelBoardItemMono(new CurtainPool(parts.Root), parts.Visuals, parts.Strategies);

    public override IEnumerable<BoardItemModel> Inside(BoardItemModel model) => ((TunnelBoardItemModel)model).BoardItemModels;

    public override void Check(LevelModelCheck check, string place, BoardItemModel model)
    {
        var tunnel = (TunnelBoardItemModel)model;
        check.Position($"{place}: its exit", tunnel.TargetBoardPosition);
        check.Queue(place, tunnel.BoardItemModels);
        foreach (var position in tunnel.TunnelCurtainModel?.CurtainBoardPositions ?? [])
            check.Position($"{place}: its curtain", position);
    }

    public override void FindFaults(BoardFaults faults, (int X, int Y) place, BoardItemModel model)
    {
        var tunnel = (TunnelBoardItemModel)model;
        var exit = BoardFaults.PlaceOf(tunnel.TargetBoardPosition);
        if (Math.Abs(exit.X - place.X) + Math.Abs(exit.Y - place.Y) != 1)
            faults.Add(place, $"is a tunnel, but its exit at column {exit.X}, row {exit.Y} is not beside it");
        var covered = (tunnel.TunnelCurtainModel?.CurtainBoardPositions ?? []).Select(BoardFaults.PlaceOf).ToHashSet();
        if (tunnel.TunnelCurtainModel is { } curtain)
            FindFaults(faults, place, covered, curtain);
        bool awaitsCaller = tunnel.BoardItemModels.Count > 0 && !covered.Contains(exit) // a curtain that opens calls them
            && faults.ItemAt(exit) is not (BasicCarBoardItemModel or QuestionMarkBoardItemModel);
        bool awaitsLift = awaitsCaller && faults.ComesUpAt(exit);
        faults.Feed(place, exit, tunnel.BoardItemModels, awaitsLift);
        if (awaitsCaller && !awaitsLift)
            faults.Add(place, "is a tunnel, but no car stands in front of it, so nothing ever calls its cars");
    }

    public override void SetUp(IBoardItem item, BoardItemModel model, Cell cell, LiveBoard board)
    {
        var tunnel = (TunnelBoardItemModel)model;
        var exit = new BoardPosition(tunnel.TargetBoardPosition.X, tunnel.TargetBoardPosition.Y);
        item.GetComponent<TunnelDirectionComponent>()!.SetDirection(exit - cell.BoardPosition);
        item.GetComponent<TunnelBoardItemSpawnerComponent>()!.SetModel(tunnel, board);
        item.GetComponent<TunnelCurtainComponent>()!.SetCurtainModel(tunnel.TunnelCurtainModel, board);
    }

    public override void BeforeRoads(LiveBoard board) => board.Paths.SetCurtainsForBlastMechanic();

    public override void AfterRoads(LiveBoard board) => board.Paths.AddTargetsToTunnels();

    private static void FindFaults(BoardFaults faults, (int X, int Y) place, HashSet<(int X, int Y)> covered, TunnelCurtainModel curtain)
    {
        faults.AwaitKey(place, curtain.KeyId, covered);
        int length = curtain.CurtainBoardPositions.Count;
        var below = Enumerable.Range(1, length).Select(row => (place.X, place.Y - row));
        if (length == 0 || curtain.CurtainLength != length)
            faults.AddBreaking(place, "has a curtain that doesn't have one piece for each cell");
        else if (!covered.SetEquals(below))
            faults.Add(place, "has a curtain that doesn't hang over the cells below it");
        else if (below.Any(cell => faults.ItemAt(cell) is not (null or BasicCarBoardItemModel or QuestionMarkBoardItemModel)))
            faults.Add(place, "has a curtain over something else than cars and boxes");
    }
}
