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
    private readonly HashSet<int> _keys = [];
    private readonly SortedDictionary<BasicCarType, int> _cars = [];
    private readonly List<string> _faults = [];
    private readonly List<ElevatorBoardItemModel> _lifts;
    private readonly LastCars _lastCars;
    private string? _breaking;

    private BoardFaults(LevelModel level, bool isFinished)
    {
        if (level.GridWidth > MostColumns || level.GridHeight > MostRows)
            _faults.Add($"it has {level.GridWidth} columns and {level.GridHeight} rows, but there is room for {MostColumns} and {MostRows}");
        foreach (var cell in level.CellGridModel.CellModels)
            if (cell.BoardItemModel is { } item)
                _items.TryAdd(PlaceOf(cell.BoardPositionModel), item);
        _lifts = [.. level.CellGridModel.CellModels.Select(cell => cell.OverBoardItemModel).OfType<ElevatorBoardItemModel>()];
        _lastCars = new LastCars(level.GridWidth, level.GridHeight, _items);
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
        FindLastCars();
    }

    /// <summary>None for a board that can be played.</summary>
    public static IReadOnlyList<string> Of(LevelModel level) => new BoardFaults(level, isFinished: true)._faults;

    /// <summary>The same for one that is only tried, and can lack cars and keys.</summary>
    /// <param name="level">The board.</param>
    /// <param name="breaking">Why it can't even be tried: the first fault on which play itself would fail.</param>
    public static IReadOnlyList<string> OfDraft(LevelModel level, out string? breaking)
    {
        var found = new BoardFaults(level, isFinished: false);
        breaking = found._breaking;
        return found._faults;
    }

    internal static (int X, int Y) PlaceOf(BoardPositionModel position) => (position.X, position.Y);

    internal BoardItemModel? ItemAt((int X, int Y) place) => _items.GetValueOrDefault(place);

    /// <summary>A lift brings a car or a box to this cell.</summary>
    internal bool ComesUpAt((int X, int Y) place) => _lifts.Any(lift => lift.ElevatorLayerModels.Exists(layer => layer.ElevatorContentModels.Exists(
        content => PlaceOf(content.BoardPositionModel) == place && content.BoardItemModel is (BasicCarBoardItemModel or QuestionMarkBoardItemModel))));

    internal void Add((int X, int Y) place, string fault) => _faults.Add($"column {place.X}, row {place.Y} {fault}");

    /// <summary>The other faults only keep cars from coming or leaving; on this one play would fail.</summary>
    internal void AddBreaking((int X, int Y) place, string fault)
    {
        Add(place, fault);
        _breaking ??= _faults[^1];
    }

    /// <summary>
    /// The cars of the queue come to this cell, one after another. While they await a lift, which brings the car that calls them, nobody
    /// passes there.
    /// </summary>
    internal void Feed((int X, int Y) place, (int X, int Y) exit, List<BoardItemModel> queue, bool awaitsLift = false) =>
        _lastCars.AddFeeder(place, exit, queue, awaitsLift);

    /// <summary>When the block is empty, the next layer comes up.</summary>
    internal void Raise(HashSet<(int X, int Y)> block, List<ElevatorLayerModel> layers) => _lastCars.AddLift(block, layers);

    /// <summary>A curtain opens only with this key. Nobody leaves from behind it before.</summary>
    internal void AwaitKey((int X, int Y) place, int keyId, IEnumerable<(int X, int Y)> behind)
    {
        _lastCars.AddCurtain(place, keyId, [place, .. behind]);
        if (!IsKey(keyId))
            AddBreaking(place, $"has a curtain with key {keyId}: keys are numbered from 1 to {KeyPaints.Count}");
    }

    private void FindLastCars()
    {
        foreach (var (place, keyId) in _lastCars.ForceCurtains())
            Add(place, _keys.Contains(keyId)
                ? $"has a curtain that never opens: its key {keyId} opens another one, or is out of reach"
                : $"has a curtain with key {keyId}, but no car carries that key");
        if (_lastCars.FindLeftBehind().Select(static place => $"column {place.X}, row {place.Y}").ToList() is { Count: > 0 } places)
            _faults.Add($"the cars at {string.Join(" and ", places)} never get out, whoever leaves before them");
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
        _keys.Add(key.KeyId);
        if (!IsKey(key.KeyId))
            AddBreaking(place, $"has key {key.KeyId}: keys are numbered from 1 to {KeyPaints.Count}");
    }

    private static bool IsKey(int keyId) => keyId >= 1 && keyId <= KeyPaints.Count;
}
