using Engine.Scenes;
using Modules.Contexts.GamePlay.Loop;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.UI.Hud;

/// <summary>Asks whether the level shall be left. Play rests meanwhile, so that the board can't end the level behind the question.</summary>
public static class InLevelQuitButton
{
    public static GameObject Create() =>
        new GameObject("Quit").With(Kit.PictureButton(RoundButton.Plate(RoundButton.Icon("icons/nav-home/plain")), Quit));

    private static void Quit()
    {
        var states = ContextsContainer.Get<GamePlayStateManager>();
        if (states.CurrentState != GamePlayStateType.ActivePlayState)
            return;
        states.GamePauseState();
        SignalBus.Get<ForceCloseInLevelSettingsSignal>().Invoke();
        SignalBus.Get<OpenPopUpSignal>().Invoke(new PopUpArguments { Name = nameof(QuitAreYouSurePopup) });
    }
}
