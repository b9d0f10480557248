/*
 * Draws a player's picture in a ring, and keeps a label at the player's name. Both read the
 * current profile from the services and read it again on ProfileInfoUpdated. A picture view with
 * automatic fetching disabled does neither and shows what its callers give it. Whatever the
 * source, a new picture goes through Set, which also decides whether it has to be cut round.
 */
using System.Numerics;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Player;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Profile;

/// <summary>A player's picture in its ring: the own one, kept up to date, until it is told to show another.</summary>
public sealed class ProfileImageView : UIElement
{
    /// <summary>
    /// The share of the whole portrait that the picture takes: a view of size 2.5 holds a picture 2
    /// wide.
    /// </summary>
    private const float PictureInRing = 0.8f;

    private readonly Image _picture;
    private readonly MaskGroup _round = new();
    private readonly SpriteMask _opening;

    private ProfileImageView(float width)
    {
        _picture = Kit.Picture("players/player-photo", width);
        // The mask takes the shape of the first picture and keeps it when Set changes the picture,
        // so a square photo is cut to that round shape.
        _opening = new SpriteMask { Sprite = _picture.Sprite, Size = _picture.Size };
        new GameObject("Portrait").Add(this).Object.Add(new GameObject("Round").With(_round).Add(
            _picture, new GameObject("Opening").With(_opening)));
        // Off at first, as the first picture is round and needs no cutting; Set turns both on for
        // a photo.
        _round.IsEnabled = _opening.IsEnabled = false;
    }

    public override Vector2 Size => _picture.Size;

    /// <summary>For places that show somebody else.</summary>
    public bool AutoFetchProfileImageDisabled { get; init; }

    public SpriteRenderer SpriteRenderer => _picture.SpriteRenderer;

    public static ProfileImageView Create(float size, bool isOwn = false, bool autoFetchProfileImageDisabled = false) =>
        Create(size, isOwn, autoFetchProfileImageDisabled, out _);

    /// <summary>
    /// The size is that of the portrait with its ring; the ring is handed out for callers that want
    /// to work on it.
    /// </summary>
    public static ProfileImageView Create(float size, bool isOwn, bool autoFetchProfileImageDisabled, out Image ring) => Kit.Portrait(
        new ProfileImageView(size * PictureInRing) { AutoFetchProfileImageDisabled = autoFetchProfileImageDisabled }, size, isOwn, out ring);

    public void FetchProfileSprite() => Set(ContextsContainer.Get<ProfileSpriteService>().GetActiveSprite());

    /// <summary>
    /// Looks among the default pictures only, unlike FetchProfileSprite, which takes the player's
    /// active one.
    /// </summary>
    public void SetProfileImageByID(string id) => Set(ContextsContainer.Get<ProfileSpriteService>().FindDefaultSpriteById(id));

    public void ShowRandomProfileAvatar() => Set(ContextsContainer.Get<ProfileSpriteService>().GetRandomProfileAvatar());

    /// <summary>Photos have corners; the others are round already.</summary>
    public void Set(Sprite sprite)
    {
        _picture.Sprite = sprite;
        _round.IsEnabled = _opening.IsEnabled = sprite.Page is EncodedPicture; // alone it would open the window of a list around it
    }

    protected override void OnCreated()
    {
        if (!AutoFetchProfileImageDisabled)
            SignalBus.Get<ProfileInfoUpdated>().Subscribe(FetchProfileSprite);
    }

    /// <summary>
    /// Fetches whenever the view is enabled, without waiting for the signal, which only tells of
    /// changes.
    /// </summary>
    protected override void OnEnabled()
    {
        if (!AutoFetchProfileImageDisabled)
            FetchProfileSprite();
    }
}

/// <summary>Keeps a text at the player's name.</summary>
public sealed class ProfileNameView : Component
{
    public required Label Text { get; init; }

    protected override void OnStarted()
    {
        // Fills the label at once; the signal comes only when a profile is saved, which may not
        // happen while the label is shown.
        Refresh();
        SignalBus.Get<ProfileInfoUpdated>().Subscribe(Refresh);
    }

    private void Refresh() => Text.Text = ContextsContainer.Get<IPlayerService>().GetProfileInfo().UserName;
}
