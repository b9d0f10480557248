namespace Modules.Infrastructure;

/// <summary>Subscribers that may come and go while they are being called: a change counts from the next sync on.</summary>
public sealed class CustomUpdateList<T>
{
    private readonly List<T> _customUpdates = [];
    private readonly List<T> _lateUpdateList = [];
    private bool _listChanged;

    public int Count => _customUpdates.Count;

    public IReadOnlyList<T> List => _customUpdates;

    public T this[int index] => _customUpdates[index];

    public void Add(T item)
    {
        _lateUpdateList.Add(item);
        _listChanged = true;
    }

    public void Remove(T item)
    {
        _lateUpdateList.Remove(item);
        _listChanged = true;
    }

    public void Clear()
    {
        _lateUpdateList.Clear();
        _listChanged = true;
    }

    public void SyncCustomUpdates()
    {
        if (!_listChanged)
            return;
        _customUpdates.Clear();
        _customUpdates.AddRange(_lateUpdateList);
        _listChanged = false;
    }
}
