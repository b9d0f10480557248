using System.Numerics;

namespace LevelMaker.Play;

/// <summary>What many games of one player on one board have in common.</summary>
/// <param name="Losses">Share of games lost.</param>
/// <param name="Late">Share of the losses that come in the board's last third. <see cref="Endings"/> tells it exactly.</param>
/// <param name="Forced">Share of taps with nothing to choose.</param>
public readonly record struct Measure(double Losses, double Late, double Forced)
{
    /// <summary>So long before its end a game is mostly lost.</summary>
    private const int FatalTaps = 2;

    /// <param name="hasMagnet">Whether the player has a Magnet for when the next tap would lose.</param>
    public static Measure Of(Rules rules, Player player, int runs, ulong seed, bool hasMagnet = false)
    {
        var (lost, late, taps, forced) = (0, 0, 0, 0);
        var groups = new List<int>(); // the colours in the holder, from the left
        for (int run = 0; run < runs; run++)
        {
            var dice = new Dice(seed + (ulong)run * 0x632BE59BD9B4E019);
            var state = rules.Start;
            bool canPull = hasMagnet;
            groups.Clear();
            while (!state.IsLost && !state.IsWon)
            {
                ulong free = rules.Free(state);
                if (free == 0)
                    break;
                taps++;
                if ((free & (free - 1)) == 0)
                    forced++;
                ulong cell = Players.Choose(player, rules, state, free, ref dice);
                int colour = state.ColourAt(cell);
                if (canPull && state.Held == Rules.Places - 1 && state.HeldOf(colour) < 2)
                {
                    canPull = false;
                    if (Pull(rules, ref state, groups[^1]))
                    {
                        groups.RemoveAt(groups.Count - 1);
                        continue;
                    }
                }

                rules.Tap(ref state, cell);
                if (state.HeldOf(colour) == 0)
                    groups.Remove(colour);
                else if (state.HeldOf(colour) == 1)
                    groups.Add(colour);
            }

            if (state.IsWon)
                continue;
            lost++;
            if (3 * (state.Left + FatalTaps) <= rules.Start.Left)
                late++;
        }

        return new((double)lost / runs, lost == 0 ? 1 : (double)late / lost, (double)forced / taps);
    }

    /// <summary>The Magnet completes a colour with cars from anywhere. Here it finds only those that stand on the board and in no box.</summary>
    private static bool Pull(Rules rules, ref BoardState state, int colour)
    {
        ulong cars = state.Colours[colour] & state.Cars;
        int missing = 3 - state.HeldOf(colour);
        if (BitOperations.PopCount(cars) < missing)
            return false;
        for (; missing > 0; missing--, cars &= cars - 1)
            rules.Tap(ref state, cars & (0 - cars));
        return true;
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
