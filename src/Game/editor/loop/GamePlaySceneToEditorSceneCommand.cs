using Modules.Contexts.Application.Startup;
using Modules.Contexts.GamePlay.Levels;
using Modules.Infrastructure;

namespace Modules.LevelEditor;

/// <summary>Ends a test, however it stands, and lays the drawn board out again.</summary>
public sealed class GamePlaySceneToEditorSceneCommand : ICommand
{
    public async Task ExecuteAsync()
    {
        if (EditorMode.IsOnEditorContext || ContextsContainer.GamePlayContext is not { } play)
            return;
        var levels = play.Container.GetInstance<ILevelManager>()!;
        if (levels.CurrentLevel.IsStarted)
            levels.Quit();
        levels.Dispose();
        play.Container.GetInstance<IUIRoot>()!.Hide();
        play.Container.GetInstance<InputService>()!.Deactivate();
        SignalBus.Get<StopMusic>().Invoke();
        await new UnloadSceneCommand { SceneName = SceneNames.GamePlay }.ExecuteAsync();

        var editor = ContextsContainer.EditorContext!;
        ContextsContainer.CurrentContext = editor;
        ContextsContainer.ApplicationContext!.SetContextAsChild(editor);
        editor.Container.GetInstance<CanvasUIRoot>()!.Show();
        editor.Container.GetInstance<EditorManager>()!.ReturnToCachedLevel();
        editor.Container.GetInstance<GridRenderer>()!.Show();
        editor.Container.GetInstance<InputService>()!.CurrentInputSystem = editor.Container.GetInstance<EditorInputSystem>();
        await new BootstrapEditorContextCommand().ExecuteAsync();
    }
}
