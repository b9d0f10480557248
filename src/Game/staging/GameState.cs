using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Levels;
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
        List<string> tappable = [];
        Dictionary<string, string> cells = [];
        foreach (var cell in level.CellGrid)
        {
            if (cell.BoardItem is not { } item)
                continue;
            string place = $"{cell.BoardPosition.x},{cell.BoardPosition.y}";
            cells.Add(place, NameOf(item));
            if (item is BasicCarBoardItem { IsEnabled: true })
                tappable.Add(place);
        }

        var holder = ContextsContainer.GamePlayContext!.Container.GetInstance<StackController>()!;
        return Json.Write(new
        {
            tappable,
            cells,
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

    private static string NameOf(IBoardItem item) =>
        item.BoardItemView is BasicCarBoardItemView car ? $"car {NameOf(car.BasicCarType)}" : ((BoardItemType)item.Id).ToString().ToLowerInvariant();

    private static string NameOf(BasicCarType color) => color.ToString().ToLowerInvariant();

    private static BasicCarType ColorOf(IBoardItem item) => ((BasicCarBoardItemView)item.BoardItemView!).BasicCarType;
}
