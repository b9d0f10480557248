using LevelFormat;
using LevelMaker.Play;

namespace LevelMaker.Make;

/// <summary>Boards that even a planner loses more often than not, although they can be won: his four taps end before the way out is in sight.</summary>
internal static class Summit
{
    private const int Paintings = 20;
    private const int Swaps = 400;
    private const int Runs = 20;
    private const int FinalRuns = 200;

    /// <summary>What planners are to lose, and what is too much.</summary>
    private const double Enough = 0.55;
    private const double TooMuch = 0.85;

    public static Board? Make(Layout layout, Goal goal, ref Dice dice)
    {
        ulong chance = dice.Next();
        var (colours, best) = (Array.Empty<int>(), -1.0);
        for (int i = 0; i < Paintings; i++)
            if (Painter.Paint(layout, BoardMaker.Palette(goal.Colours, ref dice), ref dice) is { } painted && Height(layout, painted, goal, chance) is var height && height > best)
                (colours, best) = (painted, height);
        if (best < 0)
            return null;

        for (int trial = 0; trial < Swaps && best < 3 + Enough + 0.05; trial++)
        {
            var (a, b) = (dice.Below(colours.Length), dice.Below(colours.Length));
            if (colours[a] == colours[b] || layout.Spots[a].Cars != layout.Spots[b].Cars || layout.Spots[a].Cars == 0)
                continue;
            (colours[a], colours[b]) = (colours[b], colours[a]);
            double changed = Height(layout, colours, goal, chance);
            if (changed >= best && changed < 3 + TooMuch)
                best = changed;
            else
                (colours[a], colours[b]) = (colours[b], colours[a]);
        }

        var board = layout.Paint(colours);
        var rules = new Rules(board);
        return best >= 3 && Measure.Of(rules, Player.Planner, FinalRuns, ~chance).Losses is >= Enough and < TooMuch && new Solver(rules).Solve() is not null ? board : null;
    }

    /// <summary>First decent players have to fail, then careful ones, then planners: 3 and the share of games that they lose.</summary>
    private static double Height(Layout layout, int[] colours, Goal goal, ulong chance)
    {
        if (layout.Lines(colours) < goal.Lines)
            return -1;
        var rules = new Rules(layout.Paint(colours));
        double decent = Measure.Of(rules, Player.Decent, 3 * Runs, chance).Losses;
        if (decent < 0.8)
            return decent;
        double careful = Measure.Of(rules, Player.Careful, 2 * Runs, chance).Losses;
        return careful < 0.6 ? 1 + careful : 3 + Measure.Of(rules, Player.Planner, Runs, chance).Losses;
    }
}
