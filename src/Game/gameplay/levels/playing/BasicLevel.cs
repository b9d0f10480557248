using Engine.Hosting;
using Modules.Contexts.Application.Levels;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Loop;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Contexts.GamePlay.Teaching;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Levels;

/// <summary>One board in play, with all that belongs to it. Every board gets a new one, which listens to nothing before it starts.</summary>
public sealed class BasicLevel(LevelServices services) : ILevel
{
    private const int UsualSeconds = 300;

    private LevelStartAnimationHandler _levelStartAnimationHandler = null!;
    private int _splitIndex;

    public LiveBoard Board { get; private set; } = null!;

    public CellGrid CellGrid => Board.Grid;

    public SpawnerSystem SpawnerSystem => Board.Spawner;

    public MazePathFinder MazePathFinder => Board.Paths;

    public WallRenderABTestHandler WallRenderABTestHandler { get; private set; } = null!;

    public LevelTimer LevelTimer { get; private set; } = null!;

    public BoosterManager BoosterManager { get; private set; } = null!;

    public LevelTimeTracker LevelTimeTracker { get; private set; } = null!;

    public LevelWinLoseHandler LevelWinLoseHandler { get; private set; } = null!;

    public LevelStats LevelStats { get; private set; } = null!;

    public LevelStatusFollower LevelStatusFollower => Board.LevelStatusFollower;

    public LevelHistory LevelHistory => LevelStatusFollower.LevelHistory;

    public bool IsLevelEnd { get; private set; }

    /// <summary>Items stand on it: the next start needs a fresh one.</summary>
    public bool IsStarted { get; private set; }

    public void Initialize(int splitIndex)
    {
        _splitIndex = splitIndex;
        Board = services.Boards.Create();
        WallRenderABTestHandler = services.WallRenderers();
        _levelStartAnimationHandler = new LevelStartAnimationHandler(CellGrid);
        LevelTimeTracker = new LevelTimeTracker(World.Current.Clock);
        LevelTimer = new LevelTimer(services.CustomUpdater, services.IsTimerEnabled);
        BoosterManager = new BoosterManager(LevelTimer, services);
        LevelWinLoseHandler = new LevelWinLoseHandler(CellGrid, services, LevelTimer);
    }

    public void StartLevel(LevelAndLevelConfigModel model)
    {
        IsStarted = true;
        BoosterManager.Start();
        LevelWinLoseHandler.Start();
        ContextsContainer.Get<HintService>().ResetHintShowOnLevelOnce();
        PrepareLevel(model);
        LevelStats = new LevelStats(model, BoosterManager, CellGrid, _splitIndex);
        SignalBus.Get<OnLevelStartedSignal>().Announce();
    }

    public void PostStart()
    {
        LevelTimer.Resume();
        LevelTimeTracker.OnLevelStart();
        Board.BeginPlay();
        ContextsContainer.Get<GamePlayStateManager>().ActivePlayState();
        _levelStartAnimationHandler.PlayTunnelsOpenAnimation();
        ContextsContainer.Get<TutorialPopupService>().OnLevelStarted(_splitIndex);
    }

    public void Pause()
    {
        LevelTimer.Pause();
        LevelWinLoseHandler.Pause();
        ContextsContainer.Get<HintService>().UpdateState(false);
    }

    public void Continue()
    {
        LevelTimer.Resume();
        LevelWinLoseHandler.Continue();
        ContextsContainer.Get<HintService>().UpdateState(true);
    }

    public void OnLevelEnd()
    {
        IsLevelEnd = true;
        OnSplitEnd();
    }

    public void OnSplitEnd()
    {
        LevelTimer.Pause();
        StopListening();
        services.ShuffleLogicHandler.Stop();
        services.LevelTrafficController.DisableMovement();
        services.LevelTrafficController.Clear();
        services.StackView.StopLastSlotWarningAnimation();
        services.StackView.SetWarningAlpha(0);
    }

