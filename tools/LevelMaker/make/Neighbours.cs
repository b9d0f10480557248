using LevelFormat;

namespace LevelMaker.Make;

/// <summary>Levels that are played soon after one another have hedges of their own: those of a ten, and of the tens beside it.</summary>
public static class Neighbours
{
    /// <summary>The first tries of all levels near this one.</summary>
    internal static List<Board> Of(int level, IEnumerable<Level> levels) =>
        [.. levels.Where(other => other.Number != level && Math.Abs(Ten(other.Number) - Ten(level)) <= 1).SelectMany(FirstTries)];

    /// <summary>Of two levels that share their hedges only the later one is wrong.</summary>
    public static IEnumerable<string> Check(Level level, IEnumerable<Level> levels) =>
        from board in FirstTries(level)
        from other in Of(level.Number, levels.Where(other => other.Number < level.Number))
        where Look.ShareHedges(board, other)
        select $"board {board.Seed}: it has the hedges of {other.Seed}";

    internal static int Ten(int level) => (level - 1) / 10;

    private static IEnumerable<Board> FirstTries(Level level) => level.Parts.Select(part => part[0]);
}
