namespace LevelMaker.Play;

/// <summary>Finds taps that win a board. Knows every hidden car.</summary>
public sealed class Solver(Rules rules)
{
    private const int LargestSearch = 30_000;

    private readonly HashSet<(ulong, ulong, ulong)> _dead = [];
    private readonly List<ulong> _taps = [];

    /// <returns>The cells to tap in turn, or null when no way was found.</returns>
    public List<ulong>? Solve() => Solve(rules.Start);

    public List<ulong>? Solve(in BoardState state)
    {
        // Ever more ways at once: most boards are won at the first attempt.
        foreach (int width in new[] { 8, 64, 512 })
            if (Foresight.On(rules, width).Win(state) is { } taps)
                return taps;
        _dead.Clear();
        _taps.Clear();
        return Search(state) ? _taps : null;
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
