using Modules.Contexts.Application.Levels;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.GamePlay.Levels;

namespace Game.Tests.Gameplay.Levels;

public sealed class LevelDownloadTests
{
    private static readonly DateTime Start = new(2026, 6, 1, 12, 0, 0, DateTimeKind.Utc);

    [Fact]
    public void Files_of_the_coming_levels_are_fetched_once_in_batches()
    {
        // Levels 6 to 51 have five new seeds each, and one that is here already and one that all share.
        var plan = new LevelDownloadPlan(seed => seed == "built-in");
        var configs = Levels(level => [.. Enumerable.Range(0, 5).Select(i => $"{level}-{i}"), "built-in", "shared"]);
        List<int> sizes = [];

        for (int second = 0; second < 10; second++)
            if (plan.Next(configs, 1, Start.AddSeconds(second)) is { } batch)
            {
                sizes.Add(batch.Count);
                batch.IsRequestedToDownload = true;
                Assert.Null(plan.Next(configs, 1, Start.AddSeconds(second))); // one at a time
                batch.SetDownloaded();
            }

        Assert.Equal([120, 46 * 5 + 1 - 120], sizes);
        Assert.Null(plan.Next(configs, 25, Start.AddMinutes(1)));
        Assert.Null(plan.Next(configs, 26, Start.AddMinutes(1)));       // plans levels 52 to 76
        Assert.Equal("52-0", plan.Next(configs, 26, Start.AddMinutes(1))!.Seeds[0]);
    }

    [Fact]
    public void Failures_make_the_pauses_longer()
    {
        var plan = new LevelDownloadPlan(_ => false);
        var configs = Levels(level => [$"{level}"]);
        List<int> attempts = [];

        for (int second = 0; second < 700; second++)
            if (plan.Next(configs, 1, Start.AddSeconds(second)) is { } batch)
            {
                attempts.Add(second);
                batch.SetFailed();
            }

        // Each failure is noticed a second later, and then waits.
        Assert.Equal([1 + 2, 1 + 4, 1 + 8, 1 + 16, 1 + 32, 1 + 64, 1 + 128, 1 + 200, 1 + 200], attempts.Zip(attempts.Skip(1), (a, b) => b - a));
    }

    [Fact]
    public void An_answer_is_split_into_its_level_files() => Assert.Equal(
        ["""{"a":{"b":1}}""", """{"c":2}"""],
        new LevelModelRemoteService(null!, null!).ParseSeedsJsonOptimized("[{\"a\":{\"b\":1}},\n {\"c\": 2}]"));

    private static CorvelRemoteConfigs Levels(Func<int, List<string>> seeds)
    {
        var configs = new CorvelRemoteConfigs();
        configs.LevelsConfig.LevelConfigModels = [.. Enumerable.Range(1, 100).Select(level => new LevelConfigModel { Seeds = [seeds(level)] })];
        return configs;
    }
}
