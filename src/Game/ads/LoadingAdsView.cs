using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Ads;

/// <summary>Darkens the game while an interstitial is on its way and on the screen.</summary>
public sealed class LoadingAdsView : Component
{
    private const float FadeSeconds = 0.15f;

    private Tween? _fade;

    public required SpriteRenderer Darkness { get; init; }

    public static LoadingAdsView Create()
    {
        var darkness = Kit.Filling(Kit.Sliced("ui/white", Kit.View.X, Kit.View.Y));
        darkness.SpriteRenderer.Layer = Layers.Loading;
        darkness.Show(false);
        var view = new LoadingAdsView { Darkness = darkness.SpriteRenderer };
        new GameObject("While an ad loads").With(view).With(darkness);
        return view;
    }

    protected override void OnCreated()
    {
        SignalBus.Get<LoadingInterSignal>().Subscribe(Darken);
        SignalBus.Get<ClosedInterSignal>().Subscribe(Lighten);
    }

    private void Darken()
    {
        Darkness.Object.SetActive(true);
        Darkness.Color = Color.Black.WithAlpha(0);
        _fade = Darkness.ColorTo(Color.Black, FadeSeconds).Lasting();
    }

    private void Lighten()
    {
        _fade?.Kill();
        Darkness.Object.SetActive(false);
    }
}
