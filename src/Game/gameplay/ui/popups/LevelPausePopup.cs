using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Sound;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Loop;
using Modules.Contexts.GamePlay.UI.Hud;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.GamePlay.UI;

public sealed class LevelPausePopup(GamePlayStateManager states, ILevelManager levels) : PopUp
{
    protected override UIElement Build()
    {
        var playOn = MainButton("Play on", PlayOn);
        playOn.IsForEscape = true;
        var panel = Panel("Pause",
        [
            .. new SettingsPopupFeedbackView().Rows,
            playOn,
            QuietButton("Quit level", Quit),
            Room(1, 0.1f),
        ]).WithFriend(HeroCar("turquoise", 4.4f, isAsleep: true));
        var timer = levels.CurrentLevel.LevelTimer;
        return timer.IsActive ? panel.WithTimer(Amount("icons/clock", LevelTimerView.Format(timer.RemainingTime))) : panel;
    }

    protected override void OnShow() => EventSender.Instance.SendSettingsImpressionEvent();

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
