using System.Globalization;
using LevelFormat;

namespace LevelMaker.Make;

/// <summary>Makes all boards of one level as the curve wishes it.</summary>
internal static class LevelPlan
{
    /// <summary>Levels that differ only in these are made from different chances.</summary>
    private const ulong LevelStep = 0xA0761D6478BD642F;
    private const ulong BoardStep = 0xE7037ED1A0B428DB;

    /// <summary>Players who lose get an easier board each time.</summary>
    private static readonly double[] Retries = [1, 0.75, 0.5];

    public static Level Make(Wish wish, IReadOnlySet<string> allowed, ulong chance)
    {
        var level = new Level
        {
            Number = wish.Level,
            Difficulty = wish.Difficulty,
            Seconds = (int)Math.Ceiling(wish.Seconds * 4.0 / wish.Cars.Length / 30) * 30,
            Solved = 1 - (float)wish.Loss,
            ReliefAfter = Retries.Length,
        };
        string number = wish.Level.ToString("000", CultureInfo.InvariantCulture);
        chance += (ulong)wish.Level * LevelStep;
        for (int part = 0; part < wish.Cars.Length; part++)
        {
            // Blockers belong to the last part, as most of the risk does.
            var blockers = part == wish.Cars.Length - 1 ? Blockers.Parse(wish.Blockers, allowed) : default;
            level.Parts.Add([.. Retries.Select((share, retry) =>
            {
                var goal = new Goal(PartLoss(wish.Loss, part, wish.Cars.Length) * share, wish.Careless, wish.Colours, wish.Cars[part], blockers);
                return Board($"{number}-{part + 1}{(char)('a' + retry)}", goal, wish, retry, chance += BoardStep);
            })]);
        }

        for (int i = 0; i < 2; i++)
        {
            var goal = new Goal(Math.Min(0.06, wish.Loss / 4), 1, Math.Max(4, wish.Colours - 2), Math.Max(24, wish.Cars[0] - 6), default);
            level.Relief.Add(Board($"{number}-r{(char)('a' + i)}", goal, wish, Retries.Length + i, chance += BoardStep));
        }

        return level;
    }

    private static Board Board(string seed, Goal goal, Wish wish, int turn, ulong chance) =>
        // Every other rest is a picture; the rests between them are patterns. The smallest pictures were the first levels.
        wish.IsGentle && wish.Level % 10 == 6 && goal.Blockers == default
            ? Pictures.Next(seed, goal, wish.Level / 10 + 4 + 7 * turn, chance)
            : BoardMaker.Make(seed, goal, chance);

    /// <summary>The last part carries three quarters of the risk, the others share the rest.</summary>
    private static double PartLoss(double loss, int part, int parts)
    {
        if (parts == 1)
            return loss;
        double early = loss / 4 / (parts - 1);
        return part < parts - 1 ? early : 1 - (1 - loss) / Math.Pow(1 - early, parts - 1);
    }
}
