using Engine.Content;
using Engine.Time;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Player;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Leaderboards;

/// <summary>New photos are there.</summary>
public sealed class ProfileSpritesCachedSignal : Signal;

/// <summary>Loads the photos of other players, each once, and knows what picture a row shows.</summary>
public sealed class ProfileSpriteCacheService(ProfileSpriteService profileSpriteService) : IService
{
    private Dictionary<string, Sprite> _profileSpriteDictionary = null!;

    public void Initialize() => _profileSpriteDictionary = [];

    public void Dispose()
    {
    }

    /// <summary>Call it whenever a new list has come. It returns at once, and the photos arrive one after another.</summary>
    public void CacheSprites(IReadOnlyList<RankedPlayer> players) => CacheAll([.. players]).Forget();

    public async Task CacheSpritesAsync(string imageId, string imageUrl, string publicId)
    {
        bool isPhoto = imageId == profileSpriteService.FacebookSpriteId && !string.IsNullOrEmpty(imageUrl);
        if (!isPhoto || _profileSpriteDictionary.ContainsKey(publicId))
            return;
        _profileSpriteDictionary[publicId] = SocialProfilePhotoManager.ConvertTextureToSprite(await LoadImageAsync(imageUrl));
    }

    /// <summary>The photo once it is there, else the picture of that id.</summary>
    public Sprite GetSprite(string profileId, string pictureId) =>
        pictureId == profileSpriteService.FacebookSpriteId && _profileSpriteDictionary.TryGetValue(profileId, out var photo)
            ? photo
            : profileSpriteService.FindLeaderboardSpriteById(pictureId);

    /// <summary>One that can't be had ends the pass: the others are tried with the next list, when the net may be back.</summary>
    private async Task CacheAll(RankedPlayer[] players)
    {
        int before = _profileSpriteDictionary.Count;
        try
        {
            foreach (var player in players)
                await CacheSpritesAsync(player.ImageID, player.ImageUrl, player.PublicId);
        }
        catch (Exception error)
        {
            FirebaseCrashlyticsWrapper.LogException(
                new HandledException("LeaderboardSpriteService CacheSprites " + error.Message, "LeaderboardSpriteService"));
        }

        if (_profileSpriteDictionary.Count > before)
            SignalBus.Get<ProfileSpritesCachedSignal>().Invoke();
    }

    private static async Task<EncodedPicture> LoadImageAsync(string url) =>
        await NetPictures.Load(url) ?? throw new IOException("There is no picture at this address.");
}
