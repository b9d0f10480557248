using Modules.Contexts.Application.Levels;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.GamePlay.Levels;

namespace Game.Tests.Gameplay.Levels;

public sealed class LevelChoiceTests
{
    [Theory]
    [InlineData(1, "r1")]
    [InlineData(3, "r3")]
    [InlineData(4, "l1")]
    [InlineData(5, "l2")]
    [InlineData(6, "l1")]
    public void After_the_last_level_the_loop_goes_on_forever(int level, string expected)
    {
        var configs = new CorvelRemoteConfigs();
        configs.LevelsConfig.LevelConfigModels = [Level("r1"), Level("r2"), Level("r3")];
        configs.LoopLevelsConfig.LevelConfigModels = [Level("l1"), Level("l2")];

        Assert.Equal(expected, LevelChoice.Find(configs, level)!.Seeds[0][0]);
    }

    [Theory]
    [InlineData("a b c / x y z", 0, "", "a x")]
    [InlineData("a b c / x y z", 2, "", "c z")]
    [InlineData("a b c / x y z", 3, "a b x y", "c z")]     // never again what was played last time
    [InlineData("a b / x y z", 2, "a x y", "b z")]
    [InlineData("a", 5, "a", "a")]                         // unless there is nothing else
    public void Each_retry_gets_other_boards(string candidates, int retry, string last, string expected)
    {
        var config = new LevelConfigModel { Seeds = [.. candidates.Split(" / ").Select(list => list.Split(' ').ToList())] };

        Assert.Equal(expected.Split(' '), LevelChoice.SelectSeeds(config, retry, last.Split(' '), new Random(1)));
    }

    [Theory]
    [InlineData(1, "", "s")]
    [InlineData(2, "", "a")]
    [InlineData(3, "", "b")]
    [InlineData(4, "b", "a")]
    public void Who_keeps_failing_gets_relief(int retry, string last, string expected)
    {
        var config = new LevelConfigModel { Seeds = [["s", "s"], ["t", "t"]], DlbSeeds = [["a", "b"]], DlbCap = 2 };

        Assert.Equal(expected, LevelChoice.SelectSeeds(config, retry, [last], new Random(1))[0]);
    }

    private static LevelConfigModel Level(string seed) => new() { Seeds = [[seed]] };
}
