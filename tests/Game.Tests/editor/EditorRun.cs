using Engine.Hosting;
using Game.Tests.Play;
using Modules;
using Modules.Contexts.GamePlay.Levels;
using Modules.Infrastructure;
using Modules.LevelEditor;

namespace Game.Tests.Editor;

/// <summary>The whole editor from its start, in the hands of an author.</summary>
public abstract class EditorRun : GameTest
{
    private readonly Files _files = new();

    protected EditorRun()
        : base(new WorldOptions { Width = 1280, Height = 800 })
    {
        Author = new PlayedGame(Host);
        GameStart.BeginEditor(World);
        Author.RunUntil(() => EditorMode.IsOnEditorContext && !CommandExecutor.IsExecuting, "the editor is open");
        ContextsContainer.EditorContext!.Container.RegisterSingletonUsingInstance<IFileBrowser>(_files);
        SignalBus.Get<InformTextSignal>().Subscribe(Said.Add);
    }

    protected PlayedGame Author { get; }

    /// <summary>All that the cat has said.</summary>
    protected List<string> Said { get; } = [];

    /// <summary>What the author chooses when asked for a file.</summary>
    protected string? ChosenFile
    {
        get => _files.Chosen;
        set => _files.Chosen = value;
    }

    protected static EditorManager Editor => ContextsContainer.EditorContext!.Container.GetInstance<EditorManager>()!;

    protected void Touch(int x, int y) => Author.TapAt(Editor.EditorBoardPositionManager.PlaceOf(x, y));

    /// <summary>In the layer that is shown.</summary>
    protected void TouchLayer(int x, int y) => Author.TapAt(Editor.DetailsEditorBoardPositionManager.PlaceOf(x, y));

    protected void Test()
    {
        Author.TapButton("Test");
        Author.RunUntil(() => !CommandExecutor.IsExecuting, "the test has begun");
    }

    protected void Leave()
    {
        Author.TapButton("Back to editor");
        Author.RunUntil(() => EditorMode.IsOnEditorContext && !CommandExecutor.IsExecuting, "the editor is back");
    }

    private sealed class Files : IFileBrowser
    {
        public string? Chosen { get; set; }

        public Task<string?> Ask(FileDialog dialog) => Task.FromResult(Chosen);
    }
}
