using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.UI.Hud;

/// <summary>The clock of a timed level. Its hand turns while time runs.</summary>
public sealed class LevelTimerView : Component
{
    private const float Beat = 0.28f, LastBeat = 0.6f, BeatSeconds = 0.45f;
    private const int AlertOnce = 20;
    private const int AlertsFrom = 10;

    private static readonly Color Ending = Color.Hex(0xFF6A66);

    private Tween? _beat;

    public required Label TimeText { get; init; }

    public required Spin MinuteHand { get; init; }

    public static LevelTimerView Create()
    {
        var counter = Kit.Counter("icons/clock/case", "0:00", width: 2.6f);
        var spin = counter.Icon!.Part("icons/clock/minute-hand").Object.Add(new Spin { SecondsPerTurn = 4, IsEnabled = false });
        return counter.Object.Add(new LevelTimerView { TimeText = counter.Label, MinuteHand = spin });
    }

    /// <summary>Ten seconds are counted down by the red rim; a single pulse warns of them.</summary>
    public static bool IsAlert(int remaining) => remaining is <= AlertsFrom or AlertOnce;

    public static string Format(int remaining) => TimeSpan.FromSeconds(remaining).ToString(@"m\:ss");

    protected override void OnCreated()
    {
        SignalBus.Get<UpdateInLevelDurationSignal>().Subscribe(UpdateRemainingDuration);
        SignalBus.Get<InLevelTimerStateChangedSignal>().Subscribe(OnTimerStateChanged);
    }

    /// <summary>The last seconds beat, the very last one hardest.</summary>
    private void UpdateRemainingDuration(int remaining)
    {
        TimeText.Text = Format(remaining);
        bool isEnding = remaining <= AlertsFrom;
        TimeText.Renderer.Color = isEnding ? Ending : Color.White;
        if (!isEnding && remaining != AlertOnce)
            return;
        if (remaining > 0)
            SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.WexmoorLastSeconds);
        var place = TimeText.Object;
        _beat?.Complete();
        _beat = place.PunchScale(remaining == 0 ? LastBeat : Beat, BeatSeconds, 2).Lasting();
    }

    private void OnTimerStateChanged(bool isPlaying) => MinuteHand.IsEnabled = isPlaying;
}
