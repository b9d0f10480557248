using Engine.Hosting;

namespace Engine.Scenes;

/// <summary>A list that may change while it is being run: whoever leaves is not called any more, whoever joins waits for the next run.</summary>
public sealed class HookList<T>
    where T : class
{
    private readonly List<T?> _items = [];
    private readonly Dictionary<T, int> _places = new(ReferenceEqualityComparer.Instance);
    private int _running;

    public int Count => _places.Count;

    public void Add(T item)
    {
        if (_places.TryAdd(item, _items.Count))
            _items.Add(item);
    }

    public void Remove(T item)
    {
        if (!_places.Remove(item, out int place))
            return;
        _items[place] = null;
        if (_running == 0 && _items.Count > 2 * _places.Count + 16)
            Close(); // lists that hardly ever run must not grow for ever
    }

    public void Run<TArgument>(TArgument argument, Action<T, TArgument> call)
    {
        _running++;
        int count = _items.Count;
        for (int i = 0; i < count; i++)
        {
            if (_items[i] is not { } item)
                continue;
            try
            {
                call(item, argument);
            }
            catch (Exception error)
            {
                World.Current.Report(error);
            }
        }

        if (--_running == 0 && _items.Count != _places.Count)
            Close();
    }

    private void Close()
    {
        int kept = 0;
        for (int i = 0; i < _items.Count; i++)
        {
            if (_items[i] is not { } item)
                continue;
            _items[kept] = item;
            _places[item] = kept++;
        }

        _items.RemoveRange(kept, _items.Count - kept);
    }
}
