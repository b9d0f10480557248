using System.Globalization;
using LevelFormat;
using LevelMaker.Check;
using LevelMaker.Play;

namespace LevelMaker.Make;

/// <summary>Brings all boards of one level to the plan. What the checker passes stays.</summary>
/// <param name="levels">All levels as they are, this one too if it is there.</param>
internal sealed class LevelPlan(Wish wish, ICollection<Level> levels, ulong chance)
{
    /// <summary>Levels that differ only in these are made from different chances.</summary>
    private const ulong LevelStep = 0xA0761D6478BD642F;
    private const ulong BoardStep = 0xE7037ED1A0B428DB;

    /// <summary>Players who lose get an easier board each time, and from the third retry on one that hardly anybody loses.</summary>
    private const int Tries = 3;
    private const int Reliefs = 2;
    private const double Relief = 0.7;
    private const double HardlyAny = 0.02;

    /// <summary>Whoever fails on a summit comes back to a board that is as hard as other super hard ones.</summary>
    private const double LostBelowSummit = 0.6;

    private readonly string _number = wish.Level.ToString("000", CultureInfo.InvariantCulture);
    private readonly Aim _aim = Aim.Of(wish);
    private readonly Level? _old = levels.FirstOrDefault(level => level.Number == wish.Level);
    private ulong _chance = chance + (ulong)wish.Level * LevelStep;
    private int _turn = wish.Level;

    /// <summary>Until one of its boards changes: those after it were right beside the old one.</summary>
    private bool _isRight = levels.Any(level => level.Number == wish.Level && !Checker.Check(level).Concat(Neighbours.Check(level, levels)).Any());

    public Level Make()
    {
        var level = new Level { Number = wish.Level, Difficulty = wish.Difficulty, Seconds = wish.Seconds, ReliefAfter = Tries };
        double won = 1;
        for (int part = 0; part < wish.Cars.Length; part++)
        {
            bool isLast = part == wish.Cars.Length - 1;
            // The last board carries most of the risk: all that the others leave of it.
            double lost = isLast ? Math.Max(0, 1 - _aim.Average / won) : 0.25 * (1 - _aim.Average) / (wish.Cars.Length - 1);
            var kind = !isLast || _aim.IsRest ? Goal.Kinds.AtMost : _aim.IsSummit ? Goal.Kinds.Summit : Goal.Kinds.Exactly;
            var boards = new List<Board> { First(part, new(lost, _aim.Good, kind, Neighbours: Neighbours.Of(wish.Level, levels))) };
            double last = Lost(boards[0]);
            won *= 1 - last;
            while (boards.Count < Tries && CanBeLost(boards[0]))
            {
                var there = _old?.Parts.ElementAtOrDefault(part)?.ElementAtOrDefault(boards.Count);
                boards.Add(Retry($"{part + 1}{(char)('a' + boards.Count)}", there, part, Easier(), ref last));
            }

            level.Parts.Add(boards);

            Goal Easier() => _aim.IsSummit && boards.Count == 1 ? new(LostBelowSummit, 0.8) : new(last * Relief, 0.9, Goal.Kinds.Milder);
        }

        double relief = 0;
        for (int i = 0; i < Reliefs && level.Parts.Exists(part => CanBeLost(part[0])); i++)
            level.Relief.Add(Retry($"r{(char)('a' + i)}", _old?.Relief.ElementAtOrDefault(i), 0, new(HardlyAny, 1, Goal.Kinds.AtMost), ref relief));
        level.Solved = (float)Math.Round(won, 2);
        return level;
    }

    private Board First(int part, Goal goal)
    {
        var there = _old?.Parts.ElementAtOrDefault(part)?[0];
        string seed = $"{_number}-{part + 1}a";
        string? name = wish.Drawn.ElementAtOrDefault(part);
        if (name is not null && Gallery.Copy(name, seed) is var drawn && (there is null || !Look.IsDrawing(there, drawn) || goal.Kind == Goal.Kinds.AtMost))
        {
            _isRight &= there is not null && Look.IsDrawing(there, drawn);
            there = drawn;
        }

        _turn += 4;
        var board = name is not null && goal.Kind == Goal.Kinds.AtMost ? there! // a picture keeps its colours
            : Fit(there, seed, goal with { IsPicture = name is not null }, part);
        board.Note = (name is null ? "" : name + ", ") + Note(Lost(board));
        return board;
    }

    private Board Retry(string seed, Board? there, int part, Goal goal, ref double lost)
    {
        _turn++;
        var board = Fit(there, $"{_number}-{seed}", goal, part);
        lost = Lost(board);
        board.Note = Note(lost);
        return board;
    }

    private Board Fit(Board? there, string seed, Goal goal, int part)
    {
        _chance += BoardStep;
        if (_isRight && there is not null)
            return there;
        _isRight = false;
        return BoardMaker.Fit(there, seed, goal, wish.Cars[part], Blockers(part), _turn, _chance);
    }

    /// <summary>The last part has them all.</summary>
    private Blockers Blockers(int part)
    {
        var all = LevelMaker.Make.Blockers.Parse(wish.Blockers);
        return part < wish.Cars.Length - 1 ? new(Family: all.Family) : all;
    }

    /// <summary>Two cars of each of three colours never fill the holder. Nobody fails such a board, so it needs no other ones.</summary>
    private static bool CanBeLost(Board board) => board.AllColours().Distinct().Count() > 3;

    private static double Lost(Board board) => Measure.Of(new(board), Player.Average, 1000, 1).Losses;

    private static string Note(double lost) => FormattableString.Invariant($"average {100 * (1 - lost):0} %");
}
