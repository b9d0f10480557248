using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Loop;

/// <summary>The one way into play. Does nothing when the scene was only made ready behind home.</summary>
public sealed class BootstrapGamePlayContextCommand : ICommand
{
    public Task ExecuteAsync()
    {
        if (ContextsContainer.IsGamePlayContext)
            ContextsContainer.Get<CameraService>().ShowGameplayCameraAndEnableInput();
        return Task.CompletedTask;
    }

    public void Dispose()
    {
    }
}
