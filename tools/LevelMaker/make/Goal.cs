using LevelFormat;
using LevelMaker.Play;

namespace LevelMaker.Make;

/// <summary>What a board is to be like.</summary>
/// <param name="Lost">How often the average player is to lose it.</param>
/// <param name="Good">How often the good one is to win it, at least.</param>
/// <param name="Kind">How exactly the goal is to be met.</param>
/// <param name="IsPicture">It was drawn by hand, and must still be seen as that.</param>
/// <param name="Neighbours">Boards that it may not share its hedges with.</param>
internal readonly record struct Goal(
    double Lost, double Good, Goal.Kinds Kind = Goal.Kinds.Exactly, bool IsPicture = false, IReadOnlyList<Board>? Neighbours = null)
{
    public enum Kinds
    {
        Exactly,

        /// <summary>It may also be lost less often: a rest.</summary>
        AtMost,

        /// <summary>Some way below the board that the player just failed.</summary>
        Milder,

        /// <summary>Only the good player counts, and he is to win no more than that.</summary>
        Summit,
    }

    private const double WithMagnet = 0.85;
    private const int Games = 1000;
    private const int GoodGames = 60;
    private const ulong Chance = 1;

    /// <summary>So many of its cars stand in visible lines, at least. Hard boards need more cars out of line.</summary>
    public double Lines => Lost switch { < 0.1 => 0.8, < 0.2 => 0.76, < 0.4 => 0.7, _ => 0.66 };

    /// <summary>So much less is still seen as lines, where nothing else helps.</summary>
    public const double Tolerance = 0.13;

    /// <summary>So many of the losses are to come in the last third.</summary>
    private double Late => Kind == Kinds.Exactly && !IsPicture ? 0.67 : 0;

    /// <summary>How far from the goal so many losses are.</summary>
    public double Distance(double lost) => Kind switch
    {
        Kinds.AtMost => Math.Max(0, lost - Lost),
        Kinds.Milder => Math.Max(0, Math.Abs(lost - Lost) - 0.25 * Lost),
        _ => Math.Abs(lost - Lost),
    };

    /// <summary>How far from the goal a board is.</summary>
    public double Fault(Rules rules)
    {
        if (Kind == Kinds.Summit)
            return Summit(rules, GoodGames, Chance);
        double good = 1 - Measure.Of(rules, Player.Good, GoodGames, Chance).Losses;
        var average = Measure.Of(rules, Player.Average, Games, Chance);
        return Distance(average.Losses) + Math.Max(0, Good - good) + 0.05 * Math.Max(0, Late - average.Late);
    }

    /// <summary>The good player wins so many games on a summit, and most of the others with a Magnet.</summary>
    public double Summit(Rules rules, int games, ulong chance) =>
        Math.Max(Math.Abs(1 - Measure.Of(rules, Player.Good, games, chance).Losses - Good),
            WithMagnet - 1 + Measure.Of(rules, Player.Good, games, chance, hasMagnet: true).Losses);

    /// <summary>Whether its hedges are its own. A picture has to keep them.</summary>
    public bool IsOriginal(Board board) => IsPicture || Neighbours?.Any(other => Look.ShareHedges(board, other)) != true;

    /// <summary>Whether a board is near enough. The checker is content with less, so what is made stays.</summary>
    public bool IsMetBy(Board board)
    {
        if (!IsOriginal(board) || (!IsPicture && Look.Lines(board) < Lines - Tolerance))
            return false;
        var rules = new Rules(board);
        if (Kind == Kinds.Summit)
            return Summit(rules, 3 * GoodGames, Chance) < 0.1;
        var average = Measure.Of(rules, Player.Average, Games, Chance);
        return Distance(average.Losses) <= (Kind == Kinds.Milder ? 0.01 : 0.02) + 0.03 * Lost && (average.Losses < 0.03 || average.Late >= Late)
            && 1 - Measure.Of(rules, Player.Good, GoodGames, Chance).Losses >= Good - 0.02
            && new Solver(rules).Solve() is not null;
    }
}
