using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using LevelFormat;
using LevelMaker.Check;
using LevelMaker.Make;
using LevelMaker.Play;
using LevelMaker.Sheets;
using Modules.Contexts.Application.Levels;
using Modules.Contexts.GamePlay.Serialization;

namespace LevelMaker;

internal static class Commands
{
    private const string Usage = """
        LevelMaker make FOLDER [FROM-TO] [--seed N] [--threads N]
            Brings the levels in the folder to the plan: boards that are right stay, others get other colours, and what is missing is made.
            The first ten are tended by hand and only made when asked for.
        LevelMaker check FILES…
            Says what is wrong with level texts (.txt) and level files (.json).
        LevelMaker measure FILES…
            Says how often the average and the good player win each board, and whether losses are felt coming.
        LevelMaker table FOLDER [--threads N]
            Says the same of every ten levels, beside the plan, and names the levels that are furthest from it.
        LevelMaker sheet PICTURE.png [--retries] FILES…
            Draws the first tries of all levels side by side; with their retries if asked, and with one text, all its boards.
        LevelMaker text FILES.json…
            Writes level files, such as the editor's, as the text of one level: each becomes a part of it. Says what a text can't hold.
        """;

    public static int Run(string[] args)
    {
        switch (args)
        {
            case ["make", var folder, .. var options]:
                return Make(folder, options);
            case ["check", .. var files] when files.Length > 0:
                return Check(Expand(files));
            case ["table", var folder, .. var options]:
                Table.Write(Expand([folder]).Select(LevelReader.ReadFile), Number(Option(options, "--threads", "4")));
                return 0;
            case ["measure", .. var files] when files.Length > 0:
                return Measure(Expand(files));
            case ["sheet", var picture, "--retries", .. var files] when files.Length > 0:
                return Draw(picture, Expand(files), true);
            case ["sheet", var picture, .. var files] when files.Length > 0:
                return Draw(picture, Expand(files), files is [var file] && !Directory.Exists(file));
            case ["text", .. var files] when files.Length > 0:
                return Write(files);
            default:
                Console.Error.WriteLine(Usage);
                return 2;
        }
    }

    private static int Make(string folder, string[] options)
    {
        string[] range = options.Length > 0 && !options[0].StartsWith('-') ? options[0].Split('-') : ["11", "350"];
        var (from, to) = (Number(range[0]), Number(range[^1]));
        ulong seed = (ulong)Number(Option(options, "--seed", "1"));
        var watch = Stopwatch.StartNew();
        Directory.CreateDirectory(folder);
        var levels = new ConcurrentDictionary<int, Level>(LevelReader.ReadFolder(folder).ToDictionary(level => level.Number));
        var wishes = Curve.Levels.Where(wish => wish.Level >= from && wish.Level <= to);
        // First every second ten, then those between: a level's neighbours don't change while it is made.
        foreach (var tens in wishes.GroupBy(wish => Neighbours.Ten(wish.Level)).GroupBy(ten => ten.Key % 2))
            Parallel.ForEach(Partitioner.Create(tens, EnumerablePartitionerOptions.NoBuffering),
                new ParallelOptions { MaxDegreeOfParallelism = Number(Option(options, "--threads", "4")) }, ten =>
                {
                    foreach (var wish in ten)
                    {
                        var level = levels[wish.Level] = new LevelPlan(wish, levels.Values, seed).Make();
                        File.WriteAllText(Path.Combine(folder, $"{wish.Level:000}.txt"), LevelWriter.Write(level));
                        Console.WriteLine($"{wish.Level} after {watch.Elapsed.TotalSeconds:0} s");
                    }
                });
        return 0;
    }

