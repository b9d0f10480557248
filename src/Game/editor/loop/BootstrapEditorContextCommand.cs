using Modules.Contexts.GamePlay.Levels;
using Modules.Infrastructure;

namespace Modules.LevelEditor;

/// <summary>Shows the editor, at the start and after each test.</summary>
public sealed class BootstrapEditorContextCommand : ICommand
{
    public Task ExecuteAsync()
    {
        EditorMode.IsOnEditorContext = true;
        ContextsContainer.Get<CameraService>().ShowEditorCameraAndEnableInput();
        SignalBus.Get<EnableInputSystemSignal>().Invoke();
        ContextsContainer.Get<IPopUpService>().SetParentTransform(ContextsContainer.Get<CanvasUIRoot>().Transform);
        return Task.CompletedTask;
    }
}
