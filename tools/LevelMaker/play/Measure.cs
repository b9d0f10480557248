using System.Numerics;

namespace LevelMaker.Play;

/// <summary>What many games of one player on one board have in common.</summary>
/// <param name="Losses">Share of games lost.</param>
/// <param name="Early">Share of the losses that come in the board's first third.</param>
/// <param name="Forced">Share of taps with nothing to choose.</param>
public readonly record struct Measure(double Losses, double Early, double Forced)
{
    public static Measure Of(Rules rules, Player player, int runs, ulong seed)
    {
        var (lost, early, taps, forced) = (0, 0, 0, 0);
        for (int run = 0; run < runs; run++)
        {
            var dice = new Dice(seed + (ulong)run * 0x632BE59BD9B4E019);
            var state = rules.Start;
            while (!state.IsLost && !state.IsWon)
            {
                ulong free = rules.Free(state);
                if (free == 0)
                    break;
                taps++;
                if ((free & (free - 1)) == 0)
                    forced++;
                rules.Tap(ref state, Players.Choose(player, rules, state, free, ref dice));
            }

            if (state.IsWon)
                continue;
            lost++;
            if (3 * state.Left > 2 * rules.Start.Left)
                early++;
        }

        return new((double)lost / runs, lost == 0 ? 0 : (double)early / lost, (double)forced / taps);
    }

    /// <summary>Whether the board can always be emptied, wherever the cars go: random taps with an endless holder.</summary>
    public static bool AlwaysEmpties(Rules rules, int runs, ulong seed)
    {
        for (int run = 0; run < runs; run++)
        {
            var dice = new Dice(seed + (ulong)run);
            var state = rules.Start;
            while (state.Left > 0)
            {
                ulong free = rules.Free(state);
                if (free == 0)
                    return false;
                for (int skip = dice.Below(BitOperations.PopCount(free)); skip > 0; skip--)
                    free &= free - 1;
                rules.Tap(ref state, free & (0 - free));
            }
        }

        return true;
    }
}
