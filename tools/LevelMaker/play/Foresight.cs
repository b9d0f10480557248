using System.Numerics;
using System.Runtime.InteropServices;

namespace LevelMaker.Play;

/// <summary>Thinks ahead, tap by tap, along the most promising ways only.</summary>
internal sealed class Foresight
{
    [ThreadStatic]
    private static Foresight? _own;

    private readonly List<Thought> _now = [];
    private readonly List<Thought> _next = [];
    private readonly List<(int Before, ulong Cell)> _trail = [];

    /// <summary>What it is worth to see one more car, and how many make a difference: a whole layer of an elevator comes in the way, too.</summary>
    private const double News = 1.5;
    private const int MostNews = 2;

    private Rules _rules = null!;
    private int _width;

    /// <summary>Thoughts take much room, so each thread has its own and keeps it.</summary>
    /// <param name="width">How many ways are followed at once.</param>
    public static Foresight On(Rules rules, int width)
    {
        var own = _own ??= new();
        (own._rules, own._width) = (rules, width);
        return own;
    }

    /// <param name="Known">Cells whose car the player has seen.</param>
    /// <param name="Waiting">Cells whose next car he has seen, too.</param>
    /// <param name="Trail">How it came about.</param>
    private record struct Thought(BoardState State, ulong Free, ulong Known, ulong Waiting, int Trail, double Value);

    /// <returns>The tap with which the best way begins that is found so many taps ahead.</returns>
    /// <remarks>Cars that come to light on the way are unknown: they only stand there.</remarks>
    public ulong Choose(in BoardState state, int taps, bool knowsAll, ref Dice dice)
    {
        Begin(state, knowsAll ? ulong.MaxValue : state.Cars & ~state.Curtained, _rules.Waiting(state));
        var best = _now[0] with { Value = double.MinValue };
        for (int tap = 0; tap < taps && Step(ref best); tap++)
        {
        }

        foreach (var thought in _now)
            if (thought.Value + 0.1 * dice.Gumbel() is var value && value > best.Value)
                best = thought with { Value = value };
        return best.Trail < 0 ? Players.Any(_rules.Free(state), ref dice) : Taps(best.Trail)[0];
    }

    /// <returns>Taps that win from here, or null when no way was found. Knows every hidden car.</returns>
    public List<ulong>? Win(in BoardState state)
    {
        Begin(state, ulong.MaxValue, 0);
        var best = _now[0];
        while (Step(ref best))
            if (_now[0].State.IsWon)
                return Taps(_now[0].Trail);
        return state.IsWon ? [] : null;
    }

    private void Begin(in BoardState state, ulong known, ulong waiting)
    {
        _trail.Clear();
        _now.Clear();
        _now.Add(new(state, _rules.Free(state), known, waiting, -1, 0));
    }

    /// <summary>One more tap on all ways. Those that end here are compared with the best.</summary>
    private bool Step(ref Thought best)
    {
        _next.Clear();
        foreach (ref readonly var thought in CollectionsMarshal.AsSpan(_now))
        {
            ulong options = Urgent(thought.State, thought.Free & thought.Known);
            if (options == 0 && thought.Value > best.Value)
                best = thought;
            for (; options != 0; options &= options - 1)
                Follow(thought, options & (0 - options));
        }

        if (_next.Count == 0)
            return false;
        _next.Sort(static (one, other) => other.Value.CompareTo(one.Value));
        _now.Clear();
        foreach (ref readonly var thought in CollectionsMarshal.AsSpan(_next))
            if (!IsThere(thought.State))
            {
                _now.Add(thought);
                if (_now.Count == _width)
                    break;
            }

        return true;
    }

    /// <summary>A third car always comes at once.</summary>
    private static ulong Urgent(in BoardState state, ulong options)
    {
        ulong thirds = 0;
        for (ulong pairs = state.Holder & 0x2222222222; pairs != 0; pairs &= pairs - 1)
            thirds |= state.Colours[BitOperations.TrailingZeroCount(pairs) / 4];
        return (options & thirds) != 0 ? options & thirds : options;
    }

    private void Follow(in Thought before, ulong cell)
    {
        var state = before.State;
        _rules.Tap(ref state, cell);
        if (state.IsLost)
            return;
        ulong known = before.Known == ulong.MaxValue ? before.Known : before.Known & ~cell | before.Waiting & cell;
        ulong free = _rules.Free(state);
        int news = Math.Min(MostNews, BitOperations.PopCount(state.Cars & ~state.Curtained & ~known));
        double value = state.IsWon ? 1000 : Players.Value(_rules, state, free & known, known) + News * news;
        _trail.Add((before.Trail, cell));
        _next.Add(new(state, free, known, before.Waiting & ~cell, _trail.Count - 1, value));
    }

    /// <summary>Whether the same cars have left on another way.</summary>
    private bool IsThere(in BoardState state)
    {
        foreach (ref readonly var other in CollectionsMarshal.AsSpan(_now))
            if (other.State.Cars == state.Cars && other.State.Boxes == state.Boxes && other.State.Holder == state.Holder && other.State.Left == state.Left)
                return true;
        return false;
    }

    private List<ulong> Taps(int trail)
    {
        var taps = new List<ulong>();
        for (; trail >= 0; trail = _trail[trail].Before)
            taps.Add(_trail[trail].Cell);
        taps.Reverse();
        return taps;
    }
}
