using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>Owns the services of one scene, which end with it; stands on the same object as the scene's installer.</summary>
public sealed class SceneContext : Component, IDisposable
{
    public Container Container { get; } = new();

    /// <summary>The scene installed last takes the one place of a child.</summary>
    public void SetContextAsChild(SceneContext sceneContext) => Container.ChildContainer = sceneContext.Container;

    public void SetContextAsParent(SceneContext sceneContext) => Container.ParentContainer = sceneContext.Container;

    public void Dispose() => Container.Dispose();

    protected override void OnDestroyed()
    {
        ContextsContainer.Forget(this);
        Dispose();
    }
}
