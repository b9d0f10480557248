using Engine.Animation;
using Modules.Contexts.GamePlay.UI.Hud;
using Modules.Infrastructure;

namespace Game.Tests.Gameplay.UI;

public sealed class LevelTimerViewTests : GameTest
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

    [Fact]
    public void The_hand_rests_where_time_stops()
    {
        var view = LevelTimerView.Create();
        Scene.Add(view.Object);
        SignalBus.Get<InLevelTimerStateChangedSignal>().Invoke(true);
        Host.Run(1);
        float angle = view.MinuteHand.Transform.LocalEulerAngles.Z;
        Assert.NotEqual(0, angle);

        SignalBus.Get<InLevelTimerStateChangedSignal>().Invoke(false);
        Host.Run(1);
        Assert.Equal(angle, view.MinuteHand.Transform.LocalEulerAngles.Z);
    }

    [Fact]
    public void The_rim_is_not_left_red_by_a_level_that_ends_in_the_last_seconds()
    {
        var rim = Scene.Add(RedAlert.Create()).Get<RedAlert>()!.Rim;
        SignalBus.Get<UpdateInLevelDurationSignal>().Invoke(5);
        Host.Run(0.5);
        Assert.True(rim.Alpha > 0.5f);

        Tweens.KillGameplay();
        Assert.Equal(0, rim.Alpha);
    }
}