    private static int Check(List<string> files)
    {
        int wrong = 0;
        foreach (string file in files)
            foreach (string complaint in Checker.Check(file))
                Complain($"{file}: {complaint}");
        if (wrong == 0)
        {
            var levels = files.Where(file => !IsLevelFile(file)).Select(LevelReader.ReadFile).ToList();
            foreach (string complaint in levels.SelectMany(level => Neighbours.Check(level, levels)))
                Complain(complaint);
        }

        Console.WriteLine(wrong == 0 ? $"{files.Count} files, nothing wrong." : $"{files.Count} files, {wrong} things wrong.");
        return wrong == 0 ? 0 : 1;

        void Complain(string complaint)
        {
            wrong++;
            Console.WriteLine(complaint);
        }
    }

    private static int Measure(List<string> files)
    {
        foreach (var board in files.SelectMany(Boards))
        {
            var rules = new Rules(board);
            var endings = Endings.Of(rules, Player.Average, 400, 30, 2);
            Console.WriteLine($"{board.Seed,-14} {board.AllColours().Count(),3} cars   won by average {Won(rules, Player.Average, 1000),3} %   "
                + $"good {Won(rules, Player.Good, 100),3} %   had he known all {Won(rules, Player.Knowing, 100),3} %   "
                + $"with a Magnet {Won(rules, Player.Good, 100, true),3} %"
                + $"   of {endings.Losses,2} losses {endings.Late,2} late, {endings.Felt,2} felt coming");
        }

        return 0;
    }

    private static int Won(Rules rules, Player player, int games, bool hasMagnet = false) =>
        (int)Math.Round(100 - 100 * Play.Measure.Of(rules, player, games, 1, hasMagnet).Losses);

    private static int Write(string[] files)
    {
        var level = new Level();
        foreach (string file in files)
        {
            if (TextLimits.Read(file, out string? trouble) is not { } model)
            {
                Console.Error.WriteLine($"{file}: {trouble}");
                return 1;
            }

            // The text is for whoever goes on with it: what is left to do there is no reason to keep it back.
            foreach (string remark in TextLimits.PaintOpenColours(model).Concat(BoardFaults.Of(model)))
                Console.Error.WriteLine($"{file}: {remark}");
            level.Parts.Add([FileBoard.From(model, SeedOf(file))]);
        }

        Console.Write(LevelWriter.Write(level));
        return 0;
    }

    /// <summary>Authors name their files as they like, boards have letters, digits, - and _ only.</summary>
    private static string SeedOf(string file) =>
        string.Concat(Path.GetFileNameWithoutExtension(file).Select(letter => LevelConfigModel.IsSeed($"{letter}") ? letter : '-'));

    private static IEnumerable<Board> Boards(string file) =>
        IsLevelFile(file) ? [Checker.ReadFile(file)] : ReadText(file).Boards;

    private static bool IsLevelFile(string file) => file.EndsWith(".json", StringComparison.Ordinal);

    /// <summary>The text of a level, or any other with boards in it, such as the gallery.</summary>
    private static Level ReadText(string file) =>
        char.IsAsciiDigit(Path.GetFileName(file)[0]) ? LevelReader.ReadFile(file) : LevelReader.Read(File.ReadAllText(file), 0, Path.GetFileName(file));

    private static int Draw(string picture, List<string> files, bool withRetries)
    {
        var boards = new List<(string, Board)>();
        foreach (string file in files)
        {
            if (IsLevelFile(file))
                boards.Add((Path.GetFileNameWithoutExtension(file), Checker.ReadFile(file)));
            else if (ReadText(file) is var level && withRetries)
                boards.AddRange(level.Boards.Select(board => (board.Seed, board)));
            else
                boards.AddRange(level.Parts.Select(part => (part[0].Seed, part[0])));
        }

        Sheet.Write(picture, boards, Math.Min(boards.Count, 10));
        return 0;
    }

    /// <summary>A folder stands for all level texts in it.</summary>
    private static List<string> Expand(string[] files) =>
        [.. files.SelectMany(file => Directory.Exists(file) ? Directory.GetFiles(file, "*.txt").Order(StringComparer.Ordinal) : Enumerable.Repeat(file, 1))];

    private static string Option(string[] options, string name, string otherwise) =>
        Array.IndexOf(options, name) is var index and >= 0 && index + 1 < options.Length ? options[index + 1] : otherwise;

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
