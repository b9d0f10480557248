using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Loading;

/// <summary>Turns over every screen while something is under way.</summary>
public sealed class LoadingCircleManager : Component
{
    private GameObject? _circle;

    public void StartAnimation()
    {
        StopAnimation();
        _circle = new GameObject("Loading circle").With(new SortingGroup { Layer = Layers.Above }).Add(Kit.Wheel(2).Object);
        (ContextsContainer.Get<IPopUpService>().GetParentTransform()?.Object ?? Object).Add(_circle);
    }

    public void StopAnimation()
    {
        _circle?.Destroy();
        _circle = null;
    }

    protected override void OnCreated()
    {
        SignalBus.Get<StartLoadingAnimationSignal>().Subscribe(StartAnimation);
        SignalBus.Get<StopLoadingAnimationSignal>().Subscribe(StopAnimation);
    }

    protected override void OnDestroyed() => StopAnimation();
}