    /// <summary>A free car drives off if the holder has room; any other car shakes its head.</summary>
    public void OnBoardClicked(BoardPosition boardPosition)
    {
        if (CellGrid.GetAtPosition(boardPosition) is not { BoardItem: { } boardItem } cell)
            return;
        if (boardItem.GetComponent<CrossroadBoardItemSpawnerComponent>() is { } crossroad)
        {
            crossroad.PlayIdleAnimationForWaitingBoardItem();
        }
        else if (boardItem.IsEnabled && services.StackController.IsStackEmptyForNewItem())
        {
            TapAnswer.Accept();
            cell.CollectBoardItem();
            MazePathFinder.FindPathAfterClicked(boardPosition);
        }
        else
        {
            TapAnswer.Refuse(boardItem);
        }
    }

    public void OnUndoUsed(IBoardItem boardItem) =>
        boardItem.GetComponent<BoardItemUndoComponent>()?.DisableCells([.. MazePathFinder.FindPathAfterUndo()]);

    /// <summary>The board slid in from the side: its cells are where it stands now.</summary>
    public void RecalculateLevelPositions()
    {
        SpawnerSystem.ResetXOffset();
        SpawnerSystem.Initialize(CellGrid.Width, CellGrid.Height);
    }

    /// <summary>Smoke would hang in the air while its car slides by.</summary>
    public void SetSmoke(bool isActive)
    {
        foreach (var cell in CellGrid.Cells)
            if (cell.BoardItem?.GetComponent<IBoardItemVisual>() is not { } visual)
                continue;
            else if (isActive)
                visual.ActivateSmoke();
            else
                visual.DeactivateSmoke();
    }

    public void Dispose()
    {
        DisposeButDontDestroyBoardItems();
        DisposeBoardItems();
        services.Boards.DestroySystem.Dispose();
    }

    /// <summary>The board stays to be seen while the next one slides in.</summary>
    public void DisposeButDontDestroyBoardItems()
    {
        StopListening();
        LevelStatusFollower.Dispose();
        BoosterManager.Dispose();
        LevelTimer.Dispose();
        LevelTimeTracker.Dispose();
        LevelStats?.Dispose();
        LevelWinLoseHandler.Dispose();
        services.BoardPositionInfoProvider.Dispose();
        if (!IsStarted)
            return; // the holder begins with the board
        services.StackController.Dispose();
        services.SuperUndoLogicHandler.Dispose();
    }

    public void DisposeBoardItems()
    {
        CellGrid.Dispose();
        WallRenderABTestHandler.Dispose();
    }

    /// <summary>The order matters: each step relies on the ones before it.</summary>
    private void PrepareLevel(LevelAndLevelConfigModel model)
    {
        services.StackController.Initialize();
        services.SuperUndoLogicHandler.Initialize();
        SignalBus.Get<EnableInputSignal>().Invoke();
        StopListening();
        SignalBus.Get<OnBoardIndexClickedSignal>().Subscribe(OnBoardClicked);
        SignalBus.Get<OnUndoUsed>().Subscribe(OnUndoUsed);

        services.LevelTrafficController.Grid = CellGrid;
        services.ShuffleLogicHandler.SetCellGrid(CellGrid);
        services.MagnetLogicHandler.SetCellGrid(CellGrid);
        Board.SetUp(model.LevelModels[_splitIndex]);
        WallRenderABTestHandler.Initialize(CellGrid);
        WallRenderABTestHandler.CreateFlowersOnOutOfBoard(SpawnerSystem.XOffset);
        WallRenderABTestHandler.RenderWalls();
        LevelStatusFollower.Initialize(CellGrid);
        services.BoardPositionInfoProvider.SetCellGrid(CellGrid);

        int duration = model.LevelConfigModel.LevelDuration;
        LevelTimer.Start(duration == 0 ? UsualSeconds : duration);
        LevelTimer.Pause();
    }

    private void StopListening() => SignalBus.Leave(this);
}
