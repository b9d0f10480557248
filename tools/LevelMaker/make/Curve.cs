using System.Globalization;
using LevelFormat;

namespace LevelMaker.Make;

/// <summary>What a level is to be like.</summary>
/// <param name="Cars">Cars that stand on each of its boards at first; hidden ones come on top.</param>
/// <param name="Seconds">Time for each board, when levels are timed.</param>
/// <param name="Drawn">The names of its boards in the gallery, if they are drawn by hand.</param>
internal sealed record Wish(int Level, string Role, int[] Cars, string Blockers, int Seconds, string[] Drawn)
{
    public Difficulty Difficulty => Role switch
    {
        "hard" => Difficulty.Hard,
        "super hard" or "summit" => Difficulty.SuperHard,
        _ => Difficulty.Regular,
    };
}

/// <summary>The whole journey, a line for each level.</summary>
internal static class Curve
{
    public static IReadOnlyList<Wish> Levels { get; } = [.. Resource.Read("curve.csv").Split('\n', StringSplitOptions.RemoveEmptyEntries).Skip(1).Select(Read)];

    private static Wish Read(string line)
    {
        string[] fields = line.Split(',');
        int[] numbers = [.. fields.Select(field => int.TryParse(field, NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : 0)];
        return new(numbers[0], fields[1], [.. fields[2].Split('+').Select(cars => int.Parse(cars, CultureInfo.InvariantCulture))], fields[3],
            numbers[4], fields[5] == "-" ? [] : fields[5].Split('+'));
    }
}
