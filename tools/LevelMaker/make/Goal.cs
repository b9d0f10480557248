using LevelMaker.Play;

namespace LevelMaker.Make;

/// <summary>What a board is to be like.</summary>
/// <param name="Losses">How often players are to lose it; careful ones at most so often.</param>
/// <param name="Before">What players lost on the board that they just failed: this one has to be easier.</param>
internal readonly record struct Goal(Losses Losses, int Colours, int Cars, Blockers Blockers, Losses? Before = null)
{
    /// <summary>Hard boards need more cars out of line.</summary>
    public double Lines => Losses.Decent switch { < 0.05 => 0.75, < 0.15 => 0.7, < 0.3 => 0.62, _ => 0.55 };

    /// <summary>How far off a measured board is. Careless players' luck counts less, and hardly at all once they lose most games anyway.</summary>
    public double Distance(double careless, double decent) =>
        Math.Abs(decent - Losses.Decent) + 0.3 * Math.Max(0, Math.Abs(careless - Losses.Careless) - 0.05);

    /// <summary>How far decent players' losses may be off.</summary>
    public double Allowance => 0.01 + 0.1 * Losses.Decent;

    public bool Accepts(Losses losses, double slack) =>
        Math.Abs(losses.Decent - Losses.Decent) <= slack * Allowance
        && Math.Abs(losses.Careless - Losses.Careless) <= slack * (0.03 + 0.12 * Losses.Careless)
        && losses.Careful <= slack * Math.Max(0.03, Losses.Careful)
        && (Before is not { } before || (losses.Decent <= Math.Max(0.005, 0.9 * before.Decent) && losses.Crowd <= 0.9 * before.Crowd));
}
