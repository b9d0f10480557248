using System.Globalization;
using LevelFormat;

namespace LevelMaker.Make;

/// <summary>What a level is to be like.</summary>
/// <param name="Cars">Cars on each of its boards.</param>
/// <param name="Careless">The share of first tries that a careless player may lose.</param>
/// <param name="Loss">The share of first tries that a decent player is to lose.</param>
public sealed record Wish(int Level, string Role, int Colours, int[] Cars, string Blockers, double Careless, double Loss, int Seconds)
{
    public bool IsGentle => Role is "gentle" or "rest";

    public Difficulty Difficulty => Role switch
    {
        "hard" => Difficulty.Hard,
        "super hard" => Difficulty.SuperHard,
        _ => Difficulty.Regular,
    };
}

/// <summary>The whole journey, a line for each level.</summary>
public static class Curve
{
    public static IReadOnlyList<Wish> Levels { get; } = [.. Resource.Read("curve.csv").Split('\n', StringSplitOptions.RemoveEmptyEntries).Skip(1).Select(Read)];

    private static Wish Read(string line)
    {
        string[] fields = line.Split(',');
        return new(Number(fields[0]), fields[1], Number(fields[3]), [.. fields[4].Split('+').Select(Number)], fields[5],
            double.Parse(fields[6], CultureInfo.InvariantCulture), double.Parse(fields[7], CultureInfo.InvariantCulture), Number(fields[9]));
    }

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
