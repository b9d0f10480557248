using LevelMaker.Play;

namespace LevelMaker.Make;

/// <summary>Lays colours over a layout as a pattern, every colour on a multiple of three cars.</summary>
internal static class Painter
{
    /// <summary>Spots of equal value belong together; by columns from the middle and rows from the exit.</summary>
    private static readonly Func<int, double, double>[] Patterns =
    [
        (x, y) => y,
        (x, y) => x,
        (x, y) => Math.Min(3 - x, Math.Min(y, 7 - y)),
        (x, y) => x + Math.Abs(y - 3.5),
        (x, y) => y + x,
        (x, y) => y - x,
        (x, y) => Math.Floor(y / 2) * 2 + x / 2,
    ];

    public static int[] Paint(Layout layout, int[] palette, bool calm, ref Dice dice)
    {
        // The busier a pattern, the further apart a colour's cars come free, and the harder the board.
        var pattern = Patterns[dice.Below(Patterns.Length)];
        double noise = calm ? 0 : dice.Below(3) * 1.5;
        int runs = calm ? 6 : 3;
        double[] order = new double[layout.Spots.Count];
        for (int i = 0; i < order.Length; i++)
            order[i] = pattern(layout.Spots[i].X, layout.Spots[i].Y) + noise * dice.Share() + layout.Spots[i].Y * 0.01 + layout.Spots[i].X * 0.001;
        int[] spots = Enumerable.Range(0, order.Length).OrderBy(i => order[i]).ToArray();

        int[] colours = new int[order.Length];
        var (painted, next) = (0, 0);
        foreach (int spot in spots)
        {
            colours[spot] = palette[next % palette.Length];
            painted += layout.Spots[spot].Cars;
            if (painted < runs)
                continue;
            painted -= runs;
            next++;
        }

        Repair(layout, palette, colours, ref dice);
        return colours;
    }

    /// <summary>Changes as few spots as it can, deep ones first, until every colour can be matched away.</summary>
    private static void Repair(Layout layout, int[] palette, int[] colours, ref Dice dice)
    {
        int[] counts = new int[10];
        for (int i = 0; i < colours.Length; i++)
            counts[colours[i]] += layout.Spots[i].Cars;
        for (int step = 0; step < 40; step++)
        {
            int wrong = Wrong(counts, palette);
            if (wrong == 0)
                return;
            var (best, change) = (double.MaxValue, (Spot: 0, Colour: palette[0]));
            for (int i = 0; i < colours.Length; i++)
                foreach (int colour in palette)
                {
                    if (colour == colours[i])
                        continue;
                    int cars = layout.Spots[i].Cars;
                    counts[colours[i]] -= cars;
                    counts[colour] += cars;
                    double cost = Wrong(counts, palette) - layout.Spots[i].Y * 0.02 + dice.Share() * 0.2;
                    counts[colours[i]] += cars;
                    counts[colour] -= cars;
                    if (cost < best)
                        (best, change) = (cost, (i, colour));
                }

            counts[colours[change.Spot]] -= layout.Spots[change.Spot].Cars;
            counts[change.Colour] += layout.Spots[change.Spot].Cars;
            colours[change.Spot] = change.Colour;
        }
    }

    private static int Wrong(int[] counts, int[] palette)
    {
        int wrong = 0;
        foreach (int colour in palette)
            wrong += counts[colour] <= 0 ? 2 : counts[colour] % 3 == 0 ? 0 : 1;
        return wrong;
    }
}
