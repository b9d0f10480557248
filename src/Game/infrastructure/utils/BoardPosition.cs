using System.Numerics;

namespace Modules.Infrastructure;

/// <summary>A cell's place on a board: columns grow to the right, rows grow upward from the exit row 0.</summary>
/// <remarks>Carries no bounds: the side columns and the row below the board are valid places too.</remarks>
public struct BoardPosition(int x, int y) : IEquatable<BoardPosition>
{
    public int x = x;
    public int y = y;

    public static BoardPosition Zero => new(0, 0);
    public static BoardPosition Up => new(0, 1);
    public static BoardPosition Down => new(0, -1);
    public static BoardPosition Left => new(-1, 0);
    public static BoardPosition Right => new(1, 0);

    public static BoardPosition operator +(BoardPosition a, BoardPosition b) => new(a.x + b.x, a.y + b.y);
    public static BoardPosition operator -(BoardPosition a, BoardPosition b) => new(a.x - b.x, a.y - b.y);
    public static bool operator ==(BoardPosition a, BoardPosition b) => a.x == b.x && a.y == b.y;
    public static bool operator !=(BoardPosition a, BoardPosition b) => !(a == b);

    /// <summary>A quarter turn clockwise: up becomes right.</summary>
    public readonly BoardPosition Rotate90Degrees() => new(y, -x);

    public readonly Vector2 ToVector2() => new(x, y);

    public readonly bool Equals(BoardPosition other) => this == other;

    public override readonly bool Equals(object? obj) => obj is BoardPosition other && this == other;

    public override readonly int GetHashCode() => x ^ y;

    public override readonly string ToString() => $"({x}, {y})";
}
