using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Staging;

/// <summary>The board, the holder and how the level stands, for scripts and for players that are programs.</summary>
internal static class GameState
{
    public static string Describe(ILevelManager levels)
    {
        var level = levels.CurrentLevel;
        var cells = level.CellGrid.Where(cell => cell.BoardItem is not (null or MagnetMockBoardItem)).ToList();
        var holder = ContextsContainer.GamePlayContext!.Container.GetInstance<StackController>()!;
        return Json.Write(new
        {
            tappable = cells.Where(cell => cell.BoardItem is BasicCarBoardItem { IsEnabled: true }).Select(PlaceOf),
            cells = cells.ToDictionary(PlaceOf, cell => NameOf(cell.BoardItem!)),
            tunnels = Parts<TunnelBoardItemSpawnerComponent>(cells).ToDictionary(tunnel => tunnel.Place, tunnel => tunnel.Part.GetCarCountInside()),
            crossroads = Parts<CrossroadBoardItemSpawnerComponent>(cells)
                .ToDictionary(crossroad => crossroad.Place, crossroad => new Dictionary<string, object?>
            {
                ["queue"] = crossroad.Part.GetCarCountInside(),
                ["waiting"] = crossroad.Part.GetSpawnedBoardItem() is { } car ? NameOf(ColorOf(car)) : null,
            }),
            elevators = level.CellGrid.Where(cell => cell.OverBoardItem?.GetComponent<ElevatorItemSpawnerComponent>() is not null)
                .ToDictionary(PlaceOf, cell => cell.OverBoardItem!.GetComponent<ElevatorItemSpawnerComponent>()!.LayerCount),
            open_curtains = Parts<TunnelCurtainComponent>(cells).Where(curtain => curtain.Part.IsOpened).Select(curtain => curtain.Place),
            collected = level.LevelStats.CarCount - CountCars(level.CellGrid),
            holder = holder.GetStackItems().OrderBy(item => item.WorldPosition.X).Select(item => NameOf(ColorOf(item.BoardItem))),
            matches = level.LevelStats.MatchedCarCount / StackGroup.FullSize,
            state = levels.LevelState switch
            {
                LevelState.Win => "won",
                LevelState.Stuck or LevelState.Lose or LevelState.Quit => "lost",
                _ => "playing",
            },
        });
    }

    private static string PlaceOf(Cell cell) => $"{cell.BoardPosition.x},{cell.BoardPosition.y}";

    private static IEnumerable<(string Place, T Part)> Parts<T>(IEnumerable<Cell> cells) where T : class =>
        cells.Where(cell => cell.BoardItem!.GetComponent<T>() is not null).Select(cell => (PlaceOf(cell), cell.BoardItem!.GetComponent<T>()!));

    /// <summary>Those that are still to come count too.</summary>
    private static int CountCars(CellGrid grid) => grid.SelectMany(cell => (IEnumerable<IBoardItem?>)[cell.BoardItem, cell.OverBoardItem])
        .Sum(item => item is BasicCarBoardItem ? 1 : item?.GetComponent<ICarHolder>()?.GetCarTypes().Count() ?? 0);

    /// <summary>What the player doesn't see is hidden.</summary>
    private static string NameOf(IBoardItem item)
    {
        if (item.GetComponent<QuestionMarkDisappearComponent>()?.GetHidedBoardItemModel() is { } inside)
            return NameOf("box", inside.BasicCarType, inside.KeyModel?.KeyId ?? 0, isHidden: true);
        return item is BasicCarBoardItem
            ? NameOf("car", ColorOf(item), item.GetComponent<BasicCarKeyComponent>()!.KeyId,
                item.GetComponent<BlastMechanicBoardItemMoveComponent>()!.IsBlocked())
            : ((BoardItemType)item.Id).ToString().ToLowerInvariant();
    }

    private static string NameOf(string kind, BasicCarType color, int key, bool isHidden) =>
        $"{kind} {NameOf(color)}{(key > 0 ? $" key:{key}" : "")}{(isHidden ? " hidden" : "")}";

    private static string NameOf(BasicCarType color) => color.ToString().ToLowerInvariant();

    private static BasicCarType ColorOf(IBoardItem item) => ((BasicCarBoardItemView)item.BoardItemView!).BasicCarType;
}
