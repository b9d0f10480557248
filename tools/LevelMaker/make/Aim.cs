namespace LevelMaker.Make;

/// <summary>The share of first tries of a level that are to be won.</summary>
/// <param name="Average">By the average player.</param>
/// <param name="Good">By the good one, at least.</param>
/// <param name="IsRest">The average player may also win more.</param>
/// <param name="IsSummit">Only the good one counts, and he is to win no more than that.</param>
internal readonly record struct Aim(double Average, double Good, bool IsRest = false, bool IsSummit = false)
{
    /// <summary>The plan. Up to each level: what the average player is to win of normal, hard and super hard ones.</summary>
    private static readonly (int UpTo, double Normal, double Hard, double SuperHard)[] Plan =
    [
        (10, 0.97, 0, 0),
        (19, 0.94, 0.85, 0),
        (20, 0.94, 0.80, 0),
        (30, 0.91, 0.75, 0.62),
        (60, 0.88, 0.68, 0.55),
        (100, 0.86, 0.62, 0.48),
        (350, 0.86, 0.52, 0.38), // hard ones get there slowly, from the line before
    ];

    /// <summary>Each fifth ten of the last line has harder normal levels: they lead to a summit.</summary>
    private const double BeforeSummit = 0.82;

    /// <summary>Pictures to rest at, lessons, and first meetings with a new thing.</summary>
    private const double Rest = 0.97;

    public static Aim Of(Wish wish)
    {
        int line = Array.FindIndex(Plan, line => wish.Level <= line.UpTo);
        var (upTo, normal, hard, superHard) = Plan[line];
        bool isLast = line == Plan.Length - 1;
        double way = isLast ? (double)(wish.Level - Plan[line - 1].UpTo) / (upTo - Plan[line - 1].UpTo) : 1;
        return wish.Role switch
        {
            "summit" => new(0, 0.5, IsSummit: true),
            "super hard" => new(double.Lerp(Plan[line - 1].SuperHard, superHard, way), 0.8),
            "hard" => new(double.Lerp(Plan[line - 1].Hard, hard, way), 0.9),
            "normal" => new(isLast && (wish.Level - 1) / 10 % 5 == 4 ? BeforeSummit : normal, 1),
            _ => new(Rest, 1, IsRest: true),
        };
    }

    /// <summary>How far off a level is.</summary>
    public double Distance(double average, double good)
    {
        if (IsSummit)
            return Math.Abs(good - Good);
        return Math.Max(IsRest ? Math.Max(0, Average - average) : Math.Abs(average - Average), Math.Max(0, Good - good));
    }
}
