using System.Globalization;
using LevelFormat;
using LevelMaker.Make;
using LevelMaker.Play;

namespace LevelMaker;

/// <summary>How hard the whole journey is, beside the plan.</summary>
internal static class Table
{
    private const int AverageGames = 1000;
    private const int GoodGames = 100;
    private const int Furthest = 25;

    /// <param name="Knowing">What the good player would win if he saw all cars.</param>
    private sealed record Row(Wish Wish, Aim Aim, double Average, double Good, double Knowing, Endings Endings)
    {
        public double Distance => Aim.Distance(Average, Good);
    }

    public static void Write(IEnumerable<Level> levels, int threads)
    {
        var wishes = Curve.Levels.ToDictionary(wish => wish.Level);
        var rows = levels.Where(level => wishes.ContainsKey(level.Number)).AsParallel().AsOrdered().WithDegreeOfParallelism(threads)
            .Select(level => Measure(level, wishes[level.Number])).ToList();
        Console.WriteLine("First tries won in %, and in brackets what the plan wants of the average player\n");
        Console.WriteLine("levels    average   good    normal    hard      super hard   lost late   felt coming");
        foreach (var ten in rows.GroupBy(row => (row.Wish.Level - 1) / 10))
        {
            string roles = string.Concat(new[] { "normal", "hard", "super hard" }.Select(role => $"{Roles([.. ten.Where(row => row.Wish.Role == role)]),-10}"));
            Console.WriteLine($"{ten.Key * 10 + 1,3}–{ten.Key * 10 + 10,-3} "
                + $"{Percent(ten.Average(row => row.Average)),8} {Percent(ten.Average(row => row.Good)),8}    {roles}"
                + $"{Percent(Share([.. ten], endings => endings.Late)),10} {Percent(Share([.. ten], endings => endings.Felt)),12}");
        }

        Console.WriteLine("\nFurthest from the plan");
        foreach (var row in rows.OrderByDescending(row => row.Distance).Take(Furthest))
            Console.WriteLine($"{row.Wish.Level,3} {row.Wish.Role,-10} average {Percent(row.Average),3} ({Percent(row.Aim.Average)}), "
                + $"good {Percent(row.Good),3} ({Percent(row.Aim.Good)}), had he known all {Percent(row.Knowing),3}");
    }

    /// <summary>What is won of a level is what is won of all its boards.</summary>
    private static Row Measure(Level level, Wish wish)
    {
        var (average, good, knowing, endings) = (1.0, 1.0, 1.0, default(Endings));
        foreach (var rules in level.Parts.Select(part => new Rules(part[0])))
        {
            average *= 1 - Play.Measure.Of(rules, Player.Average, AverageGames, 1).Losses;
            double won = 1 - Play.Measure.Of(rules, Player.Good, GoodGames, 1).Losses;
            good *= won;
            knowing *= won == 1 ? 1 : 1 - Play.Measure.Of(rules, Player.Knowing, GoodGames, 1).Losses;
            endings += Endings.Of(rules, Player.Average, 200, 20, 2);
        }

        return new(wish, Aim.Of(wish), average, good, knowing, endings);
    }

    private static string Roles(List<Row> rows) =>
        rows.Count == 0 ? "–" : $"{Percent(rows.Average(row => row.Average))} ({Percent(rows.Average(row => row.Aim.Average))})";

    private static double Share(List<Row> rows, Func<Endings, int> count) =>
        (double)rows.Sum(row => count(row.Endings)) / Math.Max(1, rows.Sum(row => row.Endings.Losses));

    private static string Percent(double share) => (100 * share).ToString("0", CultureInfo.InvariantCulture);
}
