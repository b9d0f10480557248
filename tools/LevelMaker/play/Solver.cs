namespace LevelMaker.Play;

/// <summary>Finds taps that win a board. Knows every hidden car.</summary>
public sealed class Solver(Rules rules)
{
    private const int Attempts = 40;
    private const int LargestSearch = 300_000;

    private readonly HashSet<(ulong, ulong, ulong)> _dead = [];
    private readonly List<ulong> _taps = [];

    /// <returns>The cells to tap in turn, or null when no way was found.</returns>
    public List<ulong>? Solve()
    {
        // A careful player wins most boards at once, and each game won is a proof.
        for (int attempt = 0; attempt < Attempts; attempt++)
        {
            _taps.Clear();
            var dice = new Dice((ulong)attempt);
            var state = rules.Start;
            while (!state.IsWon && !state.IsLost && rules.Free(state) is var free and not 0)
            {
                _taps.Add(Players.Choose(Player.Careful, rules, state, free, ref dice));
                rules.Tap(ref state, _taps[^1]);
            }

            if (state.IsWon)
                return _taps;
        }

        _taps.Clear();
        return Search(rules.Start) ? _taps : null;
    }

    private bool Search(in BoardState state)
    {
        if (state.IsWon)
            return true;
        if (state.IsLost || _dead.Count > LargestSearch || !_dead.Add(KeyOf(state)))
            return false;
        var options = new List<(double Value, ulong Cell)>();
        for (ulong free = rules.Free(state); free != 0; free &= free - 1)
        {
            ulong cell = free & (0 - free);
            var next = state;
            rules.Tap(ref next, cell);
            options.Add((Players.Value(rules, next, ulong.MaxValue), cell));
        }

        foreach (var (_, cell) in options.OrderByDescending(option => option.Value))
        {
            var next = state;
            rules.Tap(ref next, cell);
            _taps.Add(cell);
            if (Search(next))
                return true;
            _taps.RemoveAt(_taps.Count - 1);
        }

        return false;
    }

    /// <summary>What was tapped decides everything else, so the cars that are left and the queues' progress say it all.</summary>
    private static (ulong, ulong, ulong) KeyOf(in BoardState state)
    {
        ulong progress = 0UL;
        for (int i = 0; i < 8; i++)
            progress = progress * 31 + (ulong)(state.Queues[i] * 8 + state.Layers[i]);
        return (state.Cars, state.Boxes, progress * 31 + (ulong)state.OpenCurtains);
    }
}
