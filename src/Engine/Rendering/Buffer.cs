using System.Runtime.CompilerServices;

namespace Engine.Rendering;

/// <summary>An array that grows and is filled anew each frame, so that a steady frame allocates nothing.</summary>
public sealed class Buffer<T>(int capacity = 256)
    where T : struct
{
    private T[] _items = new T[capacity];

    public int Count { get; private set; }

    /// <summary>More than <see cref="Count"/>: what lies behind it is left over.</summary>
    public T[] Items => _items;

    public ReadOnlySpan<T> Span => _items.AsSpan(0, Count);

    public ref T this[int index] => ref _items[index];

    public void Clear() => Count = 0;

    /// <summary>Forgets what comes after the first ones.</summary>
    public void Shrink(int count) => Count = Math.Min(Count, count);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public ref T Add()
    {
        if (Count == _items.Length)
            Array.Resize(ref _items, Count * 2);
        return ref _items[Count++];
    }

    /// <summary>Room for that many; what was there before need not survive.</summary>
    public Span<T> Fill(int count)
    {
        if (count > _items.Length)
            _items = new T[Math.Max(count, _items.Length * 2)];
        Count = count;
        return _items.AsSpan(0, count);
    }
}
