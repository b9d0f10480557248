using Modules.Contexts.Application.Player;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Profile;

/// <summary>All pictures that the player can choose. The own photo is among them while the player is signed in to its network.</summary>
public sealed class ProfileSpriteSelectionContainer
{
    private const int InRow = 3;
    private const float Gap = 0.75f; // the rings reach into it

    private readonly List<ProfileSpriteSelectionFrame> _frames;

    public ProfileSpriteSelectionContainer(ProfileSpriteService pictures, bool isSignedIn)
    {
        IEnumerable<ProfileSprite> offered = pictures.GetAllSprites();
        if (isSignedIn)
            offered = offered.Append(new ProfileSprite(pictures.FacebookSpriteId, pictures.FindSpriteById(pictures.FacebookSpriteId)));
        _frames = [.. offered.Select(picture => new ProfileSpriteSelectionFrame(picture, OnFrameSelected))];
        Rows = Kit.Column(Gap, [.. _frames.Chunk(InRow).Select(row => Kit.Row(Gap, [.. row.Select(frame => frame.Button)]))]);
        string active = pictures.GetActiveProfileId();
        OnFrameSelected(_frames.Exists(frame => frame.Id == active) ? active : _frames[0].Id);
    }

    public string ActiveSpriteId { get; private set; } = "";

    public Flow Rows { get; }

    public void OnFrameSelected(string id)
    {
        ActiveSpriteId = id;
        foreach (var frame in _frames)
            if (frame.Id == id)
                frame.ActivateGreenFrame();
            else
                frame.DeactivateGreenFrame();
    }
}
