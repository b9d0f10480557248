using Modules.Infrastructure;

namespace Modules.Contexts.Application.Startup;

/// <summary>Hands over from start-up to the level editor, whose own scene does the rest.</summary>
public sealed class ApplicationSceneToEditorSceneCommand : ICommand
{
    public Task ExecuteAsync() => new LoadSceneCommand { SceneName = SceneNames.Editor, IsAdditive = true, IsAsync = true }.ExecuteAsync();
}
