namespace Modules.Infrastructure;

/// <summary>A dictionary for tools that can only store lists.</summary>
public class SerializableDictionary<TKey, TValue> : Dictionary<TKey, TValue> where TKey : notnull
{
    private readonly List<TKey> _keys = [];
    private readonly List<TValue> _values = [];

    public IList<TKey> StoredKeys => _keys;

    public IList<TValue> StoredValues => _values;

    public void OnBeforeSerialize()
    {
        _keys.Clear();
        _values.Clear();
        _keys.AddRange(Keys);
        _values.AddRange(Values);
    }

    public void OnAfterDeserialize()
    {
        if (_keys.Count != _values.Count)
            throw new InvalidDataException($"{_keys.Count} keys can't belong to {_values.Count} values.");
        Clear();
        for (int i = 0; i < _keys.Count; i++)
            Add(_keys[i], _values[i]);
    }
}
