using Engine.Animation;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.Sync;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.UI;
using Modules.Contexts.Home.BetweenLevels;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Loop;

/// <summary>Settles a level that the player gave up or quit.</summary>
public sealed class TryAgainState(TuneAfterEnding tune) : IState<GamePlayStateType>
{
    public GamePlayStateType StateType => GamePlayStateType.TryAgainState;

    public void Enter(GamePlayStateType previousState)
    {
        SignalBus.Get<StopMusic>().Invoke();
        Tweens.KillGameplay();
        tune.ReturnAfter(TuneAfterEnding.Quit);
        var player = ContextsContainer.Get<IPlayerService>();
        player.SetIsLevelInProgress(false);
        var levelManager = ContextsContainer.Get<ILevelManager>();
        var level = levelManager.CurrentLevel;
        var reason = level.LevelWinLoseHandler.GetLevelWinLoseReason();
        bool isLoss = previousState == GamePlayStateType.StuckState;
        var shares = ContextsContainer.Get<GameFeatures>().LevelLost;
        var lost = new LostLevel(player.GetLevel(), level.LevelStats.GetLevelDifficulty(), level.LevelStats.LevelAndLevelConfigModel, isLoss);
        shares.Tell(lost, end: Places.LevelLost.LevelIsEnded);
        SignalBus.Get<LevelLoseSignal>().Announce();

        if (isLoss)
            levelManager.Lose();
        else
            levelManager.Quit();
        SignalBus.Get<ClosePopUpSignal>().Invoke();
        level.LevelTimeTracker.SendLevelDurationEvent(isLoss ? 1 : 2, isLoss ? LevelEndType.Lose : LevelEndType.Quit);
        if (!isLoss)
            EventSender.Instance.SendLevelEvent(LevelState.Quit);
        ContextsContainer.HomeContext?.Container.GetInstance<ReturnToHomeSequenceService>()
            ?.LevelLoseOrQuit(level.LevelStats.LevelAndLevelConfigModel);
        shares.Tell(lost, first: Places.LevelLost.LevelIsEnded);
        if (isLoss)
            ContextsContainer.Get<SyncService>().TrySyncAllData(shouldFetchSegment: false);

        var flow = ContextsContainer.Get<TryAgainFlowService>();
        flow.SetTryAgainOpenPlace(isLoss ? TryAgainPopupOpenPlace.Stuck : TryAgainPopupOpenPlace.Quit);
        flow.Execute();
        if (isLoss)
            EventSender.Instance.SendLevelEventWithStuckReason(LevelState.Lose, reason);
    }
}
