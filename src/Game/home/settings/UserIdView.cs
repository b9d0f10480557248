/*
 * Shows the player's public id as a button that copies it. The view adds itself to the button's
 * own object, so Create can hand out the button alone and the view still receives its signals
 * there.
 */
using Engine.Hosting;
using Engine.Scenes;
using Modules.Contexts.Application.Backend;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Settings;

/// <summary>What the player tells the support; a tap copies it.</summary>
public sealed class UserIdView : Component
{
    private readonly Label _text = Kit.Text(Words, TextLook.Note, Kit.ContentWidth);
    private readonly Button _button;

    private UserIdView()
    {
        _button = Kit.PictureButton(_text, CopyUserId);
        _button.Object.Add(this);
    }

    /// <summary>
    /// Built anew at each read, so UpdateText only has to assign it to show the id of whoever is
    /// signed in now.
    /// </summary>
    private static string Words => $"Player {UserIdService.PublicId}";

    public static UIElement Create() => new UserIdView()._button;

    /// <summary>Whoever signs in may be another player afterwards.</summary>
    protected override void OnCreated() => SignalBus.Get<FacebookStateChanged>().Subscribe(UpdateText);

    private void UpdateText() => _text.Text = Words;

    private void CopyUserId()
    {
        // Copies the bare id, without the word "Player" that the label shows.
        World.Current.Device.Copy(UserIdService.PublicId);
        SignalBus.Get<ShowCustomWarningTextSignal>().Invoke("Copied", _button.Transform.Position);
    }
}
