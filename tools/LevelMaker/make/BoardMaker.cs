using System.Globalization;
using System.Numerics;
using LevelFormat;
using LevelMaker.Play;

namespace LevelMaker.Make;

/// <param name="Loss">How often the decent player is to lose.</param>
/// <param name="Careless">How often the careless player may lose.</param>
internal readonly record struct Goal(double Loss, double Careless, int Colours, int Cars, Blockers Blockers)
{
    /// <summary>Where hardly anybody is to lose, it does no harm if nobody does.</summary>
    public bool IsCalm => Loss <= 0.06;

    public double Distance(double loss) => IsCalm ? Math.Max(0, loss - Loss) : Math.Abs(loss - Loss);
}

/// <summary>Makes one board: draws and paints until a design comes near the goal, then moves colours about until it is there.</summary>
internal static class BoardMaker
{
    private const int QuickRuns = 120;
    private const int FinalRuns = 400;
    private const int MostSwaps = 8;
    private const int Paintings = 6;

    /// <summary>After so many designs the goal is plainly hard to meet, and half as much more distance is allowed.</summary>
    private const int Patience = 150;
    private const int MostAttempts = 5000;

    public static Board Make(string seed, Goal goal, ulong chance)
    {
        for (int attempt = 0; attempt < MostAttempts; attempt++)
        {
            var dice = new Dice(chance + (ulong)attempt * 0xD1342543DE82EF95);
            if (Try(goal, 1 + 0.5 * (attempt / Patience), ref dice) is not { } board)
                continue;
            board.Seed = seed;
            return board;
        }

        throw new InvalidOperationException($"No board {seed} was found with {goal}.");
    }

    private static Board? Try(Goal goal, double slack, ref Dice dice)
    {
        if (LayoutMaker.Make(goal.Cars, goal.Blockers, new(dice.Next())) is not { } layout)
            return null;
        var blank = new Rules(layout.Paint(new int[layout.Spots.Count]));
        if (BitOperations.PopCount(blank.Free(blank.Start)) < 4 || !Measure.AlwaysEmpties(blank, 6, dice.Next()))
            return null;

        var (colours, nearest) = (Array.Empty<int>(), double.MaxValue);
        for (int i = 0; i < Paintings; i++)
        {
            int[] painted = Painter.Paint(layout, Palette(goal.Colours, ref dice), goal.IsCalm, ref dice);
            double distance = Distance(layout, painted, goal, QuickRuns / 2, dice.Next());
            if (distance < nearest)
                (colours, nearest) = (painted, distance);
        }

        if (nearest > 0.15 || !Tune(layout, colours, goal, ref dice))
            return null;
        var board = layout.Paint(colours);
        return Judge(board, goal, slack, dice.Next()) ? board : null;
    }

    /// <summary>Swaps colours between spots of equal size as long as that brings the losses nearer to the goal.</summary>
    private static bool Tune(Layout layout, int[] colours, Goal goal, ref Dice dice)
    {
        ulong chance = dice.Next();
        double distance = Distance(layout, colours, goal, QuickRuns, chance);
        for (var (trial, swaps) = (0, 0); trial < 20 && swaps < MostSwaps && distance > 0.015; trial++)
        {
            var (a, b) = (dice.Below(colours.Length), dice.Below(colours.Length));
            if (colours[a] == colours[b] || layout.Spots[a].Cars != layout.Spots[b].Cars)
                continue;
            (colours[a], colours[b]) = (colours[b], colours[a]);
            double changed = Distance(layout, colours, goal, QuickRuns, chance);
            if (changed < distance)
            {
                distance = changed;
                swaps++;
            }
            else
                (colours[a], colours[b]) = (colours[b], colours[a]);
        }

        return distance <= 0.03;
    }

    private static double Distance(Layout layout, int[] colours, Goal goal, int runs, ulong chance) =>
        goal.Distance(Measure.Of(new(layout.Paint(colours)), Player.Decent, runs, chance).Losses);

    /// <summary>Measures afresh, for the best of many trials has also been the luckiest.</summary>
    public static bool Judge(Board board, Goal goal, double slack, ulong chance)
    {
        var rules = new Rules(board);
        var decent = Measure.Of(rules, Player.Decent, FinalRuns, chance);
        if (goal.Distance(decent.Losses) > slack * (goal.IsCalm ? 0.01 : 0.04))
            return false;
        if (decent.Forced > 0.2 || (decent.Losses > 0.1 && decent.Early > 0.35 * slack))
            return false;
        if (goal.Careless < 0.6 && Measure.Of(rules, Player.Careless, QuickRuns, chance).Losses > goal.Careless * slack + 0.05)
            return false;
        double careful = Measure.Of(rules, Player.Careful, QuickRuns, chance).Losses;
        if (careful > Math.Max(0.03, goal.Loss / 3) * slack)
            return false;
        board.Note = string.Create(CultureInfo.InvariantCulture, $"decent players lose {decent.Losses * 100:0} %, careful ones {careful * 100:0} %");
        return new Solver(rules).Solve() is not null;
    }

    /// <summary>The seven colours that differ most come first; a full palette is for boards that need it.</summary>
    public static int[] Palette(int colours, ref Dice dice)
    {
        var palette = Enumerable.Range(0, colours > 6 ? 10 : 7).ToList();
        dice.Shuffle(palette);
        return [.. palette.Take(colours)];
    }
}
