using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Ads;

/// <summary>Turns in place of a button's video sign until there is a video.</summary>
public sealed class LoadingBarView(Image mark) : Component
{
    private Image? _wheel;

    public void Show() => Set(true);

    public void Hide() => Set(false);

    protected override void OnCreated()
    {
        _wheel = Kit.Wheel(mark.Size.Y);
        mark.With(_wheel);
        Refresh();
        SignalBus.Get<OnRewardedAdReadySignal>().Subscribe(Refresh);
    }

    private void Refresh() => Set(!ContextsContainer.Get<AdService>().IsRewardedReady());

    private void Set(bool isLoading)
    {
        mark.SpriteRenderer.IsVisible = !isLoading;
        _wheel!.Object.SetActive(isLoading);
    }
}
