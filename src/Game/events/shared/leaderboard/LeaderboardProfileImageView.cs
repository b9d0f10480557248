using System.Numerics;
using Engine.Scenes;
using Modules.Contexts.Home.Profile;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Leaderboards;

/// <summary>The picture of whoever is in a row. The player's own ring is green.</summary>
public sealed class LeaderboardProfileImageView : UIElement
{
    private readonly ProfileImageView _picture;
    private readonly Image _ring;

    private LeaderboardProfileImageView(float size) => _picture = ProfileImageView.Create(size, false, true, out _ring);

    public override Vector2 Size => _ring.Size;

    public static LeaderboardProfileImageView Create(float size)
    {
        var view = new LeaderboardProfileImageView(size);
        new GameObject("Player").With(view).Add(view._picture);
        return view;
    }

    public void ShowOwnProfileImage()
    {
        _ring.Sprite = Kit.RingOf(isOwn: true);
        _picture.FetchProfileSprite();
    }

    public void ShowOthersProfileImage(string profileId, string pictureId)
    {
        _ring.Sprite = Kit.RingOf(isOwn: false);
        _picture.Set(ContextsContainer.Get<ProfileSpriteCacheService>().GetSprite(profileId, pictureId));
    }
}
