using System.Numerics;
using LevelFormat;
using LevelMaker.Play;

namespace LevelMaker.Make;

/// <summary>Brings a board to its goal: in other colours if that is enough, with more hedges or another pattern, or else as another board.</summary>
internal static class BoardMaker
{
    private const int Recolourings = 5;
    private const int Hedgings = 15;
    private const int Patterns = 6;
    private const int Boards = 14;

    /// <summary>Designs that a plan and a pattern may take until they go together.</summary>
    private const int Designs = 200;

    /// <summary>The share of taps with nothing to choose: they only annoy.</summary>
    private const double MostForced = 0.2;

    /// <summary>How many colours such a board mostly needs.</summary>
    public static int Colours(double lost) => lost switch { < 0.01 => 4, < 0.08 => 5, < 0.18 => 6, < 0.32 => 7, < 0.5 => 8, _ => 9 };

    /// <param name="board">What is there, or null for a new board.</param>
    /// <param name="turn">Boards in a row have turns in a row and don't look alike.</param>
    /// <returns>The nearest board, if none is near enough.</returns>
    public static Board Fit(Board? board, string seed, Goal goal, int cars, Blockers blockers, int turn, ulong chance)
    {
        if (board is not null && goal.IsMetBy(board))
            return board;
        if (board is not null && !goal.IsOriginal(board))
            board = null; // other colours don't help
        var (nearest, least, attempt) = (board, board is null ? double.MaxValue : Fault(board), 0);
        foreach (var start in Starts(board, goal, cars, blockers, turn, chance))
        {
            double freedom = Math.Min(goal.IsPicture ? 0.5 : 1, attempt++ / (Recolourings - 1.0));
            if (start is null)
                continue;
            var found = Recolouring.Of(start, goal, freedom, chance + (ulong)attempt);
            found.Seed = seed;
            if (goal.IsMetBy(found))
                return found;
            if (Fault(found) is var fault && fault < least)
                (nearest, least) = (found, fault);
        }

        Console.WriteLine($"{seed} is off by {least:0.00}");
        return nearest!;

        double Fault(Board board) => goal.Fault(new(board)) + 0.5 * Math.Max(0, goal.Lines - Look.Lines(board));
    }

    /// <summary>What to begin with, the dearest first.</summary>
    private static IEnumerable<Board?> Starts(Board? board, Goal goal, int cars, Blockers blockers, int turn, ulong chance)
    {
        var dice = new Dice(chance);
        if (board is not null)
        {
            for (int i = 0; i < Recolourings; i++)
                yield return board;
            for (int i = 0; i < Hedgings && goal.Kind != Goal.Kinds.Summit; i++)
                yield return Hedging.Of(board, ref dice);
            if (goal.IsPicture)
                yield break;
            for (int i = 0; i < Patterns; i++)
                yield return Design(goal, cars, blockers with { Theme = [board] }, new(turn, i / 4), ref dice);
        }

        for (int i = 0; i < Boards; i++)
            yield return Design(goal, cars, blockers, new(turn, i / 4), ref dice);
    }

    private static Board? Design(Goal goal, int cars, Blockers blockers, Deck deck, ref Dice dice)
    {
        for (int attempt = 0; attempt < Designs; attempt++)
        {
            if (LayoutMaker.Make(deck, cars, blockers, new(dice.Next())) is not { } layout)
                continue;
            var unpainted = layout.Paint(new int[layout.Spots.Count]);
            var blank = new Rules(unpainted);
            if (goal.IsOriginal(unpainted) && BitOperations.PopCount(blank.Free(blank.Start)) >= 4 && Measure.AlwaysEmpties(blank, 6, dice.Next())
                && Painter.Paint(layout, Palette(Colours(goal.Lost), ref dice), ref dice) is { } painted
                && layout.Paint(painted) is var board && Measure.Of(new(board), Player.Average, 20, 1).Forced < MostForced)
                return board;
        }

        return null;
    }

    /// <summary>The seven colours that differ most come first; a full palette is for boards that need it.</summary>
    private static int[] Palette(int colours, ref Dice dice)
    {
        var palette = Enumerable.Range(0, colours > 6 ? 10 : 7).ToList();
        dice.Shuffle(palette);
        return [.. palette.Take(colours)];
    }
}
