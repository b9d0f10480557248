using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Contexts.GamePlay.Teaching;
using Modules.Contexts.GamePlay.UI;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Loop;

/// <summary>The one way into play.</summary>
public sealed class BootstrapGamePlayContextCommand : ICommand
{
    public Task ExecuteAsync()
    {
        if (!ContextsContainer.IsGamePlayContext)
            return Task.CompletedTask;
        ContextsContainer.Get<CameraService>().ShowGameplayCameraAndEnableInput();
        SignalBus.Get<DisableInputSignal>().Invoke();
        ContextsContainer.Get<IPopUpService>().SetParentTransform(ContextsContainer.Get<GameplayUIParent>().Transform);
        ContextsContainer.Get<GamePlayStateManager>().FromHomeToGamePlayState();
        var updater = ContextsContainer.Get<CustomUpdater>();
        updater.AddFrameUpdate(ContextsContainer.Get<LevelTrafficController>());
        updater.AddFrameUpdate(ContextsContainer.Get<ShuffleWhirlpoolAnimationHandler>());
        updater.AddFrameUpdate(ContextsContainer.Get<StackController>());
        var hints = ContextsContainer.Get<HintService>();
        if (hints.ShouldAddFrameUpdate())
            updater.AddFrameUpdate(hints);
        return Task.CompletedTask;
    }
}
