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
        if (!MoveOnTheRow())
        {
            MoveToNextRow();
            MoveOnTheRow();
        }

        return !IsReachedEndOfTheGrid() && grid.Width > 0;
    }

    /// <summary>False beyond the last column.</summary>
    public bool MoveOnTheRow() => ++_x < grid.Width;

    public void SetColumn(int y) => _y = y;

    /// <summary>Before its first cell.</summary>
    public void MoveToNextRow()
    {
        ResetRow();
        _y++;
    }

    public void ResetRow() => _x = -1;

    public bool IsReachedEndOfTheGrid() => _y >= grid.Height;

    public void Reset()
    {
        ResetRow();
        SetColumn(0);
    }

    public void Dispose()
    {
    }
}
