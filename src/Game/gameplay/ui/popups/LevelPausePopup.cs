using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Sound;
using Modules.Contexts.GamePlay.Loop;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.GamePlay.UI;

public sealed class LevelPausePopup(SoundService sound, GamePlayStateManager states) : PopUp
{
    protected override UIElement Build() => Panel("Pause",
        SwitchRow("icons/sound", "Sound", Switch(sound.GetSoundEffectPreference(), SignalBus.Get<SoundEffectPreferenceChangedSignal>().Invoke)),
        SwitchRow("icons/music", "Music", Switch(sound.GetMusicPreference(), SignalBus.Get<MusicPreferenceChangedSignal>().Invoke)),
        MainButton("Play on", PlayOn),
        QuietButton("Quit level", Quit)).WithFriend(Picture("scene/hero-car-turquoise/asleep", 4.4f));

    protected override void OnShow() => EventSender.Instance?.SendSettingsImpressionEvent();

    private void PlayOn()
    {
        Close();
        states.ActivePlayState();
    }

    /// <summary>Play rests until that question is answered.</summary>
    private void Quit()
    {
        Close();
        SignalBus.Get<OpenPopUpSignal>().Invoke(new PopUpArguments { Name = nameof(QuitAreYouSurePopup) });
    }
}
