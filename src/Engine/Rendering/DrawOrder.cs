using System.Runtime.InteropServices;

namespace Engine.Rendering;

/// <summary>
/// Puts the things of a frame in their drawing order. A group is one thing among those around it, and its own content follows in its
/// place. From frame to frame most keys are the same, so there is rarely anything to sort.
/// </summary>
internal sealed class DrawOrder
{
    private readonly Buffer<UInt128> _keys = new(1024);
    private readonly Buffer<UInt128> _sortedKeys = new(1024);
    private readonly Buffer<int> _sorted = new(1024);
    private readonly Buffer<UInt128> _known = new(1024);
    private readonly Buffer<int> _order = new(1024);
    private readonly Buffer<int> _starts = new(64);
    private int _groups;

    /// <summary>The things' numbers in the order in which they came, to be drawn one after the other.</summary>
    public ReadOnlySpan<int> Items => _order.Span;

    /// <param name="groups">How many there are. Each of them has to be added first, in its order.</param>
    public void Begin(int groups)
    {
        _keys.Clear();
        _groups = groups;
    }

    /// <param name="group">Counted from 1; 0 is the whole picture.</param>
    public void Add(int group, int layer, int order, float depth, int place) => _keys.Add() = SortKey.Of(group, layer, order, depth, place);

    public void Finish(bool hasTreeChanged)
    {
        if (!hasTreeChanged && MemoryMarshal.AsBytes(_keys.Span).SequenceEqual(MemoryMarshal.AsBytes(_known.Span)))
            return;
        _keys.Span.CopyTo(_known.Fill(_keys.Count));
        _keys.Span.CopyTo(_sortedKeys.Fill(_keys.Count));
        var sorted = _sorted.Fill(_keys.Count);
        for (int i = 0; i < sorted.Length; i++)
            sorted[i] = i;
        Array.Sort(_sortedKeys.Items, _sorted.Items, 0, _keys.Count);

        _starts.Fill(_groups + 1).Fill(_keys.Count);
        for (int i = _keys.Count - 1; i >= 0; i--)
            _starts[GroupOf(i)] = i;
        _order.Clear();
        Follow(0);
    }

    private int GroupOf(int place) => SortKey.GroupOf(_sortedKeys[place]);

    private void Follow(int group)
    {
        for (int i = _starts[group]; i < _keys.Count && GroupOf(i) == group; i++)
            if (_sorted[i] < _groups)
                Follow(_sorted[i] + 1);
            else
                _order.Add() = _sorted[i] - _groups;
    }
}
