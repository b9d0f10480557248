using Engine.Animation;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.Sync;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Lives;
using Modules.Contexts.GamePlay.UI;
using Modules.Contexts.Home.BetweenLevels;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Loop;

/// <summary>The one place where a win is settled.</summary>
public sealed class WinState(TuneAfterEnding tune) : IState<GamePlayStateType>
{
    public GamePlayStateType StateType => GamePlayStateType.WinState;

    public void Enter(GamePlayStateType previousState)
    {
        var levelManager = ContextsContainer.Get<ILevelManager>();
        var player = ContextsContainer.Get<IPlayerService>();
        levelManager.Pause();
        if (!levelManager.IsInFinalSplit())
            ContextsContainer.Get<GamePlayStateManager>().MoveToNextSplitState();
        else if (player.GetLevel() <= FirstLevels.LastFlowing)
            WinFlowingLevel(levelManager, player);
        else
            WinLevel(levelManager, player);
    }

    /// <summary>The first levels flow into each other without pop-ups or coins.</summary>
    private static void WinFlowingLevel(ILevelManager levelManager, IPlayerService player)
    {
        ContextsContainer.Get<CarSkidMarkLineService>().DisableAllSkids();
        LevelLife.GiveBack();
        levelManager.CurrentLevel.LevelTimeTracker.SendLevelDurationEvent(0, LevelEndType.Win);
        if (player.GetLevel() == player.GetReachedLevel()) // whoever left them before plays them all again
            player.TryIncreaseFirstTryLevelWinCount();
        player.IncreaseLevel();
        SignalBus.Get<PlayVibrationSignal>().Invoke(VibrationType.LevelWin);
        SignalBus.Get<LevelWinSignal>().Announce();
        SignalBus.Get<LevelIncreasedSignal>().Announce();
        ContextsContainer.Get<GamePlayStateManager>().MoveToNextSplitState();
    }

    private void WinLevel(ILevelManager levelManager, IPlayerService player)
    {
        player.SetIsLevelInProgress(false);
        SignalBus.Get<StopMusic>().Invoke();
        Tweens.KillGameplay();
        tune.ReturnAfter(TuneAfterEnding.Win);
        SignalBus.Get<CloseAllPopUpsSignal>().Invoke();
        SignalBus.Get<ForceCloseInLevelSettingsSignal>().Invoke();
        EventSender.Instance.SendLevelEvent(LevelState.Win);

        var stats = levelManager.CurrentLevel.LevelStats;
        var difficulty = stats.GetLevelDifficulty();
        ContextsContainer.Get<IParticleService>().SetAllParticlesAsAvailable();
        ContextsContainer.Get<CarSkidMarkLineService>().DisableAllSkids();
        LevelLife.GiveBack();
        levelManager.CurrentLevel.LevelTimeTracker.SendLevelDurationEvent(0, LevelEndType.Win);
        levelManager.Win();
        var shares = ContextsContainer.Get<GameFeatures>().LevelWon;
        var won = new WonLevel(player.GetLevel(), difficulty, stats.LevelAndLevelConfigModel);
        shares.Tell(won, end: Places.LevelWon.LevelIsRaised);
        player.TryIncreaseFirstTryLevelWinCount();
        player.IncreaseLevel();
        shares.Tell(won, first: Places.LevelWon.LevelIsRaised);
        SignalBus.Get<PlayVibrationSignal>().Invoke(VibrationType.LevelWin);
        ContextsContainer.HomeContext?.Container.GetInstance<ReturnToHomeSequenceService>()?.LevelWin(stats.LevelAndLevelConfigModel);
        SignalBus.Get<OpenPopUpSignal>().Invoke(new LevelCongratsPopupArguments
        {
            ShouldShowWinPopup = won.Number != FirstLevels.WithoutCoins,
            Difficulty = difficulty,
        });
        ContextsContainer.Get<SyncService>().TrySyncAllData(shouldFetchSegment: false);
        SignalBus.Get<LevelWinSignal>().Announce();
        SignalBus.Get<PermanentLeaderboardUpdatedSignal>().Announce();
        SignalBus.Get<LevelIncreasedSignal>().Announce();
    }
}
