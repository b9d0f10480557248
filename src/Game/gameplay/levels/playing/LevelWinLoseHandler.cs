using Engine.Animation;
using Modules.Contexts.Application.Player;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.Loop;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Levels;

/// <summary>
/// Decides when the board in play is won or lost. It looks only when nothing moves: after the last car has come to rest, after a
/// match has left the holder, and each frame for the time.
/// </summary>
public sealed class LevelWinLoseHandler(CellGrid cellGrid, LevelServices services, LevelTimer levelTimer) : IFrameUpdate, IDisposable
{
    private Tween? _tween;
    private InputBlock? _touches;
    private bool _isLevelWinRequested;
    private LevelWinLoseReason _levelWinLoseReason;
    private bool _checkNextFrame;
    private bool _isPaused;
    private bool _isInPlay;

    /// <summary>
    /// Until then, and after the end, it answers nobody: a match that is still leaving while the player goes home would find an empty board
    /// and win it.
    /// </summary>
    public void Start()
    {
        _isInPlay = true;
        services.CustomUpdater.AddFrameUpdate(this);
    }

    public void Dispose()
    {
        _isInPlay = false;
        services.CustomUpdater.RemoveFrameUpdate(this);
        _tween?.Kill();
        Reset();
    }

    public void Reset()
    {
        _levelWinLoseReason = LevelWinLoseReason.None;
        _isLevelWinRequested = _checkNextFrame = false;
        AllowTouches();
    }

    /// <summary>Nothing is decided behind a pop-up: whatever asks meanwhile is asked again when play goes on.</summary>
    public void Pause()
    {
        _isPaused = true;
        _checkNextFrame |= _isLevelWinRequested;
        _tween?.Kill();
        _isLevelWinRequested = false;
        AllowTouches();
    }

    public void Continue() => _isPaused = false;

    public LevelWinLoseReason GetLevelWinLoseReason() => _levelWinLoseReason;

    public bool IsTimeUp() => levelTimer.IsActive && levelTimer.IsTimeUp();

    /// <summary>The board is won or its time is up. Touches are off; the last cars and matches are still to be seen.</summary>
    public bool IsEnding => _isLevelWinRequested || IsTimeUp();

    public void FrameUpdate(float elapsedSeconds)
    {
        if (_isPaused)
            return;
        CheckAndApplyTimeIsUp();
        if (!_checkNextFrame)
            return;
        _checkNextFrame = false;
        CheckLevelWinOrLose();
    }

    public void CheckLevelWinOrLose()
    {
        if (MustWait() || _levelWinLoseReason != LevelWinLoseReason.None || !IsAtRest() || IsMatchLeaving())
            return;
        if (IsHolderFull())
            Lose(LevelWinLoseReason.NoSpace);
        else if (services.StackController.GetStackItemsCount() == 0)
            CheckLevelWin(services.LevelEndAnimationConfig.MatchLevelEndDelay);
    }

    /// <summary>Asks for the win after a delay, if nothing is left that has to go.</summary>
    public void CheckLevelWin(float delay)
    {
        if (MustWait() || _isLevelWinRequested || _levelWinLoseReason != LevelWinLoseReason.None || EditorMode.IsOn || !IsAllGone())
            return;
        BlockTouches();
        if (ContextsContainer.Get<IPlayerService>().GetLevel() <= FirstLevels.LastFlowing)
        {
            delay = services.LevelEndAnimationConfig.TutorialLevelEndDelay;
            services.GamePlayUI.Applaud();
        }

        _isLevelWinRequested = true;
        TryPlaySplitMoveSound(delay);
        _tween?.Kill();
        _tween = Tween.Delay(delay, Win);
    }

    private void Win()
    {
        _levelWinLoseReason = LevelWinLoseReason.Win;
        _isLevelWinRequested = false;
        ContextsContainer.Get<GamePlayStateManager>().WinState();
        AllowTouches(); // what follows has its own block by now
    }

    private void Lose(LevelWinLoseReason reason)
    {
        AllowTouches();
        _levelWinLoseReason = reason;
        ContextsContainer.Get<GamePlayStateManager>().StuckState();
    }

    private void CheckAndApplyTimeIsUp()
    {
        if (_levelWinLoseReason != LevelWinLoseReason.None || !IsTimeUp())
            return;
        BlockTouches();
        CheckLevelWin(0);
        if (!_isLevelWinRequested && IsAtRest() && !IsMatchLeaving())
            Lose(IsHolderFull() ? LevelWinLoseReason.NoSpace : LevelWinLoseReason.NoTime);
    }

    private bool MustWait()
    {
        _checkNextFrame |= _isPaused;
        return _isPaused || !_isInPlay;
    }

    private void BlockTouches() => _touches ??= new InputBlock();

    private void AllowTouches()
    {
        _touches?.Dispose();
        _touches = null;
    }

    private bool IsAtRest()
    {
        var traffic = services.LevelTrafficController;
        if (traffic.IsThereAnMovingItem())
            return false;
        if (!traffic.IsThereAnyPendingMove() && !services.MagnetLogicHandler.IsMagnetActive() && !services.ShuffleLogicHandler.IsShuffling)
            return true;
        _checkNextFrame = true;
        return false;
    }

    /// <summary>
    /// The end is decided when the three are gone and the others have closed up. A way on that is bought earlier could take the three for
    /// the cars that it parks, and free no place.
    /// </summary>
    private bool IsMatchLeaving() =>
        services.StackController.GetNonMatchingStackItemsCount() != services.StackController.GetStackItemsCount();

    private bool IsHolderFull() => services.StackController.GetNonMatchingStackItemsCount() >= HolderRules.StackCapacity;

    private bool IsAllGone() =>
        IsBoardEmpty() && !services.MagnetLogicHandler.IsMagnetActive()
        && services.SuperUndoLogicHandler.GetSuperUndoItems().Count == 0 && services.StackController.GetStackItemsCount() == 0;

    private bool IsBoardEmpty()
    {
        foreach (var cell in cellGrid.Cells)
            if (cell.BoardItem is { CanPreventLevelEnd: true } || cell.OverBoardItem is { CanPreventLevelEnd: true })
                return false;
        return true;
    }

    private void TryPlaySplitMoveSound(float delay)
    {
        if (!ContextsContainer.Get<ILevelManager>().IsInFinalSplit())
            Tween.Delay(Math.Max(0, delay - services.LevelEndAnimationConfig.SplitMoveSoundDelay),
                () => SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.WexmoorLevelEnter));
    }
}
