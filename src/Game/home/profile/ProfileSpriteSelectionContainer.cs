/*
 * Lays out the pictures in rows and keeps one of them chosen. A tapped frame reports its id to
 * OnFrameSelected, which moves the green ring and sets ActiveSpriteId; EditProfilePopup reads that
 * when it saves.
 */
using Modules.Contexts.Application.Player;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Profile;

/// <summary>All pictures that the player can choose. The own photo only while the player is signed in to its network.</summary>
public sealed class ProfileSpriteSelectionContainer
{
    private const int InRow = 3;
    private const float Gap = 0.75f; // the rings reach into it

    private readonly List<ProfileSpriteSelectionFrame> _frames;
    private readonly string? _locked;

    public ProfileSpriteSelectionContainer(ProfileSpriteService pictures, bool isSignedIn)
    {
        var photo = new ProfileSprite(pictures.FacebookSpriteId, pictures.FindSpriteById(pictures.FacebookSpriteId));
        // The photo stands last in the grid either way; without a sign-in its id is locked and
        // taps on it change nothing.
        _locked = isSignedIn ? null : photo.Id;
        _frames = [.. pictures.GetAllSprites().Append(photo).Select(picture => new ProfileSpriteSelectionFrame(picture, OnFrameSelected))];
        // Seven pictures, for example, make rows of 3, 3 and 1.
        Rows = Kit.Column(Gap, [.. _frames.Chunk(InRow).Select(row => Kit.Row(Gap, [.. row.Select(frame => frame.Button)]))]);
        // The first frame is the fallback when the active picture has no frame or is the locked
        // photo.
        OnFrameSelected(_frames[0].Id);
        string active = pictures.GetActiveProfileId();
        // An id without a frame would clear every ring and still become ActiveSpriteId, hence the
        // check.
        if (_frames.Exists(frame => frame.Id == active))
            OnFrameSelected(active);
    }

    public string ActiveSpriteId { get; private set; } = "";

    public Flow Rows { get; }

    public void OnFrameSelected(string id)
    {
        if (id == _locked)
            return;
        ActiveSpriteId = id;
        foreach (var frame in _frames)
            if (frame.Id == id)
                frame.ActivateGreenFrame();
            else
                frame.DeactivateGreenFrame();
    }
}
