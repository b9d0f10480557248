using System.Collections;
using System.Numerics;

namespace Modules.Infrastructure;

/// <summary>A few tiles on a few layers. The board in play is a CellGrid.</summary>
public sealed class TileMap<T> : IEnumerable<T>
{
    private readonly Dictionary<int, Dictionary<Vector2, T>> _layers = [];

    public int MaxLayer { get; private set; }

    public void Add(T tile, int layer, Vector2 position)
    {
        if (!_layers.TryGetValue(layer, out var tiles))
            _layers.Add(layer, tiles = []);
        tiles[position] = tile;
        MaxLayer = Math.Max(MaxLayer, layer);
    }

    public void ClearCell(int layer, Vector2 position)
    {
        if (_layers.TryGetValue(layer, out var tiles))
            tiles.Remove(position);
    }

    public T? GetAtPosition(int layer, Vector2 position) =>
        _layers.TryGetValue(layer, out var tiles) ? tiles.GetValueOrDefault(position) : default;

    public bool Contains(int layer, Vector2 position) => _layers.TryGetValue(layer, out var tiles) && tiles.ContainsKey(position);

    public IEnumerator<T> GetEnumerator() => new TileMapIterator<T>(this).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    internal IEnumerable<T> GetLayer(int layer) => _layers.TryGetValue(layer, out var tiles) ? tiles.Values : [];
}

/// <summary>Walks the lowest layer first.</summary>
public sealed class TileMapIterator<T>(TileMap<T> map) : IEnumerable<T>
{
    public IEnumerator<T> GetEnumerator()
    {
        for (int layer = 0; layer <= map.MaxLayer; layer++)
            foreach (var tile in map.GetLayer(layer))
                yield return tile;
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
