/*
 * Makes one picture of the selection as a button, with a ring and a check mark that can be
 * switched on and off together. A tap only reports the id; the container decides and calls back to
 * switch the marks.
 */
using Engine.Scenes;
using Modules.Contexts.Application.Player;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.Profile;

/// <summary>One picture to choose; the chosen one has a green ring and a mark.</summary>
public sealed class ProfileSpriteSelectionFrame
{
    private const float Diameter = 2.5f;

    private readonly GameObject _activeObjects = new("Chosen");

    public ProfileSpriteSelectionFrame(ProfileSprite profileSprite, Action<string> selected)
    {
        Id = profileSprite.Id;
        // Must not fetch by itself, or each frame would turn to the player's own active picture.
        var picture = ProfileImageView.Create(Diameter, autoFetchProfileImageDisabled: true);
        picture.Set(profileSprite.Sprite);
        _activeObjects.Add(
            Picture("players/portrait-own", Diameter).Object.At(0, -Diameter * RingDrop), Icon("icons/check", 1).Object.At(0.82f, -0.76f));
        Button = PictureButton(picture, () => selected(Id));
        picture.Object.Add(_activeObjects);
        // Starts unmarked; the container marks one once all frames exist.
        DeactivateGreenFrame();
    }

    public string Id { get; }

    public Button Button { get; }

    public void ActivateGreenFrame() => _activeObjects.SetActive(true);

    public void DeactivateGreenFrame() => _activeObjects.SetActive(false);
}
