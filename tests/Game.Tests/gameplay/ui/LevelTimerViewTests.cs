using Modules.Contexts.GamePlay.UI.Hud;

namespace Game.Tests.Gameplay.UI;

public sealed class LevelTimerViewTests
{
    [Theory]
    [InlineData(300, "5:00", false)]
    [InlineData(65, "1:05", false)]
    [InlineData(20, "0:20", true)]
    [InlineData(19, "0:19", false)]
    [InlineData(11, "0:11", false)]
    [InlineData(10, "0:10", true)]
    [InlineData(0, "0:00", true)]
    public void Time_and_its_alerts(int remaining, string text, bool isAlert) =>
        Assert.Equal((text, isAlert), (LevelTimerView.Format(remaining), LevelTimerView.IsAlert(remaining)));
}
