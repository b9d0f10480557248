using Engine.Animation;
using Engine.Scenes;

namespace Modules.Infrastructure;

public sealed class HighScorePopUpArguments : PopUpArguments
{
    public int HighScore { get; init; }
}

/// <summary>Shows for a second and closes itself. New pop-ups derive from <see cref="PopUp"/>.</summary>
public sealed class HighScorePopUp : Component, IPopUp
{
    public void Show(PopUpArguments arguments)
    {
        Object.SetActive(true);
        Tween.Delay(1, () =>
        {
            SignalBus.Get<ClosePopUpSignal>().Invoke();
            arguments.Callback?.Invoke();
        }, Object);
    }

    public Task ShowAsync(PopUpArguments arguments)
    {
        Show(arguments);
        return Task.CompletedTask;
    }

    public Task Hide()
    {
        Object.SetActive(false);
        return Task.CompletedTask;
    }

    public GameObject GetRootObject() => Object;
}
