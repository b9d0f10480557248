using Modules.Contexts.GamePlay.Serialization;

namespace LevelMaker.Check;

/// <summary>What a level file can say and a text can't. Boxes in a queue are no such thing: they open on their way out.</summary>
public static class TextLimits
{
    private const int MostMarks = 9;

    /// <summary>Also says when the file is no level at all.</summary>
    public static IEnumerable<string> Read(string file, out LevelModel? level)
    {
        level = null;
        try
        {
            level = LevelModelUtils.Read(File.ReadAllText(file));
            return Of(level);
        }
        catch (Exception e) when (e is LevelFileException or IOException)
        {
            return [e.Message];
        }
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
        var queue = item switch { TunnelBoardItemModel tunnel => tunnel.BoardItemModels, CrossroadBoardItemModel crossroad => crossroad.BoardItemModels, _ => null };
        if (item?.Type == BoardItemType.Barrier)
            yield return "a barrier";
        if (queue is [])
            yield return "a tunnel or crossroad without cars";
        var waiting = (queue ?? []).Append((item as QuestionMarkBoardItemModel)?.BoardItemModel).Select(CarOf).ToList();
        if (waiting.Append(item as BasicCarBoardItemModel).Any(car => car is { BasicCarType: BasicCarType.Black }))
            yield return "a car whose colour is open";
        if (waiting.Exists(car => car?.KeyModel is not null))
            yield return "a key on a car that is hidden";
    }

    private static IEnumerable<string> Limits(ElevatorBoardItemModel elevator)
    {
        var places = elevator.ElevatorPositions.Select(place => (place.X, place.Y)).Distinct().ToList();
        if (places.Count != (places.Max(place => place.X) - places.Min(place => place.X) + 1) * (places.Max(place => place.Y) - places.Min(place => place.Y) + 1))
            yield return "an elevator that is no rectangle";
        if (elevator.ElevatorLayerModels.Count == 0)
            yield return "an elevator without layers";
        var contents = elevator.ElevatorLayerModels.SelectMany(layer => layer.ElevatorContentModels).Select(content => content.BoardItemModel).ToList();
        if (contents.Exists(item => item is WallBoardItemModel))
            yield return "an elevator that brings up a wall";
        if (contents.Exists(item => CarOf(item) is { BasicCarType: BasicCarType.Black }))
            yield return "an elevator with a car whose colour is open";
        if (contents.Exists(item => CarOf(item)?.KeyModel is not null))
            yield return "an elevator that brings up a key";
    }

    private static BasicCarBoardItemModel? CarOf(BoardItemModel? item) =>
        (item is QuestionMarkBoardItemModel box ? box.BoardItemModel : item) as BasicCarBoardItemModel;
}
