using Modules.Contexts.GamePlay.BoardItems;

namespace Modules.Contexts.GamePlay.Serialization;

/// <summary>
/// Says in words why a board can't be played. The editor opens such boards, since they are not finished yet; nobody gets them to play.
/// </summary>
public sealed class BoardFaults
{
    private readonly Dictionary<(int X, int Y), BoardItemModel> _items = [];
    private readonly List<((int X, int Y) Place, int KeyId)> _curtains = [];
    private readonly HashSet<int> _keys = [];
    private readonly List<string> _faults = [];

    private BoardFaults(LevelModel level, bool areKeysNeeded)
    {
        foreach (var cell in level.CellGridModel.CellModels)
            if (cell.BoardItemModel is { } item)
                _items.TryAdd(PlaceOf(cell.BoardPositionModel), item);
        foreach (var (place, item) in _items)
            Find(place, item);
        foreach (var cell in level.CellGridModel.CellModels)
            if (cell.OverBoardItemModel is { } over)
                Find(PlaceOf(cell.BoardPositionModel), over);
        foreach (var (place, key) in _curtains)
            if (areKeysNeeded && !_keys.Contains(key))
                Add(place, $"has a curtain with key {key}, but no car carries that key");
    }

    /// <summary>None for a board that can be played.</summary>
    /// <param name="level">The board.</param>
    /// <param name="areKeysNeeded">False where curtains can be opened without.</param>
    public static IReadOnlyList<string> Of(LevelModel level, bool areKeysNeeded = true) => new BoardFaults(level, areKeysNeeded)._faults;

    internal static (int X, int Y) PlaceOf(BoardPositionModel position) => (position.X, position.Y);

    internal BoardItemModel? ItemAt((int X, int Y) place) => _items.GetValueOrDefault(place);

    internal void Add((int X, int Y) place, string fault) => _faults.Add($"column {place.X}, row {place.Y} {fault}");

    /// <summary>Something there opens only with this key.</summary>
    internal void AwaitKey((int X, int Y) place, int keyId)
    {
        _curtains.Add((place, keyId));
        if (!IsKey(keyId))
            Add(place, $"has a curtain with key {keyId}: keys are numbered from 1 to {KeyPaints.Count}");
    }

    private void Find((int X, int Y) place, BoardItemModel item)
    {
        Cars(place, item);
        BlockerKinds.Of(item.Type)?.FindFaults(this, place, item);
    }

    private void Cars((int X, int Y) place, BoardItemModel item)
    {
        if (item is BasicCarBoardItemModel car)
            Car(place, car);
        foreach (var inside in BlockerKinds.Inside(item))
            Cars(place, inside);
    }

    private void Car((int X, int Y) place, BasicCarBoardItemModel car)
    {
        if (car.BasicCarType < 0)
            Add(place, "has a car without a colour");
        if (car.KeyModel is not { } key)
            return;
        _keys.Add(key.KeyId);
        if (!IsKey(key.KeyId))
            Add(place, $"has key {key.KeyId}: keys are numbered from 1 to {KeyPaints.Count}");
    }

    private static bool IsKey(int keyId) => keyId >= 1 && keyId <= KeyPaints.Count;
}
