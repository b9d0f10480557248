using Engine.Hosting;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Loading;

/// <summary>Covers the screen while scenes are being made ready.</summary>
public sealed class SplashView : Component, IFrameHook, ILoadingView
{
    /// <summary>Whoever waits less needs no word about it: it would only flash.</summary>
    private const float Patience = 0.3f;

    private static readonly string[] LoadingTexts = ["Loading", "Loading.", "Loading..", "Loading..."];

    private float _waited;

    public required TextRenderer Text { get; init; }

    /// <summary>Off while the player is asked something: the game waits for an answer then.</summary>
    public bool IsLoading { get; set; } = true;

    public void Show() => Object.SetActive(true);

    public void RequestHiding() => Hide();

    public void Hide() => Object.SetActive(false);

    public void OnFrame(float seconds)
    {
        _waited = IsLoading ? _waited + seconds : 0;
        Text.Alpha = _waited > Patience ? 1 : 0;
        Text.Text = LoadingTexts[(int)(World.Current.Time.Now * 2) % LoadingTexts.Length];
    }

    protected override void OnEnabled()
    {
        _waited = 0;
        Text.Alpha = 0;
    }
}
