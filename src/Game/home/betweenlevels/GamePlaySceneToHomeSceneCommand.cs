using Engine.Hosting;
using Modules.Contexts.Application.Startup;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Contexts.GamePlay.Teaching;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.BetweenLevels;

/// <summary>From play back home, where the results of the level are shown.</summary>
public sealed class GamePlaySceneToHomeSceneCommand : ICommand
{
    public Task ExecuteAsync()
    {
        var home = ContextsContainer.HomeContext!;
        LeavePlay(home);
        home.Container.GetInstance<IUIRoot>()!.Show();
        World.Current.Scenes.ActiveScene = World.Current.Scenes.Find(SceneNames.Home);
        ContextsContainer.Get<CameraService>().ShowHomeCameraAndEnableInput();
        SignalBus.Get<SwipeHomeImmediatelySignal>().Invoke();
        SignalBus.Get<ContextChangedSignal>().Announce();
        home.Container.GetInstance<ReturnToHomeSequenceService>()!.Execute();
        return Task.CompletedTask;
    }

    /// <summary>Play rests, unseen, until it is needed again. Nothing is shown in its place yet.</summary>
    public static void LeavePlay(SceneContext next)
    {
        SignalBus.Get<SceneIsChangingSignal>().Announce();
        SignalBus.Get<StopMusic>().Invoke();
        var play = ContextsContainer.GamePlayContext!;
        ContextsContainer.Get<IPopUpService>().SetParentTransform(null);
        play.Container.GetInstance<IUIRoot>()!.Hide();
        ContextsContainer.Get<InputService>().Deactivate();
        var updater = ContextsContainer.Get<CustomUpdater>();
        updater.RemoveFrameUpdate(play.Container.GetInstance<LevelTrafficController>()!);
        updater.RemoveFrameUpdate(play.Container.GetInstance<ShuffleWhirlpoolAnimationHandler>()!);
        updater.RemoveFrameUpdate(play.Container.GetInstance<StackController>()!);
        updater.RemoveFrameUpdate(play.Container.GetInstance<HintService>()!);

        ContextsContainer.CurrentContext = next;
    }
}
