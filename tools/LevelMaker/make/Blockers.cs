using System.Globalization;
using LevelFormat;

namespace LevelMaker.Make;

/// <summary>The blockers a board is to have.</summary>
/// <param name="Theme">Drawings that have them all in their places.</param>
/// <param name="Family">Plans that they are set into; any if there are none.</param>
internal readonly record struct Blockers(
    int Boxes = 0, int Tunnels = 0, int TunnelCars = 0, int Crossroads = 0, int CrossroadCars = 0, int ElevatorLayers = 0,
    int Curtains = 0, int CurtainLength = 0, Board[]? Theme = null, Plans.Plan[]? Family = null)
{
    /// <summary>How many cars wait behind each curtain.</summary>
    public const int CarsBehindCurtain = 3;

    /// <summary>Reads for example "4 boxes + 2 tunnels of 4", or the name of a theme, or "castle + 5 boxes".</summary>
    public static Blockers Parse(string text)
    {
        var blockers = new Blockers(Theme: Themes.Of(text));
        foreach (string part in text.Split(" + "))
        {
            if (Plans.Of(part) is { Length: > 0 } family)
                blockers = blockers with { Family = family };
            int[] numbers = part.Split(' ').Where(word => char.IsAsciiDigit(word[0])).Select(word => int.Parse(word, CultureInfo.InvariantCulture)).ToArray();
            string? kind = Kinds.FirstOrDefault(kind => part.Contains(kind, StringComparison.Ordinal));
            if (kind is null)
                continue;
            blockers = kind switch
            {
                "box" => blockers with { Boxes = numbers[0] },
                "tunnel" => blockers with { Tunnels = numbers[0], TunnelCars = numbers[1] },
                "crossroad" => blockers with { Crossroads = numbers[0], CrossroadCars = numbers[1] },
                "elevator" => blockers with { ElevatorLayers = numbers[0] },
                _ => blockers with { Curtains = numbers[0], CurtainLength = numbers[1] },
            };
        }

        return blockers;
    }

    private static readonly string[] Kinds = ["box", "tunnel", "crossroad", "elevator", "curtain"];
}
