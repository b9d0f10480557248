using Modules.Contexts.Application.Vibration;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Application.Sound;

/// <summary>The switches for what is heard and felt, in the settings and in the pause.</summary>
public sealed class SettingsPopupFeedbackView
{
    private readonly SoundService _sound = ContextsContainer.Get<SoundService>();
    private readonly VibrationService _vibration = ContextsContainer.Get<VibrationService>();
    private readonly RadioToggle _soundToggle;
    private readonly RadioToggle _musicToggle;
    private readonly RadioToggle _vibrationToggle;

    public SettingsPopupFeedbackView()
    {
        _soundToggle = Switch(_sound.GetSoundEffectPreference(), SignalBus.Get<SoundEffectPreferenceChangedSignal>().Invoke);
        _musicToggle = Switch(_sound.GetMusicPreference(), SignalBus.Get<MusicPreferenceChangedSignal>().Invoke);
        _vibrationToggle = Switch(_vibration.GetVibrationPreference(), SignalBus.Get<VibrationPreferenceChangedSignal>().Invoke);
        var felt = SwitchRow("icons/vibration", "Vibration", _vibrationToggle);
        felt.Object.SetActive(_vibration.IsVibrationSupported());
        Rows = [SwitchRow("icons/sound", "Sound", _soundToggle), SwitchRow("icons/music", "Music", _musicToggle), felt];
    }

    /// <summary>For a column; what the device can't do is hidden in it.</summary>
    public UIElement[] Rows { get; }

    /// <summary>Shows how they stand now; the player may have changed them elsewhere.</summary>
    public void Refresh()
    {
        _soundToggle.SetToggle(_sound.GetSoundEffectPreference());
        _musicToggle.SetToggle(_sound.GetMusicPreference());
        _vibrationToggle.SetToggle(_vibration.GetVibrationPreference());
    }
}
