using System.Text.Json;

namespace LevelFormat;

/// <summary>Every document that the game reads about its built-in levels.</summary>
public static class LevelContent
{
    /// <summary>The levels from here on are played again and again once all are won.</summary>
    private const int FirstLoopLevel = 301;

    /// <returns>The documents by the path under which the game asks for them.</returns>
    public static IEnumerable<(string Path, string Text)> Documents(IReadOnlyList<Level> levels)
    {
        var boards = levels.SelectMany(level => level.Boards).ToList();
        if (boards.GroupBy(board => board.Seed).FirstOrDefault(seed => seed.Count() > 1) is { } twice)
            throw new LevelTextException($"Two boards are named {twice.Key}.");
        for (int i = 0; i < levels.Count; i++)
            if (levels[i].Number != i + 1)
                throw new LevelTextException($"Level {i + 1} is missing.");

        foreach (var board in boards)
            yield return ($"DefaultLevels/{board.Seed}.json", LevelFile.Write(board));
        yield return ("levelcatalog.json", Json(new { seeds = boards.Select(board => board.Seed) }));
        yield return ("DefaultConfigs/LevelsConfigv2.json", Configs(levels.Where(level => level.Number < FirstLoopLevel)));
        yield return ("DefaultConfigs/LoopLevelsConfig.json", Configs(levels.Where(level => level.Number >= FirstLoopLevel)));
        yield return ("DefaultConfigs/BlockerIntroConfigModel.json", Introductions(levels));
    }

    private static string Configs(IEnumerable<Level> levels) => Json(new
    {
        levelConfigModels = levels.Select(level => new
        {
            seeds = level.Parts.Select(Seeds),
            dlbSeeds = new[] { Seeds(level.Relief) },
            dlbCap = level.ReliefAfter,
            isHard = level.Difficulty == Difficulty.Hard,
            isSuperHard = level.Difficulty == Difficulty.SuperHard,
            avgSolRatio = level.Solved,
            levelDuration = level.Seconds,
        }),
    });

    private static IEnumerable<string> Seeds(IEnumerable<Board> boards) => boards.Select(board => board.Seed);

    /// <summary>A blocker is introduced on the first board that has one; nothing is said of one that no board has.</summary>
    private static string Introductions(IReadOnlyList<Level> levels)
    {
        var members = new SortedDictionary<string, int>(StringComparer.Ordinal);
        Find("questionMark", board => board.Items.OfType<Box>().Any());
        Find("tunnel", board => board.Items.OfType<Tunnel>().Any());
        Find("elevator", board => board.Elevators.Count > 0);
        Find("tunnelCurtain", board => board.Items.OfType<Tunnel>().Any(tunnel => tunnel.Curtain is not null));
        Find("crossroad", board => board.Items.OfType<Crossroad>().Any());
        return Json(members);

        void Find(string blocker, Func<Board, bool> has)
        {
            var (level, part) = levels.SelectMany(level => level.Parts.Select((boards, index) => (Level: level, Boards: boards, Part: index + 1)))
                .Where(entry => entry.Boards.Any(has)).Select(entry => (entry.Level.Number, entry.Part)).FirstOrDefault();
            if (level == 0)
                return;
            members[blocker] = level;
            members[blocker + "SplitNo"] = part;
        }
    }

    private static string Json(object document) => JsonSerializer.Serialize(document, JsonOptions);

    private static readonly JsonSerializerOptions JsonOptions = new() { WriteIndented = true };
}
