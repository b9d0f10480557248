using Engine.Hosting;
using Engine.Scenes;
using Engine.Time;

namespace Modules.Infrastructure;

/// <summary>
/// Registers a scene's services and starts them as soon as the scene comes to life. Stands beside the scene's <see cref="SceneContext"/>.
/// </summary>
public abstract class MonoInstaller : Component, ISceneInstaller, IInstaller
{
    private SceneContext? _sceneContext;

    /// <summary>Ends when the scene's services are ready.</summary>
    public Task Started { get; private set; } = Task.CompletedTask;

    protected SceneContext SceneContext => _sceneContext ??= Object.Get<SceneContext>()
        ?? throw new InvalidOperationException($"{GetType().Name} needs a SceneContext on its object.");

    protected Container Container => SceneContext.Container;

    public abstract void Install();

    protected virtual void OnInstallComplete()
    {
    }

    protected sealed override void OnCreated()
    {
        Started = StartAsync();
        Started.Forget();
    }

    private async Task StartAsync()
    {
        Install();
        await Container.InitializeAsync();
        OnInstallComplete();
    }
}

/// <summary>The same for a scene whose services have to wait for something before they can even be made.</summary>
public abstract class AsyncMonoInstaller : Component, ISceneInstaller, IAsyncInstaller
{
    private SceneContext? _sceneContext;

    /// <summary>Ends when the scene's services are ready and its objects have been resolved.</summary>
    public Task Started { get; private set; } = Task.CompletedTask;

    protected SceneContext SceneContext => _sceneContext ??= Object.Get<SceneContext>()
        ?? throw new InvalidOperationException($"{GetType().Name} needs a SceneContext on its object.");

    protected Container Container => SceneContext.Container;

    public abstract Task InstallAsync();

    protected virtual Task OnInstallComplete() => Task.CompletedTask;

    protected virtual void OnSceneObjectResolutionEnd()
    {
    }

    protected sealed override void OnCreated()
    {
        Started = StartAsync();
        Started.Forget();
    }

    private async Task StartAsync()
    {
        await InstallAsync();
        await Container.InitializeAsync();
        await OnInstallComplete();
        ResolveSceneObjects();
        OnSceneObjectResolutionEnd();
    }

    private void ResolveSceneObjects()
    {
        if (World.Current.Scenes.ActiveScene is not { } scene)
            return;
        foreach (var root in scene.Roots.ToArray())
            if (root.IsActive)
                foreach (var injectable in root.GetAllBelow<IInjectable>())
                    injectable.Resolve(Container);
    }
}
