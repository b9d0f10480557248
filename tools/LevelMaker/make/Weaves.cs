namespace LevelMaker.Make;

/// <summary>Patterns: cells of one number belong to one line, and a line tends to have one colour.</summary>
/// <remarks>Columns count from the left, rows from the exit. On a mirrored board only the left half is woven and the right one follows.</remarks>
internal static class Weaves
{
    public static readonly Func<int, int, int>[] All =
    [
        // Straight lines, one or two cars wide.
        (x, y) => y,
        (x, y) => x,
        (x, y) => y / 2,
        (x, y) => x / 2,
        // Diagonals, chevrons and zigzags.
        (x, y) => x + y,
        (x, y) => x - y + 7,
        (x, y) => (x + y) / 2,
        (x, y) => (x - y + 8) / 2,
        (x, y) => y + Math.Abs(x - 3),
        (x, y) => y - Math.Abs(x - 3) + 3,
        (x, y) => y + Math.Abs((x + 1) % 4 - 2),
        (x, y) => x + Math.Abs((y + 1) % 4 - 2),
        // Frames, corners within corners, and arcs.
        (x, y) => Math.Min(Math.Min(x, 6 - x), Math.Min(y, 7 - y)),
        (x, y) => Math.Max(x, 7 - y),
        (x, y) => Math.Min(x, 7 - y),
        (x, y) => Math.Abs(x - 3) + Math.Abs(2 * y - 7) / 2,
        (x, y) => (int)Math.Round(Math.Sqrt((x - 3) * (x - 3) + y * y)),
        (x, y) => (int)Math.Round(Math.Sqrt(x * x + (7 - y) * (7 - y))),
        // Tiles, bricks and a staircase of tiles.
        (x, y) => x / 2 + y / 2 * 4,
        (x, y) => (x + y % 2 * 2) / 3 + y * 3,
        (x, y) => x / 2 + y / 2,
        (x, y) => x / 3 + y / 2 * 3,
        // Beads: two colours take turns along the line.
        (x, y) => y * 2 + x % 2,
        (x, y) => x * 2 + y % 2,
        (x, y) => y / 2 * 2 + (x + y) % 2,
        (x, y) => x / 2 * 2 + (x + y) % 2,
    ];
}
