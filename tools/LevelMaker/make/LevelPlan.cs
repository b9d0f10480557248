using System.Globalization;
using LevelFormat;
using LevelMaker.Play;

namespace LevelMaker.Make;

/// <summary>Makes all boards of one level as the curve wishes it.</summary>
internal sealed class LevelPlan(Wish wish, IReadOnlySet<string> allowed, ulong chance)
{
    /// <summary>Levels that differ only in these are made from different chances.</summary>
    private const ulong LevelStep = 0xA0761D6478BD642F;
    private const ulong BoardStep = 0xE7037ED1A0B428DB;

    /// <summary>First tries are seen by everybody, so they are chosen from several.</summary>
    private const int Choice = 5;

    /// <summary>Players who lose get an easier board each time, and from the third retry on one that hardly anybody loses.</summary>
    private const int Tries = 3;
    private const int Reliefs = 2;
    private const double Relief = 0.7;

    /// <summary>Whoever fails on a summit comes back to a board that is as hard as other super hard ones.</summary>
    private static readonly Losses BelowSummit = new(0.95, 0.35, 0.08);

    private readonly string _number = wish.Level.ToString("000", CultureInfo.InvariantCulture);
    private int _retries;

    /// <summary>The share of players who don't get past the first tries so far.</summary>
    private Losses _lost;
    private ulong _chance = chance + (ulong)wish.Level * LevelStep;

    public Level Make()
    {
        var level = new Level
        {
            Number = wish.Level,
            Difficulty = wish.Difficulty,
            Seconds = wish.Seconds,
            Solved = 1 - (float)Math.Round(wish.Losses.Crowd, 2),
            ReliefAfter = Tries,
        };
        Losses last = default;
        for (int part = 0; part < wish.Cars.Length; part++)
            level.Parts.Add(Part(part, out last));
        last = new(Math.Min(0.12, last.Careless), Math.Min(0.01, last.Decent), 0);
        // Nobody fails a level that can't be lost, so it needs no other boards.
        for (int i = 0; i < Reliefs && wish.Losses.Careless > 0; i++)
            level.Relief.Add(Easier($"r{(char)('a' + i)}", last, 30, default, out last));
        return level;
    }

    /// <summary>The first try, then retries that are easier each time.</summary>
    private List<Board> Part(int part, out Losses losses)
    {
        var blockers = Blockers.Parse(wish.Blockers, allowed);
        if (part < wish.Cars.Length - 1)
            blockers = new(Family: blockers.Family); // the last part has them all
        string seed = $"{_number}-{part + 1}";
        var boards = new List<Board>();
        if (part < wish.Drawn.Length && Gallery.Copy(wish.Drawn[part], seed + 'a', allowed) is { } drawn)
        {
            boards.Add(drawn);
            losses = Losses.Of(new(drawn), 1600, _chance);
        }
        else
        {
            // The last board carries most of the risk: all that the others leave of it.
            var risk = part == wish.Cars.Length - 1 ? wish.Losses.After(_lost) : wish.Losses.Times(0.25 / (wish.Cars.Length - 1));
            boards.Add(BoardMaker.Make(seed + 'a', wish.Level + 4 * part, new(risk, wish.Colours, wish.Cars[part], blockers with { Theme = Own(blockers.Theme) }), risk.IsSummit ? 1 : Choice, _chance += BoardStep, out losses));
        }

        _lost = _lost.Before(losses);
        while (boards.Count < Tries && losses.Careless > 0)
            boards.Add(Easier($"{part + 1}{(char)('a' + boards.Count)}", losses, wish.Cars[part], blockers, out losses));
        return boards;
    }

    /// <summary>The four levels of a ten that have its theme don't share a drawing: only retries take any.</summary>
    private Board[]? Own(Board[]? theme) => theme is { Length: > 0 } ? [theme[(wish.Level % 10 + 2) / 3 % theme.Length]] : theme;

    private Board Easier(string seed, Losses before, int cars, Blockers blockers, out Losses losses)
    {
        var goal = before.IsSummit ? BelowSummit : before.Times(Relief);
        int colours = goal.Careless switch { < 0.03 => 3, < 0.2 => 4, < 0.4 => 5, < 0.6 => 6, < 0.75 => 7, _ => 8 };
        return BoardMaker.Make($"{_number}-{seed}", wish.Level + ++_retries, new(goal, colours, cars, blockers, before), 1, _chance += BoardStep, out losses);
    }
}
