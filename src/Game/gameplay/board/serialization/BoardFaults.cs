using Modules.Contexts.GamePlay.BoardItems;

namespace Modules.Contexts.GamePlay.Serialization;

/// <summary>
/// Says in words why a board can't be played. The editor opens such boards, since they are not finished yet; nobody gets them to play.
/// </summary>
public sealed class BoardFaults
{
    private readonly LevelModel _level;
    private readonly Dictionary<(int X, int Y), BoardItemModel> _items = [];
    private readonly HashSet<int> _keys = [];
    private readonly List<string> _faults = [];

    private BoardFaults(LevelModel level)
    {
        _level = level;
        foreach (var cell in level.CellGridModel.CellModels)
            if (cell.BoardItemModel is { } item)
                _items.TryAdd((cell.BoardPositionModel.X, cell.BoardPositionModel.Y), item);
    }

    /// <summary>None for a board that can be played.</summary>
    public static IReadOnlyList<string> Of(LevelModel level)
    {
        var faults = new BoardFaults(level);
        faults.Find();
        return faults._faults;
    }

    private void Find()
    {
        foreach (var (place, item) in _items)
            Item(place, item);
        foreach (var cell in _level.CellGridModel.CellModels)
            if (cell.OverBoardItemModel is ElevatorBoardItemModel elevator)
                Elevator((cell.BoardPositionModel.X, cell.BoardPositionModel.Y), elevator);
        foreach (var (place, item) in _items)
            if (item is TunnelBoardItemModel { TunnelCurtainModel: { } curtain } && !_keys.Contains(curtain.KeyId))
                Add(place, $"has a curtain with key {curtain.KeyId}, but no car carries that key");
    }

    private void Item((int X, int Y) place, BoardItemModel item)
    {
        switch (item)
        {
            case TunnelBoardItemModel tunnel:
                tunnel.BoardItemModels.ForEach(car => Car(place, car));
                Tunnel(place, tunnel);
                break;
            case CrossroadBoardItemModel crossroad:
                crossroad.BoardItemModels.ForEach(car => Car(place, car));
                if (place is not ((0 or 6), 1) || PlaceOf(crossroad.TargetBoardPosition) != (place.X, 0))
                    Add(place, "is a crossroad: it belongs at column 0 or 6 of row 1 and feeds the cell below it");
                break;
            default:
                Car(place, item);
                break;
        }
    }

    private void Car((int X, int Y) place, BoardItemModel? item)
    {
        if (item is QuestionMarkBoardItemModel box)
            item = box.BoardItemModel;
        if (item is not BasicCarBoardItemModel car)
            return;
        if (car.BasicCarType < 0)
            Add(place, "has a car without a colour");
        if (car.KeyModel is not { } key)
            return;
        _keys.Add(key.KeyId);
        if (!IsKey(key.KeyId))
            Add(place, $"has key {key.KeyId}: keys are numbered from 1 to {KeyPaints.Count}");
    }

    private void Elevator((int X, int Y) place, ElevatorBoardItemModel elevator)
    {
        var block = elevator.ElevatorPositions.Select(PlaceOf).ToHashSet();
        var contents = elevator.ElevatorLayerModels.SelectMany(layer => layer.ElevatorContentModels).ToList();
        foreach (var content in contents)
            Car(PlaceOf(content.BoardPositionModel), content.BoardItemModel);
        if (contents.Exists(content => !block.Contains(PlaceOf(content.BoardPositionModel))))
            Add(place, "has an elevator with cars for cells outside its block");
        if (elevator.ElevatorLayerModels.SkipLast(1).Any(layer => layer.ElevatorContentModels.Exists(content => content.BoardItemModel is WallBoardItemModel)))
            Add(place, "has an elevator that brings up a wall before its last layer, so nothing ever rises after it");
        if (contents.Count > 0 && block.Any(cell => _items.GetValueOrDefault(cell) is not (null or BasicCarBoardItemModel or QuestionMarkBoardItemModel)))
            Add(place, "has an elevator with something on its block that never leaves, so nothing ever rises");
    }

    private void Tunnel((int X, int Y) place, TunnelBoardItemModel tunnel)
    {
        var exit = PlaceOf(tunnel.TargetBoardPosition);
        if (Math.Abs(exit.X - place.X) + Math.Abs(exit.Y - place.Y) != 1)
            Add(place, $"is a tunnel, but its exit at column {exit.X}, row {exit.Y} is not beside it");
        if (tunnel.TunnelCurtainModel is not { } curtain)
        {
            if (tunnel.BoardItemModels.Count > 0 && _items.GetValueOrDefault(exit) is not (BasicCarBoardItemModel or QuestionMarkBoardItemModel))
                Add(place, "is a tunnel, but no car stands in front of it, so nothing ever calls its cars");
            return;
        }

        if (!IsKey(curtain.KeyId))
            Add(place, $"has a curtain with key {curtain.KeyId}: keys are numbered from 1 to {KeyPaints.Count}");
        if (exit != (place.X, place.Y - 1))
            Add(place, "has a curtain, but only tunnels that face down can have one");
        int length = curtain.CurtainBoardPositions.Count;
        var below = Enumerable.Range(1, length).Select(row => (place.X, place.Y - row));
        if (length == 0 || curtain.CurtainLength != length || !below.ToHashSet().SetEquals(curtain.CurtainBoardPositions.Select(PlaceOf)))
            Add(place, "has a curtain that doesn't hang over the cells below it, one piece for each");
        else if (below.Any(cell => _items.GetValueOrDefault(cell) is not (null or BasicCarBoardItemModel or QuestionMarkBoardItemModel)))
            Add(place, "has a curtain over something else than cars and boxes");
    }

    private void Add((int X, int Y) place, string fault) => _faults.Add($"column {place.X}, row {place.Y} {fault}");

    private static bool IsKey(int keyId) => keyId >= 1 && keyId <= KeyPaints.Count;

    private static (int X, int Y) PlaceOf(BoardPositionModel position) => (position.X, position.Y);
}
