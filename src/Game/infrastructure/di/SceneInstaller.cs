using Engine.Hosting;
using Engine.Scenes;
using Engine.Time;

namespace Modules.Infrastructure;

/// <summary>Starts a scene's services as soon as the scene comes to life. Stands beside the scene's <see cref="SceneContext"/>.</summary>
public abstract class SceneInstaller : Component, ISceneInstaller
{
    private SceneContext? _sceneContext;

    /// <summary>Ends when the scene's services are ready.</summary>
    public Task Started { get; private set; } = Task.CompletedTask;

    protected SceneContext SceneContext => _sceneContext ??= Object.Get<SceneContext>()
        ?? throw new InvalidOperationException($"{GetType().Name} needs a SceneContext on its object.");

    protected Container Container => SceneContext.Container;

    protected sealed override void OnCreated()
    {
        Started = StartAsync();
        Started.Forget();
    }

    private protected abstract Task StartAsync();
}

public abstract class MonoInstaller : SceneInstaller, IInstaller
{
    public abstract void Install();

    protected virtual void OnInstallComplete()
    {
    }

    private protected override async Task StartAsync()
    {
        Install();
        await Container.InitializeAsync();
        OnInstallComplete();
    }
}

/// <summary>For a scene whose services have to wait for something before they can even be made. It resolves the scene's objects too.</summary>
public abstract class AsyncMonoInstaller : SceneInstaller, IAsyncInstaller
{
    public abstract Task InstallAsync();

    protected virtual Task OnInstallComplete() => Task.CompletedTask;

    protected virtual void OnSceneObjectResolutionEnd()
    {
    }

    private protected override async Task StartAsync()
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
