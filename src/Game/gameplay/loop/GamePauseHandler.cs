using Engine.Scenes;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Loop;

/// <summary>Pauses a timed level when the window is minimised or another one is in front; one that only begins then, as soon as it has begun.</summary>
public sealed class GamePauseHandler : Component, IPauseHook, IFocusHook, IFrameHook
{
    private bool _isPauseDue;

    public void OnPause(bool isPaused) => OnLeft(isPaused);

    public void OnFocus(bool hasFocus) => OnLeft(!hasFocus);

    public void OnFrame(float seconds)
    {
        if (_isPauseDue)
            TryPause();
    }

    private void OnLeft(bool isAway)
    {
        _isPauseDue = isAway;
        OnFrame(0);
    }

    private void TryPause()
    {
        if (!ContextsContainer.IsGamePlayContext || ContextsContainer.GamePlayContext is not { Container: var container }
            || !container.GetInstance<RemoteConfigs>()!.FirebaseRemoteConfigs.RootLevelConfigModel.IsTimerEnabled)
            return;
        var play = container.GetInstance<GamePlayStateManager>()!;
        play.OnApplicationPause();
        _isPauseDue = play.CurrentState != GamePlayStateType.PauseMenuState; // once: whoever plays on knows what is in front
    }
}
