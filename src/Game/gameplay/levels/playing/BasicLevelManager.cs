using Engine.Animation;
using Engine.Hosting;
using Engine.Time;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Levels;
using Modules.Contexts.Application.Player;
using Modules.Contexts.GamePlay.Loop;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Contexts.GamePlay.Teaching;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Levels;

public sealed class BasicLevelManager(
    LevelServices services, IPlayerService playerService, ILevelModelService levelModelService, GamePlayStateManager states) : ILevelManager
{
    // The button that led here speaks first.
    private const float EnterSoundDelay = 0.1f;

    private BasicLevel _level = null!;
    private LevelAndLevelConfigModel _levelAndLevelConfigModel = null!;
    private int _splitIndex;

    public BasicLevel CurrentLevel => _level;

    public LevelState LevelState { get; private set; }

    public bool HasCostLife { get; set; }

    /// <summary>Played in place of the player's level, to try out a level file.</summary>
    public LevelAndLevelConfigModel? LevelOnTrial { get; set; }

    public void Initialize()
    {
        LevelState = LevelState.None;
        _splitIndex = 0;
        _level = new BasicLevel(services);
        _level.Initialize(_splitIndex);
    }

    /// <summary>Releases the board. Who still asks for it finds it empty; the next start builds a new one.</summary>
    public void Dispose()
    {
        LevelState = LevelState.None;
        services.LevelSplitMover.Stop();
        _level.Dispose();
    }

    public void Start()
    {
        Tweens.KillGameplay();
        if (_level.IsStarted)
        {
            _level.Dispose();
            Initialize();
        }

        LevelState = LevelState.Playing;
        ContextsContainer.Get<PlayableTutorialSystem>().HideTutorialText();
        LoadLevel();
        services.GamePlayUI.OnLevelStart(_levelAndLevelConfigModel, _splitIndex);
        services.GamePlayUI.LightUp();
        _level.StartLevel(_levelAndLevelConfigModel);
        EnableLevel();
        _level.PostStart();
        Tween.Delay(EnterSoundDelay, PlayEnterSound);
    }

    public void Pause()
    {
        DisableLevel();
        LevelState = LevelState.Pause;
        _level.Pause();
    }

    public void Continue()
    {
        EnableLevel();
        LevelState = LevelState.Playing;
        _level.Continue();
    }

    public void Stuck()
    {
        DisableLevel();
        LevelState = LevelState.Stuck;
        _level.Pause();
    }

    public void PlayOn()
    {
        EnableLevel();
        LevelState = IsInFinalSplit() ? LevelState.PlayOn : LevelState.SplitPlayOn;
        _level.LevelStats.PlayOnUsage++;
        _level.LevelWinLoseHandler.Reset();
        _level.Continue();
    }

    public void Lose() => End(LevelState.Lose);

    public void Quit() => End(LevelState.Quit);

    public void Win()
    {
        DisableLevel();
        End(LevelState.Win);
    }

    public void MoveNextSplit() => MoveNextSplitAsync().Forget();

    public ILevel GetLevel() => _level;

    public bool IsInFinalSplit() => _splitIndex + 1 >= _levelAndLevelConfigModel.LevelModels.Count;

    private static void PlayEnterSound() => SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.WexmoorLevelEnter);

    private void End(LevelState state)
    {
        _level.OnLevelEnd();
        LevelState = state;
    }

    private void LoadLevel()
    {
        _levelAndLevelConfigModel = LevelOnTrial ?? levelModelService.GetLevelAndLevelConfigModelAsync(playerService.GetLevel());
        playerService.SaveLastSelectedSeedIds(_levelAndLevelConfigModel.SelectedSeedIds);
        SetMood(_levelAndLevelConfigModel.LevelConfigModel.GetLevelDifficulty() == LevelDifficultyType.Regular ? "" : "Hard");
    }

    private static void SetMood(string mood)
    {
        if (World.Current.Audio.Mood == mood)
            return;
        SignalBus.Get<StopMusic>().Invoke();
        World.Current.Audio.Mood = mood;
    }

    private async Task MoveNextSplitAsync()
    {
        using var block = new InputBlock();
        var old = _level;
        bool isBuilt = false;
        try
        {
            SignalBus.Get<DisableBoosterUsage>().Invoke();
            EventSender.Instance.SendLevelEvent(LevelState.SplitWin);
            old.OnLevelEnd();
            old.DisposeButDontDestroyBoardItems();
            if (IsInFinalSplit())
            {
                // The first levels flow into each other; the win has already raised the player's level.
                _splitIndex = 0;
                HasCostLife = false;
                LoadLevel();
                playerService.IncreaseRetryCount();
            }
            else
            {
                _splitIndex++;
            }

            _level = new BasicLevel(services);
            _level.Initialize(_splitIndex);
            _level.BoosterManager.DisableBoosterUsage();
            _level.SpawnerSystem.AddXOffset(services.LevelSplitMover.Distance);
            _level.StartLevel(_levelAndLevelConfigModel);
            isBuilt = true;
            _level.SetSmoke(false);
            services.GamePlayUI.OnLevelStart(_levelAndLevelConfigModel, _splitIndex);
            PlayEnterSound();
            await services.LevelSplitMover.ChangeLevels(old, _level);
        }
        catch (Exception e)
        {
            FirebaseCrashlyticsWrapper.LogExceptionImportant("BasicLevelManager MoveNextSplit", e);
        }

        ContextsContainer.Get<PlayableTutorialSystem>().HideTutorialText();
        old.DisposeBoardItems();
        if (LevelState == LevelState.None)
            return; // play was left meanwhile
        if (!isBuilt)
        {
            states.LeaveBrokenLevel();
            return;
        }

        // However the board came here, it is played now.
        LevelState = LevelState.Playing;
        _level.RecalculateLevelPositions();
        _level.SetSmoke(true);
        EnableLevel();
        SignalBus.Get<EnableBoosterUsage>().Invoke();
        block.Dispose();
        _level.PostStart();
    }

    private void EnableLevel()
    {
        SignalBus.Get<EnableInputSystemSignal>().Invoke();
        services.LevelTrafficController.EnableMovement();
    }

    private void DisableLevel()
    {
        SignalBus.Get<DisableInputSystemSignal>().Invoke();
        services.LevelTrafficController.DisableMovement();
    }
}
