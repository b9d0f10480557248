using LevelMaker.Play;

namespace LevelMaker.Make;

/// <summary>Gives each line of a pattern its colour, and every colour a multiple of three cars.</summary>
internal static class Painter
{
    private const int Attempts = 60;

    /// <summary>Colours that look much alike beside each other, above all on blocked cars: pairs of places in the palette.</summary>
    private static readonly HashSet<(int, int)> Alike = [(0, 5), (0, 9), (1, 7), (1, 8), (2, 5), (3, 8), (4, 7), (4, 9), (7, 9)];

    /// <returns>The colours of all spots, or null when the counts can't be put right.</returns>
    public static int[]? Paint(Layout layout, int[] palette, ref Dice dice)
    {
        int[] lines = [.. layout.Spots.Where(spot => !spot.Hidden && spot.Cars > 0).Select(spot => spot.Line).Distinct().Order()];
        int hidden = layout.Spots.Count(spot => spot.Hidden && spot.Cars > 0);
        var (colours, fewest) = (new int[layout.Spots.Count], int.MaxValue);
        for (int attempt = 0; attempt < Attempts && fewest > 0; attempt++)
        {
            int[] painted = Lines(layout, lines, palette, ref dice);
            int missing = Math.Max(0, Missing(Counts(layout, painted), palette) - hidden);
            if (missing < fewest)
                (colours, fewest) = (painted, missing);
        }

        return Repair(layout, palette, colours, hidden, ref dice) && Hide(layout, palette, colours, ref dice) ? colours : null;
    }

    private static int[] Lines(Layout layout, int[] lines, int[] palette, ref Dice dice)
    {
        int[] byLine = new int[64];
        for (int i = 0; i < lines.Length; i++)
            for (int attempt = 0; attempt < 6; attempt++)
            {
                int colour = byLine[lines[i]] = palette[dice.Below(palette.Length)];
                int before = i == 0 ? -1 : byLine[lines[i - 1]];
                if (colour != before && !Alike.Contains((Math.Min(colour, before), Math.Max(colour, before))))
                    break;
            }

        return [.. layout.Spots.Select(spot => spot.Hidden ? -1 : byLine[spot.Line])];
    }

    private static int[] Counts(Layout layout, int[] colours)
    {
        int[] counts = new int[10];
        for (int i = 0; i < colours.Length; i++)
            if (colours[i] >= 0)
                counts[colours[i]] += layout.Spots[i].Cars;
        return counts;
    }

    /// <summary>How many more cars it takes until every colour leaves in threes and none of the palette is left out.</summary>
    private static int Missing(int[] counts, int[] palette)
    {
        int missing = 0;
        foreach (int colour in palette)
            missing += Missing(counts[colour]);
        return missing;
    }

    private static int Missing(int cars) => cars == 0 ? 3 : (3 - cars % 3) % 3;

    /// <summary>Changes as few cars as it can, where the lines suffer least, until hidden cars can make up for the rest.</summary>
    private static bool Repair(Layout layout, int[] palette, int[] colours, int hidden, ref Dice dice)
    {
        int[] counts = Counts(layout, colours);
        for (int step = 0; step < 12; step++)
        {
            int missing = Missing(counts, palette);
            if (missing <= hidden)
                return true;
            var changes = Changes(layout, palette, colours, counts);
            int fewest = changes.Min(change => change.Missing);
            var (best, chosen) = (double.MinValue, changes[0]);
            foreach (var change in changes)
            {
                if (change.Missing > fewest)
                    continue;
                int old = colours[change.Spot];
                colours[change.Spot] = change.Colour;
                double lines = layout.Lines(colours) + dice.Share() * 0.03;
                colours[change.Spot] = old;
                if (lines > best)
                    (best, chosen) = (lines, change);
            }

            counts[colours[chosen.Spot]] -= layout.Spots[chosen.Spot].Cars;
            counts[chosen.Colour] += layout.Spots[chosen.Spot].Cars;
            colours[chosen.Spot] = chosen.Colour;
        }

        return false;
    }

    /// <summary>Every other colour for every car in sight, and how many cars would be missing then.</summary>
    private static List<(int Spot, int Colour, int Missing)> Changes(Layout layout, int[] palette, int[] colours, int[] counts)
    {
        var changes = new List<(int, int, int)>();
        for (int i = 0; i < colours.Length; i++)
        {
            var (old, cars) = (colours[i], layout.Spots[i].Cars);
            if (old < 0 || cars == 0)
                continue;
            foreach (int colour in palette)
            {
                if (colour == old)
                    continue;
                counts[old] -= cars;
                counts[colour] += cars;
                changes.Add((i, colour, Missing(counts, palette)));
                counts[old] += cars;
                counts[colour] -= cars;
            }
        }

        return changes;
    }

    /// <summary>Hidden cars bring what is missing, and triples besides.</summary>
    private static bool Hide(Layout layout, int[] palette, int[] colours, ref Dice dice)
    {
        int[] counts = Counts(layout, colours);
        var rest = new List<int>();
        foreach (int colour in palette)
            rest.AddRange(Enumerable.Repeat(colour, Missing(counts[colour])));
        int hidden = layout.Spots.Count(spot => spot.Hidden && spot.Cars > 0);
        while (rest.Count < hidden)
            rest.AddRange(Enumerable.Repeat(palette[dice.Below(palette.Length)], 3));
        dice.Shuffle(rest);
        for (int i = 0, next = 0; i < colours.Length; i++)
            if (layout.Spots[i].Hidden)
                colours[i] = layout.Spots[i].Cars == 0 ? 0 : rest[Math.Min(next++, rest.Count - 1)];
        return rest.Count == hidden;
    }
}
