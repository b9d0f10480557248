using Modules.Contexts.GamePlay.Serialization;
using Modules.LevelEditor;

namespace LevelMaker.Check;

/// <summary>What a level file can say and a text can't. Boxes in a queue are no such thing: they open on their way out.</summary>
public static class TextLimits
{
    private const int MostMarks = 9;

    /// <summary>None when the file is no level, or one that no text can hold.</summary>
    public static LevelModel? Read(string file, out string? trouble)
    {
        try
        {
            var level = LevelModelUtils.Read(File.ReadAllText(file));
            trouble = string.Join(", ", Of(level));
            return trouble.Length == 0 ? level : null;
        }
        catch (Exception e) when (e is LevelFileException or IOException)
        {
            trouble = e.Message;
            return null;
        }
    }

    /// <summary>A text has no letter for them. They get the colours that they have when the editor tests the board.</summary>
    public static IEnumerable<string> PaintOpenColours(LevelModel level)
    {
        int painted = OpenColors.Paint(level);
        return painted == 0 ? [] : [$"{painted} of its cars had no colour yet and got one"];
    }

    public static IEnumerable<string> Of(LevelModel level)
    {
        int marks = 0;
        foreach (var cell in level.CellGridModel.CellModels)
        {
            string at = $"column {cell.BoardPositionModel.X}, row {cell.BoardPositionModel.Y}";
            var (item, over) = (cell.BoardItemModel, cell.OverBoardItemModel);
            foreach (string limit in Limits(item).Concat(over is ElevatorBoardItemModel elevator ? Limits(elevator) : []))
                yield return $"{at} has {limit}";
            marks += item is TunnelBoardItemModel or CrossroadBoardItemModel ? 1 : 0;
        }

        if (marks > MostMarks)
            yield return $"it has {marks} tunnels and crossroads, and there are marks for {MostMarks}";
    }

    private static IEnumerable<string> Limits(BoardItemModel? item)
    {
        var queue = item switch
        {
            TunnelBoardItemModel tunnel => tunnel.BoardItemModels,
            CrossroadBoardItemModel crossroad => crossroad.BoardItemModels,
            _ => null,
        };
        if (item?.Type == BoardItemType.Barrier)
            yield return "a barrier";
        if (queue is [])
            yield return "a tunnel or crossroad without cars";
        if ((queue ?? []).Append((item as QuestionMarkBoardItemModel)?.BoardItemModel).Any(hidden => CarOf(hidden)?.KeyModel is not null))
            yield return "a key on a car that is hidden";
    }

    private static IEnumerable<string> Limits(ElevatorBoardItemModel elevator)
    {
        var places = elevator.ElevatorPositions.Select(place => (place.X, place.Y)).Distinct().ToList();
        int across = places.Max(place => place.X) - places.Min(place => place.X) + 1;
        int up = places.Max(place => place.Y) - places.Min(place => place.Y) + 1;
        if (places.Count != across * up)
            yield return "an elevator that is no rectangle";
        if (elevator.ElevatorLayerModels.Count == 0)
            yield return "an elevator without layers";
        var contents = elevator.ElevatorLayerModels.SelectMany(layer => layer.ElevatorContentModels).Select(content => content.BoardItemModel).ToList();
        if (contents.Exists(item => item is WallBoardItemModel))
            yield return "an elevator that brings up a wall";
        if (contents.Exists(item => CarOf(item)?.KeyModel is not null))
            yield return "an elevator that brings up a key";
    }

    private static BasicCarBoardItemModel? CarOf(BoardItemModel? item) =>
        (item is QuestionMarkBoardItemModel box ? box.BoardItemModel : item) as BasicCarBoardItemModel;
}
