using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Home.Leaderboards;
using Modules.Infrastructure;

namespace Game.Tests.Events;

public sealed class PhotoTests : GameTest
{
    private const string Address = BuiltInBackend.Address + "photos/";

    /// <summary>One pixel.</summary>
    private static readonly byte[] Photo = Convert.FromBase64String(
        "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==");

    private sealed class Player : RankedPlayer;

    [Fact]
    public void Each_photo_is_loaded_once_and_what_fails_is_tried_with_the_next_list()
    {
        var player = new PlayerService(new SaveLoad<PlayerModel>("PlayerModel"), World.Settings);
        var pictures = new ProfileSpriteService(new ProfileSpriteConfig(), player);
        var photos = new ProfileSpriteCacheService(pictures);
        photos.Initialize();
        List<Player> players =
            [.. new[] { "a", "b", "c" }.Select(id => new Player { PublicId = id, ImageID = pictures.FacebookSpriteId, ImageUrl = Address + id })];
        players.Add(new Player { PublicId = "cat", ImageID = "5", ImageUrl = Address + "cat" });
        players.Add(new Player { PublicId = "shy", ImageID = pictures.FacebookSpriteId });
        var backend = BuiltInBackend.Current;
        foreach (string id in new[] { "a", "c" })
            backend.Get(Address + id, _ => new BackendAnswer(200, "") { Picture = Photo });
        backend.Get(Address + "b", _ => new BackendAnswer(404, ""));
        ExpectFailure("LeaderboardSpriteService CacheSprites");

        photos.CacheSprites(players);
        Host.Run(1);
        Assert.Equal("a", Cached());

        backend.Get(Address + "b", _ => new BackendAnswer(200, "") { Picture = Photo });
        photos.CacheSprites(players);
        Host.Run(1);
        Assert.Equal("a b c", Cached());
        Assert.Single(backend.Asked(Address + "a"));
        Assert.Empty(backend.Asked(Address + "cat"));

        string Cached() => string.Join(' ', players.Select(player => player.PublicId)
            .Where(id => photos.GetSprite(id, pictures.FacebookSpriteId) != pictures.ProfileSpriteConfig.FacebookDefaultSprite.Sprite));
    }
}
