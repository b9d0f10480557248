using System.Diagnostics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Loop;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.UI.Hud;

/// <summary>End a level at once while the game is being debugged.</summary>
internal static class DebugButtons
{
    private const float WinDelay = 0.5f;

    public static IEnumerable<GameObject> Create()
    {
#if DEBUG
        if (Debugger.IsAttached)
            return [LevelWinButton(), LevelFailButton()];
#endif
        return [];
    }

    private static GameObject LevelWinButton() =>
        Button("icons/trophy/plain", () => Tween.Delay(WinDelay, () => ContextsContainer.Get<GamePlayStateManager>().WinState()));

    private static GameObject LevelFailButton() =>
        Button("icons/heart-broken/plain", () => ContextsContainer.Get<GamePlayStateManager>().StuckState());

    private static GameObject Button(string icon, Action click) =>
        new GameObject("Debug").With(Kit.PictureButton(RoundButton.Plate(RoundButton.Icon(icon)), click));
}
