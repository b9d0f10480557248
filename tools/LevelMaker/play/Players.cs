using System.Numerics;

namespace LevelMaker.Play;

public enum Player
{
    /// <summary>Taps any free car, more often one whose colour already stands in the holder.</summary>
    Careless,

    /// <summary>Thinks one tap ahead and overlooks a quarter of the free cars.</summary>
    Decent,

    /// <summary>Thinks two taps ahead and sees everything.</summary>
    Careful,

    /// <summary>Thinks four taps ahead and knows even the hidden cars, so that he never loses by bad luck.</summary>
    Planner,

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
    public static ulong Choose(Player player, Rules rules, in BoardState state, ulong free, ref Dice dice) => player switch
    {
        Player.Careless => Careless(state, free, ref dice),
        Player.Decent => Decent(rules, state, free, ref dice),
        Player.Careful => Careful(rules, state, free, ref dice),
        Player.Planner => Planner(rules, state, free, ref dice),
        Player.Average => dice.Below(5) == 0 ? Careless(state, free, ref dice) : Decent(rules, state, free, ref dice),
        _ => Foresight.On(rules, 16).Choose(state, 6, player == Player.Knowing, ref dice),
    };

    private static ulong Careless(in BoardState state, ulong free, ref Dice dice)
    {
        ulong known = 0UL;
        for (int colour = 0; colour < 10; colour++)
            if (state.HeldOf(colour) > 0)
                known |= state.Colours[colour] & free;
        return Any(known != 0 && dice.Share() < 0.7 ? known : free, ref dice);
    }

    private static ulong Decent(Rules rules, in BoardState state, ulong free, ref Dice dice)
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

    private static ulong Careful(Rules rules, in BoardState state, ulong free, ref Dice dice)
    {
        var (best, choice) = (double.MinValue, 0UL);
        for (; free != 0; free &= free - 1)
        {
            ulong cell = free & (0 - free);
            var next = state;
            rules.Tap(ref next, cell);
            ulong known = rules.Known(state, cell);
            double now = Value(rules, next, known);
            double value = 0.35 * now + 0.65 * BestNext(rules, next, known, now) + 0.2 * dice.Gumbel();
            if (value > best)
                (best, choice) = (value, cell);
        }

        return choice;
    }

    private static ulong Planner(Rules rules, in BoardState state, ulong free, ref Dice dice)
    {
        var (best, choice) = (double.MinValue, 0UL);
        for (; free != 0; free &= free - 1)
        {
            ulong cell = free & (0 - free);
            var next = state;
            rules.Tap(ref next, cell);
            double value = 0.2 * Value(rules, next, ulong.MaxValue) + 0.8 * Ahead(rules, next, 3) + 0.1 * dice.Gumbel();
            if (value > best)
                (best, choice) = (value, cell);
        }

        return choice;
    }

    /// <summary>The best that so many more taps can lead to.</summary>
    private static double Ahead(Rules rules, in BoardState state, int taps)
    {
        ulong free = state.IsLost || taps == 0 ? 0 : rules.Free(state);
        if (free == 0)
            return Value(rules, state, ulong.MaxValue);
        double best = double.MinValue;
        for (; free != 0; free &= free - 1)
        {
            var next = state;
            rules.Tap(ref next, free & (0 - free));
            best = Math.Max(best, Ahead(rules, next, taps - 1));
        }

        return best;
    }

    /// <param name="known">The cars that the player sees before the first of both taps.</param>
    private static double BestNext(Rules rules, in BoardState state, ulong known, double otherwise)
    {
        if (state.IsLost)
            return otherwise;
        double best = double.MinValue;
        for (ulong free = rules.Free(state) & known; free != 0; free &= free - 1)
        {
            ulong cell = free & (0 - free);
            var next = state;
            rules.Tap(ref next, cell);
            best = Math.Max(best, Value(rules, next, known & rules.Known(state, cell)));
        }

        return best == double.MinValue ? otherwise : best;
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
