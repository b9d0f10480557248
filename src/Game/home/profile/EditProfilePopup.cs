/*
 * Lets the player write a name and choose a picture, and saves the two together. Build makes the
 * field, the pictures and a Save button that is off while the name is blank. Keep hands the new
 * profile to the player service and to SyncService, then tells the views and analytics. Signing in
 * takes the way through KeepName, which saves without closing.
 */
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.Sync;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.Profile;

/// <summary>The player's name and picture, to be changed.</summary>
public sealed class EditProfilePopup(IPlayerService player, SyncService sync, ProfileSpriteService pictures) : PopUp
{
    private ProfileSpriteSelectionContainer _pictures = null!;
    private WritingField _name = null!;
    private Button _save = null!;

    protected override UIElement Build()
    {
        _pictures = new ProfileSpriteSelectionContainer(pictures, player.IsSignedInToFacebook());
        _name = Field(player.GetProfileInfo().UserName, _ => { }, ContentWidth - 0.4f, end: 0.75f);
        _name.With(PictureButton(Icon("icons/pencil", 0.8f), _name.Editor.SelectAll), _name.Size.X / 2 - 0.7f, 0.02f);
        _name.Editor.Changed += _ => ShowWhetherSaved();
        _save = MainButton("Save", () => Keep(closes: true));
        // Judges the name that the field starts with, before any change has been made to it.
        ShowWhetherSaved();
        return Panel("Profile", _name, Room(1, 0), _pictures.Rows, FacebookButton.Create(signsOut: false, signingIn: KeepName), _save).WithClose(Close);
    }

    protected override void OnShow() => _name.Editor.SelectAll();

    /// <summary>A player without a name can't be told from others.</summary>
    private void ShowWhetherSaved() => _save.Look().IsOff = string.IsNullOrWhiteSpace(_name.Label.Text);

    /// <summary>Signing in begins the game anew: a name that was only written goes along.</summary>
    private void KeepName()
    {
        // Only a new name that isn't blank leads to a save here; a picture chosen meanwhile goes
        // along with it, but doesn't cause one.
        if (!_save.Look().IsOff && _name.Text != player.GetProfileInfo().UserName)
            Keep(closes: false);
    }

    private void Keep(bool closes)
    {
        // Read before SetProfileInfo, because the event at the end reports the old values beside
        // the new.
        var before = player.GetProfileInfo();
        var profile = new ProfileInfo { UserName = _name.Label.Text, ImageId = _pictures.ActiveSpriteId };
        player.SetProfileInfo(profile);
        sync.ChangeProfileInfo(profile);
        if (closes)
            Close();
        // Comes after SetProfileInfo: listeners such as ProfileNameView answer by reading the
        // profile from the player service again.
        SignalBus.Get<ProfileInfoUpdated>().Invoke();
        EventSender.Instance.SendNameChangedEvent(before.UserName, profile.UserName, before.ImageId, profile.ImageId);
    }
}
