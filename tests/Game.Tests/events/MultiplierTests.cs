using Engine.Rendering;
using Game.Tests.Infrastructure.UI;
using Modules.Contexts.Home.Multipliers;
using Modules.Infrastructure;

namespace Game.Tests.Events;

public sealed class MultiplierTests : ScreenTest
{
    [Theory]
    [InlineData(2, 3, "x4")]
    [InlineData(3, 0, "x1")]
    [InlineData(0, 0, "x1")]
    [InlineData(4, 5, "x5")] // a win on the last place
    public void The_marker_ends_where_the_next_win_counts(int from, int to, string expected)
    {
        var row = StreakRaceAreYouSureAnimationView.Create();
        row.SetMultipliers([1, 2, 3, 4, 5]);
        Root.Add(row);
        row.SetPivotToIndex(from);

        row.PlayMultiplierIndexMoveAnimation(from, to, loop: false);
        Run(2);

        Assert.Equal(expected, Golden(row));
    }

    [Fact]
    public void A_warning_shows_the_loss_again_and_again_until_it_is_answered()
    {
        var row = KeyBlazeAreYouSureAnimationView.Create();
        row.SetMultipliers([1, 2, 3, 4, 5]);
        Root.Add(row);

        row.PlayKeyBlazeAreYouSure(2, 0);
        List<string> seen = [];
        for (int i = 0; i < 65; i++)
        {
            Run(0.1);
            if (Golden(row) is { } now && (seen.Count == 0 || seen[^1] != now))
                seen.Add(now);
        }

        Assert.Equal(["x3", "x2", "x1", "x3", "x2", "x1", "x3"], seen);
        row.Dispose();
        Run(5);
        Assert.Equal("x3", Golden(row));
    }

    /// <summary>The number in another colour than the rest.</summary>
    private static string? Golden(MultiplierRow row) => row.Object.GetAllBelow<TextRenderer>()
        .GroupBy(text => text.Style).Where(style => style.Count() == 1).Select(style => style.First().Text).FirstOrDefault();
}
