using Modules.Contexts.GamePlay.BoardItems;

namespace Modules.Contexts.GamePlay.Serialization;

/// <summary>
/// Says in words why a board can't be played or won. The editor opens such boards, since they are not finished yet; nobody gets them to play.
/// </summary>
public sealed class BoardFaults
{
    /// <summary>More would lie below the road and beyond the window's edges.</summary>
    public const int MostColumns = 7, MostRows = 8;

    private readonly Dictionary<(int X, int Y), BoardItemModel> _items = [];
    private readonly List<((int X, int Y) Place, int KeyId, HashSet<(int X, int Y)> Behind)> _curtains = [];
    private readonly List<((int X, int Y) Place, int KeyId)> _keys = [];
    private readonly SortedDictionary<BasicCarType, int> _cars = [];
    private readonly List<string> _faults = [];

    private BoardFaults(LevelModel level, bool isFinished)
    {
        if (level.GridWidth > MostColumns || level.GridHeight > MostRows)
            _faults.Add($"it has {level.GridWidth} columns and {level.GridHeight} rows, but there is room for {MostColumns} and {MostRows}");
        foreach (var cell in level.CellGridModel.CellModels)
            if (cell.BoardItemModel is { } item)
                _items.TryAdd(PlaceOf(cell.BoardPositionModel), item);
        foreach (var (place, item) in _items)
            Find(place, item);
        foreach (var cell in level.CellGridModel.CellModels)
            if (cell.OverBoardItemModel is { } over)
                Find(PlaceOf(cell.BoardPositionModel), over);
        if (!isFinished)
            return;
        if (_cars.Count == 0)
            _faults.Add("it has no cars");
        foreach (var (color, count) in _cars)
            if (color >= 0 && count % 3 != 0)
                _faults.Add($"{count} of its cars {(count == 1 ? "is" : "are")} {color}, but cars leave in threes");
        OpenCurtains();
    }

    /// <summary>None for a board that can be played.</summary>
    /// <param name="level">The board.</param>
    /// <param name="isFinished">False for one that is only tried, and can lack cars and keys.</param>
    public static IReadOnlyList<string> Of(LevelModel level, bool isFinished = true) => new BoardFaults(level, isFinished)._faults;

    internal static (int X, int Y) PlaceOf(BoardPositionModel position) => (position.X, position.Y);

    internal BoardItemModel? ItemAt((int X, int Y) place) => _items.GetValueOrDefault(place);

    internal void Add((int X, int Y) place, string fault) => _faults.Add($"column {place.X}, row {place.Y} {fault}");

    /// <summary>A curtain opens only with this key. Nobody leaves from behind it before.</summary>
    internal void AwaitKey((int X, int Y) place, int keyId, IEnumerable<(int X, int Y)> behind)
    {
        _curtains.Add((place, keyId, [place, .. behind]));
        if (!IsKey(keyId))
            Add(place, $"has a curtain with key {keyId}: keys are numbered from 1 to {KeyPaints.Count}");
    }

    /// <summary>As in play, each key in reach opens the first closed curtain of its number, which may bring more keys.</summary>
    private void OpenCurtains()
    {
        var closed = _curtains.OrderBy(curtain => curtain.Place.Y).ThenBy(curtain => curtain.Place.X).ToList();
        var keys = _keys.ToList();
        while (keys.FindIndex(Opens) is >= 0 and var next)
        {
            closed.RemoveAt(closed.FindIndex(curtain => curtain.KeyId == keys[next].KeyId));
            keys.RemoveAt(next);
        }

        foreach (var (place, keyId, _) in closed)
            Add(place, _keys.Exists(key => key.KeyId == keyId)
                ? $"has a curtain that never opens: its key {keyId} opens another one, or is behind a curtain that stays closed"
                : $"has a curtain with key {keyId}, but no car carries that key");

        bool Opens(((int X, int Y) Place, int KeyId) key) =>
            closed.Exists(curtain => curtain.KeyId == key.KeyId) && !closed.Exists(curtain => curtain.Behind.Contains(key.Place));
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
        _cars[car.BasicCarType] = _cars.GetValueOrDefault(car.BasicCarType) + 1;
        if (car.BasicCarType < 0)
            Add(place, "has a car without a colour");
        if (car.KeyModel is not { } key)
            return;
        _keys.Add((place, key.KeyId));
        if (!IsKey(key.KeyId))
            Add(place, $"has key {key.KeyId}: keys are numbered from 1 to {KeyPaints.Count}");
    }

    private static bool IsKey(int keyId) => keyId >= 1 && keyId <= KeyPaints.Count;
}
