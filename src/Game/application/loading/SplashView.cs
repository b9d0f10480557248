using Engine.Hosting;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Contexts.Application.Loading;

/// <summary>Covers the screen while scenes are being made ready.</summary>
public sealed class SplashView : Component, IFrameHook
{
    private static readonly string[] LoadingTexts = ["Loading", "Loading.", "Loading..", "Loading..."];

    public required TextRenderer Text { get; init; }

    /// <summary>Off while the player is asked something: the game waits for an answer then.</summary>
    public void ShowProgress(bool isShown) => Text.Object.SetActive(isShown);

    public void Show() => Object.SetActive(true);

    public void RequestHiding() => Hide();

    public void Hide() => Object.SetActive(false);

    public void OnFrame(float seconds) => Text.Text = LoadingTexts[(int)(World.Current.Time.Now * 2) % LoadingTexts.Length];
}
