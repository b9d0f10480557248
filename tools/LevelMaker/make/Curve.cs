using System.Globalization;
using LevelFormat;
using LevelMaker.Play;

namespace LevelMaker.Make;

/// <summary>What a level is to be like.</summary>
/// <param name="Cars">Cars that stand on each of its boards at first; hidden ones come on top.</param>
/// <param name="Losses">The share of first tries that each simulated player is to lose.</param>
/// <param name="Seconds">Time for each board, when levels are timed.</param>
/// <param name="Drawn">The names of its boards in the gallery, if they are drawn by hand.</param>
internal sealed record Wish(int Level, string Role, int Colours, int[] Cars, string Blockers, Losses Losses, int Seconds, string[] Drawn)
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
        return new(numbers[0], fields[1], numbers[2], [.. fields[3].Split('+').Select(cars => int.Parse(cars, CultureInfo.InvariantCulture))], fields[4],
            new Losses(numbers[5], numbers[6], numbers[7]).Times(0.01), numbers[8], fields[9] == "-" ? [] : fields[9].Split('+'));
    }
}
