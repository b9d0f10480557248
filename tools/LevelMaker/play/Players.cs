using System.Numerics;

namespace LevelMaker.Play;

public enum Player
{
    /// <summary>Thinks one tap ahead, overlooks a quarter of the free cars, and taps every fifth car without a thought.</summary>
    Average,

    /// <summary>Thinks six taps ahead and knows what can be seen.</summary>
    Good,

    /// <summary>The good one, had he seen the hidden cars too: what he wins more often, the good one loses by bad luck.</summary>
    Knowing,
}

/// <summary>Chooses taps as people would.</summary>
public static class Players
{
    private const int TapsAhead = 6;
    private const int WaysAhead = 16;

    public static ulong Choose(Player player, Rules rules, in BoardState state, ulong free, ref Dice dice) =>
        player != Player.Average ? Foresight.On(rules, WaysAhead).Choose(state, TapsAhead, player == Player.Knowing, ref dice)
        : dice.Below(5) == 0 ? Careless(state, free, ref dice) : OneAhead(rules, state, free, ref dice);

    /// <summary>Any free car, more often one whose colour already stands in the holder.</summary>
    private static ulong Careless(in BoardState state, ulong free, ref Dice dice)
    {
        ulong known = 0UL;
        for (int colour = 0; colour < 10; colour++)
            if (state.HeldOf(colour) > 0)
                known |= state.Colours[colour] & free;
        return Any(known != 0 && dice.Share() < 0.7 ? known : free, ref dice);
    }

    private static ulong OneAhead(Rules rules, in BoardState state, ulong free, ref Dice dice)
    {
        ulong seen = 0UL;
        for (ulong rest = free; rest != 0; rest &= rest - 1)
            if (dice.Below(4) > 0)
                seen |= rest & (0 - rest);
        if (seen == 0)
            seen = Any(free, ref dice);

        var (best, choice) = (double.MinValue, 0UL);
        for (; seen != 0; seen &= seen - 1)
        {
            ulong cell = seen & (0 - seen);
            var next = state;
            rules.Tap(ref next, cell);
            double value = Value(rules, next, rules.Known(state, cell)) + 0.4 * dice.Gumbel();
            if (value > best)
                (best, choice) = (value, cell);
        }

        return choice;
    }

    /// <summary>How good the board looks after a tap. Cars that only the tap revealed don't count: nobody knew them.</summary>
    public static double Value(Rules rules, in BoardState state, ulong known) =>
        state.IsLost ? -1000 : Value(rules, state, rules.Free(state) & known, known);

    public static double Value(Rules rules, in BoardState state, ulong free, ulong known)
    {
        ulong near = free | (rules.Around(free) & state.Cars & known);
        var (value, colours, canFinish) = (0.12 * BitOperations.PopCount(free), 0, false);
        for (int colour = 0; colour < 10; colour++)
        {
            int held = state.HeldOf(colour);
            int ready = BitOperations.PopCount(free & state.Colours[colour]);
            if (held == 0)
            {
                if (ready >= 3)
                    value += 0.5;
                continue;
            }

            colours++;
            if (ready >= 3 - held)
            {
                value -= 0.3 * held;
                canFinish = true;
            }
            else if (BitOperations.PopCount(near & state.Colours[colour]) >= 3 - held)
                value -= 0.7 * held + 0.3;
            else
                value -= 1.1 * held + 0.8;
        }

        if (colours > 3)
            value -= 0.8 * (colours - 3);
        return value - (Rules.Places - state.Held) switch
        {
            3 => canFinish ? 0 : 2,
            2 => canFinish ? 0.8 : 6,
            1 => canFinish ? 2 : 30,
            _ => 0,
        };
    }

    public static ulong Any(ulong cells, ref Dice dice)
    {
        for (int skip = dice.Below(BitOperations.PopCount(cells)); skip > 0; skip--)
            cells &= cells - 1;
        return cells & (0 - cells);
    }
}
