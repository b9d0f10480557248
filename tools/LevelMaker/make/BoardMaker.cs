using System.Numerics;
using LevelFormat;
using LevelMaker.Play;

namespace LevelMaker.Make;

/// <summary>Makes one board: weaves designs until one comes near the goal, then moves colours about, but never so many that its lines get lost.</summary>
internal static class BoardMaker
{
    private const int QuickRuns = 60;
    private const int TuningRuns = 120;
    private const int FirstRuns = 300;
    private const int FinalRuns = 1600;
    private const int Paintings = 5;
    private const int Swaps = 40;

    /// <summary>Designs further from the goal seldom get there without losing their lines.</summary>
    private const double WorthTuning = 0.12;

    /// <summary>After so many designs the goal is plainly hard to meet, and half as much more distance is allowed.</summary>
    private const int Patience = 250;
    private const int MostAttempts = 8000;

    /// <param name="turn">Boards in a row have turns in a row and don't look alike.</param>
    /// <param name="choice">How many good boards to make before the most beautiful one is taken.</param>
    public static Board Make(string seed, int turn, Goal goal, int choice, ulong chance, out Losses losses)
    {
        var found = new List<(Board Board, Losses Losses)>();
        for (int attempt = 0; attempt < MostAttempts && found.Count < choice; attempt++)
        {
            if (attempt > Patience / 2 && found.Count > 0)
                break;
            int impatience = attempt / Patience;
            var dice = new Dice(chance + (ulong)attempt * 0xD1342543DE82EF95);
            if (Try(goal, new(turn, impatience), 1 + 0.5 * impatience, ref dice) is { } good)
                found.Add(good);
        }

        if (found.Count == 0)
            throw new InvalidOperationException($"No board {seed} was found with {goal}.");
        (var board, losses) = found.MaxBy(entry => Look.Beauty(entry.Board));
        board.Seed = seed;
        board.Note = losses.ToString();
        return board;
    }

    private static (Board, Losses)? Try(Goal goal, Deck deck, double slack, ref Dice dice)
    {
        if (LayoutMaker.Make(deck, goal.Cars, goal.Blockers, new(dice.Next())) is not { } layout)
            return null;
        var blank = new Rules(layout.Paint(new int[layout.Spots.Count]));
        if (BitOperations.PopCount(blank.Free(blank.Start)) < 4 || !Measure.AlwaysEmpties(blank, 6, dice.Next()))
            return null;
        if (goal.Losses.IsSummit)
            return Summit.Make(layout, goal, ref dice) is { } summit ? (summit, Losses.Of(new(summit), FinalRuns, dice.Next())) : null;

        var (colours, nearest) = (Array.Empty<int>(), double.MaxValue);
        for (int i = 0; i < Paintings; i++)
        {
            if (Painter.Paint(layout, Palette(goal.Colours, ref dice), ref dice) is not { } painted || layout.Lines(painted) < goal.Lines)
                continue;
            double distance = Distance(layout, painted, goal, QuickRuns, dice.Next());
            if (distance < nearest)
                (colours, nearest) = (painted, distance);
        }

        if (nearest > WorthTuning || IsLuck(layout.Paint(colours), goal, dice.Next()) || !Tune(layout, colours, goal, goal.Allowance * slack, ref dice))
            return null;
        var board = layout.Paint(colours);
        return Judge(board, goal, slack, dice.Next()) is { } losses ? (board, losses) : null;
    }

    /// <summary>Whether even careful players often lose: then the board is not hard but unfair.</summary>
    private static bool IsLuck(Board board, Goal goal, ulong chance) =>
        goal.Losses.Careful > 0.02 && Measure.Of(new(board), Player.Careful, 30, chance).Losses > 1.5 * goal.Losses.Careful;

    /// <summary>Swaps colours between spots of equal size as long as that brings the losses nearer to the goal and the lines stay visible.</summary>
    private static bool Tune(Layout layout, int[] colours, Goal goal, double enough, ref Dice dice)
    {
        ulong chance = dice.Next();
        double distance = Distance(layout, colours, goal, TuningRuns, chance);
        for (int trial = 0; trial < Swaps && distance > enough / 2; trial++)
        {
            var (a, b) = (dice.Below(colours.Length), dice.Below(colours.Length));
            if (colours[a] == colours[b] || layout.Spots[a].Cars != layout.Spots[b].Cars || layout.Spots[a].Cars == 0)
                continue;
            (colours[a], colours[b]) = (colours[b], colours[a]);
            double changed = layout.Lines(colours) < goal.Lines ? double.MaxValue : Distance(layout, colours, goal, TuningRuns, chance);
            if (changed < distance)
                distance = changed;
            else
                (colours[a], colours[b]) = (colours[b], colours[a]);
        }

        return distance <= enough;
    }

    private static double Distance(Layout layout, int[] colours, Goal goal, int runs, ulong chance)
    {
        var rules = new Rules(layout.Paint(colours));
        double decent = Measure.Of(rules, Player.Decent, runs, chance).Losses;
        // Careless players lose nearly all hard boards; there is nothing to tune.
        return goal.Distance(goal.Losses.Careless > 0.9 ? goal.Losses.Careless : Measure.Of(rules, Player.Careless, runs, chance).Losses, decent);
    }

    /// <summary>Measures afresh, and then once more: the best of many trials has also been the luckiest.</summary>
    private static Losses? Judge(Board board, Goal goal, double slack, ulong chance)
    {
        var rules = new Rules(board);
        var decent = Measure.Of(rules, Player.Decent, FirstRuns, chance);
        if (decent.Forced > 0.2 || (decent.Losses > 0.1 && decent.Early > 0.35 * slack))
            return null;
        if (!goal.Accepts(new(Measure.Of(rules, Player.Careless, FirstRuns, chance).Losses, decent.Losses, 0), slack))
            return null;
        var losses = Losses.Of(rules, FinalRuns, ~chance);
        return goal.Accepts(losses, slack) && new Solver(rules).Solve() is not null ? losses : null;
    }

    /// <summary>The seven colours that differ most come first; a full palette is for boards that need it.</summary>
    public static int[] Palette(int colours, ref Dice dice)
    {
        var palette = Enumerable.Range(0, colours > 6 ? 10 : 7).ToList();
        dice.Shuffle(palette);
        return [.. palette.Take(colours)];
    }
}
