using Engine.Content;
using Engine.Hosting;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Player;

/// <summary>Finds the picture that belongs to an id, for the player and for others.</summary>
public class ProfileSpriteService(ProfileSpriteConfig profileSpriteConfig, IPlayerService playerService) : IService
{
    private Sprite? _facebookPhoto;

    public ProfileSpriteConfig ProfileSpriteConfig => profileSpriteConfig;

    public string FacebookSpriteId => ProfileSpriteConfig.FacebookSprite.Id;

    public virtual void Initialize() => LoadProfilePhoto();

    public virtual void Dispose()
    {
    }

    /// <summary>Call it when a new one was stored.</summary>
    public void LoadProfilePhoto() => _facebookPhoto = SocialProfilePhotoManager.LoadProfilePhoto();

    public void DeleteProfilePhoto()
    {
        SocialProfilePhotoManager.DeleteProfilePhoto();
        _facebookPhoto = null;
    }

    public IReadOnlyList<ProfileSprite> GetAllSprites() => ProfileSpriteConfig.Images;

    public ProfileSprite GetFacebookProfile() => ProfileSpriteConfig.FacebookSprite;

    public string GetActiveProfileId() => playerService.GetProfileInfo().ImageId;

    public Sprite GetActiveSprite() => FindSpriteById(GetActiveProfileId());

    /// <summary>The player's own: only here the id of photos means the one on this device.</summary>
    public Sprite FindSpriteById(string id)
    {
        if (FindAvatar(id) is { } avatar)
            return avatar;
        TryLoadFacebookPhoto();
        return id == FacebookSpriteId
            ? _facebookPhoto ?? ProfileSpriteConfig.FacebookDefaultSprite.Sprite
            : ProfileSpriteConfig.DefaultSprite.Sprite;
    }

    public Sprite FindDefaultSpriteById(string id) => FindAvatar(id) ?? ProfileSpriteConfig.DefaultSprite.Sprite;

    public Sprite FindLeaderboardSpriteById(string id) => FindAvatar(id)
        ?? (id == FacebookSpriteId ? ProfileSpriteConfig.FacebookDefaultSprite : ProfileSpriteConfig.DefaultSprite).Sprite;

    public Sprite GetRandomProfileAvatar() => GetAllSprites()[World.Current.Random.Next(GetAllSprites().Count)].Sprite;

    public void TryLoadFacebookPhoto()
    {
        if (_facebookPhoto is null)
            LoadProfilePhoto();
    }

    private Sprite? FindAvatar(string id) =>
        ProfileSpriteConfig.Images.Concat(ProfileSpriteConfig.ImagesOfOthers).FirstOrDefault(avatar => avatar.Id == id)?.Sprite;
}
