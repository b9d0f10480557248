using System.Collections;

namespace Modules.Contexts.Application.Features;

/// <summary>Things in one order that many contribute to. Places leave gaps, so that a newcomer fits between two.</summary>
public sealed class OrderedList<T> : IEnumerable<T>
{
    private readonly List<(int Place, T Item)> _entries = [];

    /// <summary>Equal places keep the order of adding.</summary>
    public void Add(int place, T item)
    {
        int index = _entries.FindIndex(entry => entry.Place > place);
        _entries.Insert(index < 0 ? _entries.Count : index, (place, item));
    }

    /// <summary>Those from one place on, up to another and without it.</summary>
    public IEnumerable<T> Between(int first, int end)
    {
        foreach (var (place, item) in _entries)
            if (place >= first && place < end)
                yield return item;
    }

    public IEnumerator<T> GetEnumerator()
    {
        foreach (var (_, item) in _entries)
            yield return item;
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
