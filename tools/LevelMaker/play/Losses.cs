namespace LevelMaker.Play;

/// <summary>The share of games that each simulated player loses on a board.</summary>
public readonly record struct Losses(double Careless, double Decent, double Careful)
{
    public static Losses Of(Rules rules, int runs, ulong seed) => new(
        Measure.Of(rules, Player.Careless, runs, seed).Losses, Measure.Of(rules, Player.Decent, runs, seed).Losses, Measure.Of(rules, Player.Careful, runs / 8, seed).Losses);

    /// <summary>What a mixed crowd loses: two decent players for each careless and each careful one.</summary>
    public double Crowd => (Careless + 2 * Decent + Careful) / 4;

    /// <summary>Where careful players lose most games, planners are to do so too.</summary>
    public bool IsSummit => Careful > 0.5;

    public Losses Times(double share) => new(Careless * share, Decent * share, Careful * share);

    /// <summary>What is lost of two boards in a row.</summary>
    public Losses Before(Losses next) =>
        new(1 - (1 - Careless) * (1 - next.Careless), 1 - (1 - Decent) * (1 - next.Decent), 1 - (1 - Careful) * (1 - next.Careful));

    /// <summary>What the last board may take if all boards together are to take this much.</summary>
    public Losses After(Losses others) =>
        new(After(Careless, others.Careless), After(Decent, others.Decent), After(Careful, others.Careful));

    private static double After(double all, double others) => Math.Max(0, 1 - (1 - all) / (1 - others));

    public override string ToString() => FormattableString.Invariant($"careless {Careless * 100:0}, decent {Decent * 100:0}, careful {Careful * 100:0} %");
}
