using Modules.Infrastructure;

namespace Game.Tests.Infrastructure;

public sealed class RandomUtilTests : GameTest
{
    [Fact]
    public void Each_is_drawn_as_often_as_it_weighs()
    {
        var drawn = new Dictionary<string, int> { ["rare"] = 0, ["never"] = 0, ["often"] = 0 };
        var weights = new Dictionary<string, float> { ["rare"] = 1, ["never"] = 0, ["often"] = 3 };

        for (int i = 0; i < 4000; i++)
            drawn[RandomUtil.GetRandomIdByProbabilities(weights)]++;

        Assert.InRange(drawn["rare"], 900, 1100);
        Assert.Equal(0, drawn["never"]);
    }
}
