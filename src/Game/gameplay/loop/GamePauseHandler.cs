using Engine.Scenes;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Loop;

/// <summary>Pauses a timed level when the window is minimised.</summary>
public sealed class GamePauseHandler : Component, IPauseHook
{
    public void OnPause(bool isPaused)
    {
        if (isPaused && ContextsContainer.IsGamePlayContext && ContextsContainer.GamePlayContext is { Container: var container }
            && container.GetInstance<RemoteConfigs>()!.FirebaseRemoteConfigs.RootLevelConfigModel.IsTimerEnabled)
            container.GetInstance<GamePlayStateManager>()!.OnApplicationPause();
    }
}
