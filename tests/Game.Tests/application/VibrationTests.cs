using Modules.Contexts.Application.Vibration;
using Modules.Contexts.GamePlay.UI.Hud;
using Modules.Infrastructure;
using static Modules.Contexts.Application.Vibration.AndroidHapticFeedback;

namespace Game.Tests.Application;

public sealed class VibrationTests : GameRun
{
    private static AndroidVibration Motor => ContextsContainer.Get<AndroidVibration>();

    private static VibrationService Vibration => ContextsContainer.Get<VibrationService>();

    /// <summary>Each frame lasts 16.7 ms, so 1000 ms take 60 of them, not 63.</summary>
    [Fact]
    public void Pulses_come_at_their_times_and_patterns_side_by_side()
    {
        Start(24);
        var runner = ContextsContainer.Get<FeedbackRunner>();
        runner.AddAndroidFeedback(new AndroidFeedbackConfig { Delays = [0, 40, 960], Feedbacks = [Confirm, Reject, LongPress], Priority = 2 });
        runner.AddAndroidFeedback(new AndroidFeedbackConfig { Delays = [0], Feedbacks = [ClockTick], Priority = 1 });
        runner.AddAndroidFeedback(new AndroidFeedbackConfig { Delays = [0, 0], Feedbacks = [ToggleOn] }); // one pulse has no time

        (int Frames, AndroidHapticFeedback[] Performed)[] expected =
            [(1, [ClockTick, Confirm]), (3, [Reject]), (56, []), (1, [LongPress]), (60, [])];
        int before = 0;
        foreach (var (frames, performed) in expected)
        {
            for (int i = 0; i < frames; i++)
                Host.Step();
            Assert.Equal(performed, Motor.Performed.Skip(before));
            before = Motor.Performed.Count;
        }
    }

    [Theory]
    [InlineData(true, true, true)]
    [InlineData(false, true, false)]
    [InlineData(true, false, false)]
    public void A_win_is_felt_where_the_device_can_and_the_player_likes_it(bool isSupported, bool isOn, bool isFelt)
    {
        Start(24);
        Motor.IsSupported = isSupported;
        SignalBus.Get<VibrationPreferenceChangedSignal>().Invoke(isOn);
        SignalBus.Get<PlayVibrationSignal>().Invoke(VibrationType.LevelWin);
        SignalBus.Get<PlayVibrationSignal>().Invoke(VibrationType.None);
        Host.Run(1);

        Assert.Equal(isFelt, Motor.Performed.Count > 0);
        Assert.Equal(isOn, Vibration.GetVibrationPreference());
        Assert.Contains(isOn ? "true" : "false", World.Settings.GetText("VibrationModel"));
    }

    [Theory]
    [InlineData(true, 3)]
    [InlineData(false, 2)]
    public void The_switch_is_hidden_where_nothing_can_be_felt(bool isSupported, int switches)
    {
        Start(1, () => Motor.IsSupported = isSupported);
        Assert.Equal(switches, World.Scenes.Loaded.SelectMany(scene => scene.Roots).Sum(root => root.GetAllBelow<PreferenceToggle>(true).Count));
    }
}
