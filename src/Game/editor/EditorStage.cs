using System.Numerics;
using Engine.Hosting;
using Engine.Staging;
using Modules.Contexts.GamePlay.Levels;
using Modules.Infrastructure;
using Modules.Staging;

namespace Modules.LevelEditor;

/// <summary>What the words of a stage script mean in the editor. During a test they mean what they do in the game.</summary>
public sealed class EditorStage(World world) : IStageGame
{
    private readonly GameStage _game = new(world);

    public Vector2 View => EditorMode.IsOnEditorContext ? new(1920, 1080) : StagePlayer.Upright;

    public bool IsAtRest => _game.IsAtRest;

    private static EditorManager Editor => ContextsContainer.EditorContext!.Container.GetInstance<EditorManager>()!;

    public Task OpenLevel(int number) => throw new StageException("The editor opens files: board FILE.");

    /// <summary>To be drawn on.</summary>
    public async Task OpenBoard(string levelFile)
    {
        await Opened();
        if (!File.Exists(levelFile) || !Editor.LoadLevel(File.ReadAllText(levelFile)))
            throw new StageException($"\"{levelFile}\" is no level that can be drawn here.");
        Editor.OnLevelKept(Path.GetFileNameWithoutExtension(levelFile));
    }

    public Task Win() => throw new StageException("A test is never won.");

    public void Lose() => _game.Lose();

    /// <summary>Ends a test.</summary>
    public async Task GoHome()
    {
        if (EditorMode.IsOn && !EditorMode.IsOnEditorContext)
            SignalBus.Get<TestLeftSignal>().Invoke();
        await Opened();
    }

    public Task BeginNextLevel() => throw NoPlayer();

    public Task AcceptAll() => throw NoPlayer();

    public Task OpenFeature(string name) => throw NoPlayer();

    public Task<string> DescribePlayer() => throw NoPlayer();

    public void Debug(string entry) => _game.Debug(entry);

    public void SetBackend(string how) => _game.SetBackend(how);

    public Vector2 PlaceOfCell(int x, int y)
    {
        if (!EditorMode.IsOnEditorContext)
            return _game.PlaceOfCell(x, y);
        var place = world.Camera!.WorldToScreen(Editor.EditorBoardPositionManager.PlaceOf(x, y));
        return new Vector2(place.X, place.Y);
    }

    /// <summary>The drawn board as a level file has it.</summary>
    public string DescribeState() => EditorMode.IsOnEditorContext ? Editor.GetLevelJsonAsString() : _game.DescribeState();

    private static StageException NoPlayer() => new("The editor has no player.");

    private Task Opened() => world.Time.Until(() => EditorMode.IsOnEditorContext && !CommandExecutor.IsExecuting);
}
