using System.Collections;

namespace Modules.Contexts.GamePlay.Board;

public abstract class Grid<T> : IEnumerable<T>
{
    /// <summary>Column first, then row.</summary>
    public T[,] Cells { get; set; } = new T[0, 0];

    public int Width { get; set; }

    public int Height { get; set; }

    public abstract IEnumerator<T> GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

/// <summary>Walks a grid from the bottom-left cell, row by row upward.</summary>
public sealed class BottomLeftRowByRowIterator<T>(Grid<T> grid) : IEnumerator<T>
{
    private int _x = -1;
    private int _y;

    public T Current => grid.Cells[_x, _y];

    object? IEnumerator.Current => Current;

    public bool MoveNext()
    {
        if (++_x >= grid.Width)
        {
            _x = 0;
            _y++;
        }

        return _y < grid.Height && grid.Width > 0;
    }

    public void Reset()
    {
        _x = -1;
        _y = 0;
    }

    public void Dispose()
    {
    }
}
