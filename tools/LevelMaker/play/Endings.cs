namespace LevelMaker.Play;

/// <summary>How losses come about: whether people feel them coming, or have long lost without knowing it.</summary>
/// <param name="Losses">How many were looked at.</param>
/// <param name="Late">So many had their fatal tap, after which nobody could have won any more, when at most a third of the cars was left.</param>
/// <param name="Felt">In so many at most four taps followed on the fatal one.</param>
public readonly record struct Endings(int Losses, int Late, int Felt)
{
    private const int Soon = 4;

    /// <param name="games">So many games are played at most.</param>
    /// <param name="losses">So many losses are enough.</param>
    public static Endings Of(Rules rules, Player player, int games, int losses, ulong seed)
    {
        var (solver, path) = (new Solver(rules), new List<BoardState>());
        var (count, late, felt) = (0, 0, 0);
        for (int game = 0; game < games && count < losses; game++)
        {
            var dice = new Dice(seed + (ulong)game * 0x632BE59BD9B4E019);
            path.Clear();
            var state = rules.Start;
            while (!state.IsLost && !state.IsWon && rules.Free(state) is var free and not 0)
            {
                path.Add(state);
                rules.Tap(ref state, Players.Choose(player, rules, state, free, ref dice));
            }

            if (state.IsWon)
                continue;
            int fatal = LastChance(solver, path);
            count++;
            late += 3 * path[fatal].Left <= rules.Start.Left ? 1 : 0;
            felt += path.Count - 1 - fatal <= Soon ? 1 : 0;
        }

        return new(count, late, felt);
    }

    public static Endings operator +(Endings one, Endings other) => new(one.Losses + other.Losses, one.Late + other.Late, one.Felt + other.Felt);

    /// <summary>The last moment at which the game could still be won.</summary>
    private static int LastChance(Solver solver, List<BoardState> path)
    {
        var (open, lost) = (0, path.Count);
        while (lost - open > 1)
        {
            int middle = (open + lost) / 2;
            if (solver.Solve(path[middle]) is null)
                lost = middle;
            else
                open = middle;
        }

        return open;
    }
}
