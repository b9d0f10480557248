using Modules.Contexts.GamePlay.BoardItems;

namespace Modules.Contexts.GamePlay.Serialization;

/// <summary>
/// Lets every car leave that ever can, as if the holder always had room. Whoever is still there then can't be reached, however the board
/// is played.
/// </summary>
internal sealed class LastCars(int width, int height, IReadOnlyDictionary<(int X, int Y), BoardItemModel> items)
{
    private sealed record Curtain((int X, int Y) Place, int KeyId, HashSet<(int X, int Y)> Behind);

    private readonly Dictionary<(int X, int Y), BoardItemModel> _items = new(items);
    private readonly List<((int X, int Y) Place, (int X, int Y) Exit, List<BoardItemModel> Queue)> _feeders = [];
    private readonly List<(HashSet<(int X, int Y)> Block, Queue<ElevatorLayerModel> Layers)> _lifts = [];
    private readonly List<Curtain> _curtains = [];
    private readonly List<int> _keys = [];
    private readonly HashSet<(int X, int Y)> _keptForLift = [];
    private readonly HashSet<(int X, int Y)> _emptied = [];
    private readonly HashSet<(int X, int Y)> _emptiedBeforeRise = [];
    private readonly HashSet<(int X, int Y)> _reached = [];

    public void AddFeeder((int X, int Y) place, (int X, int Y) exit, List<BoardItemModel> queue, bool awaitsLift)
    {
        _feeders.Add((place, exit, [.. queue]));
        if (awaitsLift)
            _keptForLift.Add(exit);
    }

    public void AddLift(HashSet<(int X, int Y)> block, List<ElevatorLayerModel> layers) => _lifts.Add((block, new(layers)));

    public void AddCurtain((int X, int Y) place, int keyId, IEnumerable<(int X, int Y)> behind) => _curtains.Add(new(place, keyId, [.. behind]));

    /// <summary>Opens the curtains that no key ever opens, and names them: whoever is left behind then has no road even so.</summary>
    public IReadOnlyList<((int X, int Y) Place, int KeyId)> ForceCurtains()
    {
        Leave();
        var closed = _curtains.ConvertAll(curtain => (curtain.Place, curtain.KeyId));
        _curtains.ToList().ForEach(Open);
        return closed;
    }

    /// <summary>Where cars are left behind.</summary>
    public IEnumerable<(int X, int Y)> FindLeftBehind()
    {
        Leave();
        return _items.Where(item => item.Value is BasicCarBoardItemModel or QuestionMarkBoardItemModel).Select(item => item.Key)
            .Concat(_feeders.Where(feeder => feeder.Queue.Count > 0).Select(feeder => feeder.Place));
    }

    private void Leave()
    {
        do
            while (DriveOff())
            {
            }
        while (OpenCurtain() || RaiseLift());
    }

    /// <summary>Answers whether anybody left: boxes beside him open.</summary>
    private bool DriveOff()
    {
        bool hasAnyLeft = false;
        _reached.Clear();
        for (int x = 0; x < width; x++)
            Reach((x, 0));
        return hasAnyLeft;

        void Reach((int X, int Y) place)
        {
            if (place.X < 0 || place.X >= width || place.Y < 0 || place.Y >= height || !_reached.Add(place) || IsBehindCurtain(place))
                return;
            if (_items.TryGetValue(place, out var item))
            {
                if (!CanLeave(place, item))
                    return;
                _items.Remove(place);
                _keptForLift.Remove(place);
                Take(place, item);
            }
            else if (_keptForLift.Contains(place))
                return;

            foreach (var (_, exit, queue) in _feeders)
                if (exit == place)
                {
                    queue.ForEach(car => Take(place, car));
                    queue.Clear();
                }

            foreach (var next in Around(place))
                Reach(next);
        }

        void Take((int X, int Y) place, BoardItemModel item)
        {
            hasAnyLeft = true;
            _emptied.Add(place);
            if (((item as QuestionMarkBoardItemModel)?.BoardItemModel ?? item) is BasicCarBoardItemModel { KeyModel: { } key })
                _keys.Add(key.KeyId);
        }
    }

    private bool CanLeave((int X, int Y) place, BoardItemModel item) =>
        item is BasicCarBoardItemModel || item is QuestionMarkBoardItemModel && Around(place).Any(next => OpensBoxAt(place, next));

    /// <summary>What left a lift before it rose opened no box that came up with it, but perhaps one on another lift that rose earlier.</summary>
    private bool OpensBoxAt((int X, int Y) place, (int X, int Y) next) => _emptied.Contains(next)
        || _emptiedBeforeRise.Contains(next) && !_lifts.Exists(lift => lift.Block.Contains(place) && lift.Block.Contains(next));

    /// <summary>As in play, a key opens the first closed curtain of its number.</summary>
    private bool OpenCurtain()
    {
        foreach (int key in _keys)
            if (_curtains.Where(curtain => curtain.KeyId == key).MinBy(curtain => (curtain.Place.Y, curtain.Place.X)) is { } first)
            {
                _keys.Remove(key);
                Open(first);
                return true;
            }

        return false;
    }

    /// <summary>A box that is the lowest behind it opens, too.</summary>
    private void Open(Curtain curtain)
    {
        _curtains.Remove(curtain);
        foreach (var lowest in curtain.Behind.Where(_items.ContainsKey).OrderBy(place => place.Y).Take(1))
            if (_items[lowest] is QuestionMarkBoardItemModel box)
                _items[lowest] = box.BoardItemModel;
    }

    /// <summary>Walls come up last of all: everybody who could pass has left by then.</summary>
    private bool RaiseLift()
    {
        foreach (var (block, layers) in _lifts.Where(lift => lift.Layers.Count > 0).OrderBy(lift => HasWall(lift.Layers.Peek())))
        {
            if (block.Any(place => _items.ContainsKey(place) || IsBehindCurtain(place)))
                continue;
            _emptiedBeforeRise.UnionWith(_emptied.Intersect(block));
            _emptied.ExceptWith(block);
            foreach (var content in layers.Dequeue().ElevatorContentModels)
                if (content.BoardItemModel is { } item)
                    _items[BoardFaults.PlaceOf(content.BoardPositionModel)] = item;
            return true;
        }

        return false;

        static bool HasWall(ElevatorLayerModel layer) => layer.ElevatorContentModels.Exists(content => content.BoardItemModel is WallBoardItemModel);
    }

    private bool IsBehindCurtain((int X, int Y) place) => _curtains.Exists(curtain => curtain.Behind.Contains(place));

    private static (int X, int Y)[] Around((int X, int Y) place) =>
        [(place.X, place.Y + 1), (place.X, place.Y - 1), (place.X - 1, place.Y), (place.X + 1, place.Y)];
}
