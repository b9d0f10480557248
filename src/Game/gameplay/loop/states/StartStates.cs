using Engine.Animation;
using Engine.Hosting;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.Player;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Lives;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Loop;

public sealed class FromHomeToGamePlayState : IState<GamePlayStateType>
{
    public GamePlayStateType StateType => GamePlayStateType.FromHomeToGamePlayState;

    public void Enter(GamePlayStateType previousState)
    {
        SignalBus.Get<HideBoosterButtonsImmediately>().Invoke();
        SignalBus.Get<HideLevelTextImmediately>().Invoke();
        ContextsContainer.Get<GamePlayStateManager>().LevelInit();
    }
}

/// <summary>Spends a life, marks the level as begun, and starts it.</summary>
public sealed class LevelInit : IState<GamePlayStateType>
{
    public GamePlayStateType StateType => GamePlayStateType.LevelInit;

    public void Enter(GamePlayStateType previousState)
    {
        SignalBus.Get<DisableCoinCurrencySortOrderPrioritySignal>().Invoke();
        SignalBus.Get<CloseAllPopUpsSignal>().Invoke();
        var player = ContextsContainer.Get<IPlayerService>();
        var levels = ContextsContainer.Get<ILevelManager>();
        LevelLife.Take();
        player.SetIsLevelInProgress(true);
        var difficulty = ContextsContainer.Get<ILevelModelService>().GetLevelDifficulty(player.GetLevel());
        ContextsContainer.Get<GameFeatures>().LevelStarted.Tell(new StartedLevel(player.GetLevel(), difficulty));
        try
        {
            levels.Start();
        }
        catch (Exception e)
        {
            FirebaseCrashlyticsWrapper.LogExceptionImportant("LevelInit Enter", e);
            ContextsContainer.Get<GamePlayStateManager>().LeaveBrokenLevel();
            return;
        }

        World.Current.Backstage.GiveBackUnseen?.Invoke();
        player.IncreaseRetryCount();
        EventSender.Instance.SendLevelEvent(LevelState.Playing);
        SignalBus.Get<PlayMusic>().Invoke(SoundType.WexmoorMusic);
    }
}

public sealed class ActivePlayState : IState<GamePlayStateType>
{
    public GamePlayStateType StateType => GamePlayStateType.ActivePlayState;

    public void Enter(GamePlayStateType previousState)
    {
        ContextsContainer.Get<ILevelManager>().Continue();
        SignalBus.Get<PlayMusic>().Invoke(SoundType.WexmoorMusic);
    }

    public void Exit(GamePlayStateType nextState) => ContextsContainer.Get<ILevelManager>().Pause();
}

public sealed class GamePauseState : IState<GamePlayStateType>
{
    public GamePlayStateType StateType => GamePlayStateType.GamePauseState;
}

public sealed class MoveToNextSplit : IState<GamePlayStateType>
{
    public GamePlayStateType StateType => GamePlayStateType.MoveToNextSplit;

    public void Enter(GamePlayStateType previousState)
    {
        Tweens.KillGameplay();
        SignalBus.Get<ClosePopUpSignal>().Invoke();
        ContextsContainer.Get<ILevelManager>().MoveNextSplit();
    }
}
