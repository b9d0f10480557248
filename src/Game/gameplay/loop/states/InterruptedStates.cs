using Engine.Animation;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Contexts.GamePlay.UI;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Loop;

public sealed class PauseMenuState : IState<GamePlayStateType>
{
    public GamePlayStateType StateType => GamePlayStateType.PauseMenuState;

    public void Enter(GamePlayStateType previousState)
    {
        SignalBus.Get<EnableCoinCurrencySortOrderPrioritySignal>().Invoke();
        SignalBus.Get<OpenPopUpSignal>().Invoke(new PopUpArguments { Name = nameof(LevelPausePopup) });
        SignalBus.Get<HideBoosterButtonsWithQuitDelay>().Invoke();
        SignalBus.Get<HideLevelTextQuit>().Invoke();
    }

    public void Exit(GamePlayStateType nextState)
    {
        SignalBus.Get<DisableCoinCurrencySortOrderPrioritySignal>().Invoke();
        if (nextState != GamePlayStateType.ActivePlayState)
            return;
        SignalBus.Get<CloseAllPopUpsSignal>().Invoke();
        SignalBus.Get<ShowBoosterButtonsWithQuitDelay>().Invoke();
        SignalBus.Get<ShowLevelTextQuit>().Invoke();
    }
}

/// <summary>No place or no time is left: the player may buy a way on, or give up.</summary>
public sealed class StuckState(TuneAfterEnding tune) : IState<GamePlayStateType>
{
    private const float LoseSoundDelay = 0.5f;

    public GamePlayStateType StateType => GamePlayStateType.StuckState;

    public void Enter(GamePlayStateType previousState)
    {
        SignalBus.Get<RefreshInputsSignal>().Invoke();
        SignalBus.Get<StopMusic>().Invoke();
        Tween.Delay(LoseSoundDelay, () =>
        {
            SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.LevelLose);
            SignalBus.Get<PlayVibrationSignal>().Invoke(VibrationType.LevelLose);
        });
        tune.ReturnAfter(TuneAfterEnding.Loss);
        var levelManager = ContextsContainer.Get<ILevelManager>();
        levelManager.Stuck();
        SignalBus.Get<EnableCoinCurrencySortOrderPrioritySignal>().Invoke();
        var reason = levelManager.CurrentLevel.LevelWinLoseHandler.GetLevelWinLoseReason();
        ContextsContainer.Get<StackController>().Sigh(isFull: reason == LevelWinLoseReason.NoSpace);
        SignalBus.Get<OpenPopUpSignal>().Invoke(new StuckPopupArguments(reason));
        EventSender.Instance.SendLevelEventWithStuckReason(LevelState.Stuck, reason);
    }

    public void Exit(GamePlayStateType nextState)
    {
        if (nextState != GamePlayStateType.ActivePlayState)
            return;
        tune.StopWaiting(); // it plays again at once, and the player may soon lose again
        ContextsContainer.Get<StackController>().StopAlarm();
        SignalBus.Get<ClosePopUpSignal>().Invoke();
        SignalBus.Get<DisableCoinCurrencySortOrderPrioritySignal>().Invoke();
        SignalBus.Get<ShowBoosterButtons>().Invoke();
        SignalBus.Get<ShowLevelTextStuck>().Invoke();
        var levelManager = ContextsContainer.Get<ILevelManager>();
        var state = levelManager.IsInFinalSplit() ? LevelState.PlayOn : LevelState.SplitPlayOn;
        EventSender.Instance.SendLevelEventWithStuckReason(state, levelManager.CurrentLevel.LevelWinLoseHandler.GetLevelWinLoseReason());
        levelManager.PlayOn();
    }
}

public sealed class GamePlaySceneToHomeSceneState : IState<GamePlayStateType>
{
    public GamePlayStateType StateType => GamePlayStateType.GamePlaySceneToHomeSceneState;

    public void Enter(GamePlayStateType previousState)
    {
        SignalBus.Get<ClosePopUpSignal>().Invoke();
        if (EditorMode.IsOn)
        {
            SignalBus.Get<TestLeftSignal>().Invoke();
            return;
        }

        ContextsContainer.Get<ILevelManager>().Dispose();
        CommandExecutor.QueueCommand(CommandPool.GetCommand<Home.BetweenLevels.GamePlaySceneToHomeSceneCommand>());
    }
}
