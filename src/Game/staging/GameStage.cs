using System.Numerics;
using Engine.Hosting;
using Engine.Staging;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.Levels;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.Startup;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Loop;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Contexts.Home.BetweenLevels;
using Modules.Infrastructure;

namespace Modules.Staging;

/// <summary>What the words of a stage script mean in this game.</summary>
public sealed class GameStage(World world) : IStageGame
{
    private readonly StageFinger _finger = new(world);

    public bool IsAtRest => IsIdle && !IsTrafficMoving;

    /// <summary>A command may itself wait for somebody to answer a pop-up.</summary>
    private static bool IsIdle => !CommandExecutor.IsExecuting || InputBlock.Open.Count == 0
        && ContextsContainer.ApplicationContext?.Container.GetInstance<IPopUpService>()?.GetPopUp<PopUp>() is { IsAtRest: true };

    /// <summary>While a lesson or a pause holds play, cars stand where they are.</summary>
    private static bool IsTrafficMoving =>
        Level is not { LevelState: LevelState.Pause }
        && ContextsContainer.GamePlayContext?.Container.GetInstance<LevelTrafficController>() is { } traffic
        && (traffic.IsThereAnMovingItem() || traffic.IsThereAnyPendingMove() || traffic.LevelSplitMover is { IsMoving: true }
            || Level!.CurrentLevel.Board.IsInMotion);

    private static ILevelManager? Level => ContextsContainer.GamePlayContext?.Container.GetInstance<ILevelManager>();

    public async Task OpenLevel(int number)
    {
        await StartedUp();
        await Play(number, null);
    }

    public async Task OpenBoard(string levelFile)
    {
        var board = ReadBoard(levelFile); // at once: game time doesn't wait for a disk
        await StartedUp();
        // Later levels end with their pop-ups instead of flowing into the next one.
        int level = Math.Max(FirstLevels.FirstFromHome, ContextsContainer.Get<IPlayerService>().GetLevel());
        var difficulty = ContextsContainer.Get<ILevelModelService>().GetLevelDifficulty(level);
        await Play(level, new LevelAndLevelConfigModel
        {
            LevelConfigModel = new() { IsHard = difficulty == LevelDifficultyType.Hard, IsSuperHard = difficulty == LevelDifficultyType.SuperHard },
            LevelNameForUsers = board.LevelId ?? Path.GetFileNameWithoutExtension(levelFile),
            LevelModels = [board],
            SelectedSeedIds = [Path.GetFileNameWithoutExtension(levelFile)],
        });
    }

    public async Task Win()
    {
        for (bool isLast = false; !isLast;)
        {
            var (levels, states) = InPlay();
            isLast = levels.IsInFinalSplit();
            states.WinState();
            if (!isLast)
                await world.Time.Until(() => states.CurrentState == GamePlayStateType.ActivePlayState);
        }
    }

    public void Lose()
    {
        var (_, states) = InPlay();
        states.StuckState();
        states.TryAgainState();
    }

    public async Task GoHome()
    {
        await StartedUp();
        if (ContextsContainer.IsGamePlayContext)
            ContextsContainer.Get<GamePlayStateManager>().GamePlaySceneToHomeSceneState();
        await world.Time.Until(() => ContextsContainer.IsHomeContext && IsIdle && InputBlock.Open.Count == 0);
    }

    public async Task BeginNextLevel()
    {
        await StartedUp();
        await _finger.BeginNext();
    }

    public async Task AcceptAll()
    {
        await StartedUp(isIdle: false); // a command may itself wait for what is accepted here
        await _finger.AcceptAll();
    }

    public async Task OpenFeature(string name)
    {
        await StartedUp(isIdle: false);
        var features = ContextsContainer.Get<GameFeatures>().OnStage;
        if (!features.TryGetValue(name, out var feature))
            throw new StageException($"there is no feature \"{name}\"; there are: {string.Join(", ", features.Keys)}");
        if (ContextsContainer.IsHomeContext && feature.Door()?.Object.GetBelow<Button>() is { } door)
            await _finger.Press(door);
    }

    public async Task<string> DescribePlayer()
    {
        await StartedUp(isIdle: false);
        return PlayerState.Describe();
    }

    public void Debug(string entry)
    {
        var entries = ContextsContainer.Get<GameFeatures>().Debug;
        var chosen = entries.Find(known => entry.Equals(known.ToString(), StringComparison.OrdinalIgnoreCase))
            ?? throw new StageException($"there is no entry \"{entry}\"; there are: {string.Join(", ", entries)}");
        chosen.Run();
    }

    public void SetBackend(string how)
    {
        var trouble = BackendTrouble.Parse(how);
        if (trouble is null && how != "on")
            throw new StageException($"\"{how}\" is none of on, off, late, empty, garbage and a status such as 425");
        BuiltInBackend.Current.Suffer(trouble);
    }

    public Vector2 PlaceOfCell(int x, int y)
    {
        var cell = Level?.CurrentLevel.CellGrid.GetAtPosition(x, y) ?? throw new StageException($"The board has no cell {x} {y}.");
        var place = world.Camera!.WorldToScreen(cell.WorldPosition);
        return new Vector2(place.X, place.Y);
    }

    public string DescribeState() =>
        GameState.Describe(Level is { CurrentLevel.IsStarted: true } levels ? levels : throw new StageException("No level is being played."));

    private static (ILevelManager Levels, GamePlayStateManager States) InPlay() =>
        Level is { } levels && ContextsContainer.IsGamePlayContext
        && ContextsContainer.Get<GamePlayStateManager>() is { CurrentState: GamePlayStateType.ActivePlayState } states
            ? (levels, states)
            : throw new StageException("No level is being played.");

    private static LevelModel ReadBoard(string levelFile)
    {
        try
        {
            var board = LevelModelUtils.Read(File.ReadAllText(levelFile));
            return BoardFaults.Of(board) is [var fault, ..] ? throw new StageException($"This board can't be played: {fault}.") : board;
        }
        catch (Exception error) when (error is LevelFileException or IOException or UnauthorizedAccessException)
        {
            throw new StageException(error.Message);
        }
    }

    /// <summary>A new player is asked for the terms first.</summary>
    private async Task StartedUp(bool isIdle = true)
    {
        while (isIdle && !IsIdle || !(ContextsContainer.IsHomeContext || ContextsContainer.IsGamePlayContext)
            || ContextsContainer.HomeContext is null)
        {
            foreach (var root in world.Scenes.Find(SceneNames.Application)?.Roots ?? [])
                root.GetBelow<TermsOfUseController>()?.CompleteShowTask();
            await world.Time.NextFrame();
        }
    }

    private async Task Play(int level, LevelAndLevelConfigModel? onTrial)
    {
        var player = ContextsContainer.Get<IPlayerService>();
        player.IncreaseLevel(); // forgets earlier tries, which would bring another board than the first
        player.SetLevel(level);
        await new PreloadPlaySceneInHomeSceneCommand().ExecuteAsync();
        var levels = (BasicLevelManager)Level!;
        levels.LevelOnTrial = onTrial;
        if (ContextsContainer.IsGamePlayContext)
            ContextsContainer.Get<GamePlayStateManager>().LevelInit();
        else
        {
            SignalBus.Get<PlayPressedSignal>().Announce();
            CommandExecutor.QueueCommand(CommandPool.GetCommand<HomeSceneToGamePlaySceneCommand>());
        }

        // A lesson may hold the level right at its start.
        await world.Time.Until(() => !CommandExecutor.IsExecuting && levels.LevelState is LevelState.Playing or LevelState.Pause && IsAtRest);
    }
}
