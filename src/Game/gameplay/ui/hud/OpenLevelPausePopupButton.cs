using Modules.Contexts.GamePlay.Loop;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.UI.Hud;

public static class OpenLevelPausePopupButton
{
    public static Button Create()
    {
        var button = Kit.PictureButton(RoundButton.Plate(RoundButton.Icon("icons/pause")), Pause);
        button.IsForEscape = true;
        return button;
    }

    /// <summary>Only play can be paused: the button still stands there while a level is being won.</summary>
    private static void Pause() => ContextsContainer.Get<GamePlayStateManager>().OnApplicationPause();
}
