/*
 * Makes the Edit button of the profile pop-up, with a badge and a pointing finger that invite the
 * player to it. Whether the two show is up to SyncService; the views only ask it again when a
 * signal says that the profile was opened or Edit was tapped. Open therefore tells SyncService
 * first, then sends the signal, then opens the editor.
 */
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Sync;
using Modules.Contexts.GamePlay.Teaching;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Profile;

/// <summary>Leads to the editor. Players whose name is still a given one are invited to it by a mark and a finger, until they were there.</summary>
public static class OpenEditProfilePopupButton
{
    public static Button Create()
    {
        var button = Kit.SmallButton("Edit", Open);
        button.Object.Add(
            new GameObject("Alert").At(0.85f, 0.45f).With(new ProfileAlertView { Badge = Kit.Badge() }),
            new GameObject("Finger place").At(0.3f, -0.25f).Scaled(0.75f).With(new ProfileFingerView()));
        return button;
    }

    private static void Open()
    {
        // Has to come before the signal, since the views ask SyncService again as soon as they
        // hear it.
        ContextsContainer.Get<SyncService>().MarkProfileOpened();
        SignalBus.Get<ClickedEditProfilePopupButtonSignal>().Invoke();
        SignalBus.Get<OpenPopUpSignal>().Invoke(new PopUpArguments { Name = nameof(EditProfilePopup) });
    }
}

/// <summary>
/// Shows or hides the badge it is given, as SyncService answers. It serves both the Edit button and
/// the profile picture on the home page.
/// </summary>
public sealed class ProfileAlertView : Component
{
    public required UIElement Badge { get; init; }

    protected override void OnCreated()
    {
        Object.Add(Badge);
        SignalBus.Get<ProfilePopUpOpenedSignal>().Subscribe(Refresh);
        SignalBus.Get<ClickedEditProfilePopupButtonSignal>().Subscribe(Refresh);
        Refresh();
    }

    private void Refresh() => Badge.Object.SetActive(ContextsContainer.Get<SyncService>().ShouldShowProfileAlertView());
}

/// <summary>
/// Shows the finger half a second after it is found to be wanted, and takes it away when the
/// profile closes.
/// </summary>
public sealed class ProfileFingerView : Component
{
    private const float Delay = 0.5f;

    private readonly GamePlayFingerView _finger = GamePlayFingerView.Create(Layers.Flat);
    private Tween? _showing;

    protected override void OnCreated()
    {
        Object.Add(_finger.Object);
        SignalBus.Get<ProfilePopUpOpenedSignal>().Subscribe(Refresh);
        SignalBus.Get<ClickedEditProfilePopupButtonSignal>().Subscribe(Refresh);
        SignalBus.Get<ProfilePopUpClosingSignal>().Subscribe(Hide);
        Refresh();
    }

    private void Refresh()
    {
        // Starts from nothing each time: several signals may come in a row, and each would
        // otherwise leave its own delayed finger behind.
        Hide();
        if (ContextsContainer.Get<SyncService>().ShouldShowProfileFingerView())
            _showing = Tween.Delay(Delay, _finger.PlaySpawnAndClickAnimation, Object);
    }

    private void Hide()
    {
        // Kill stops a finger that is still waiting out its delay, Hide removes one that is
        // already there; either alone would miss the other case.
        _showing?.Kill();
        _finger.Hide();
    }
}
