using System.Globalization;
using System.Numerics;
using Engine.Scenes;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.Leaderboards;

/// <summary>One place on the podium: the player with a medal, and on the front of the step the name and what was reached.</summary>
internal sealed class LeaderboardDegreeElementView
{
    private const float Room = 2.4f, Aside = 0.08f; // the highest step hides an edge of the other two

    private readonly string _scoreText;
    private readonly LeaderboardRankView _rank = LeaderboardRankView.Create();
    private readonly LeaderboardProfileImageView _picture;
    private readonly Label _name;
    private readonly Label _score;
    private readonly StreakTournamentRewardImage? _coins;
    private readonly Image _frameRenderer;

    /// <param name="top">The middle of the step's upper edge.</param>
    public LeaderboardDegreeElementView(string scoreText, bool hasCoins, Vector2 top, float size, int outline)
    {
        _scoreText = scoreText;
        _picture = LeaderboardProfileImageView.Create(size);
        _name = Fitted("", new TextLook(0.5f, TextLook.Outlined(0xFFFFFF, outline)), Room);
        _score = Text("", new TextLook(0.4f, TextLook.Outlined(0xFFFFFF, outline)), Room);
        float height = top.Y - LeaderboardPodium.Foot;
        _frameRenderer = Sliced(StreakTournamentSpriteConfig.Default.DegreeUser, top.X == 0 ? 3.34f : 3.06f, height);
        Object.At(top.X, top.Y).Add(
            _frameRenderer.Object.At(Math.Sign(top.X) * Aside, -height / 2),
            new GameObject("Player").At(0, size * 0.38f).With(_picture.With(_rank, size * 0.42f, -size * 0.28f)),
            new GameObject("Name").At(0, -0.94f).With(_name), new GameObject("Score").At(0, -1.41f).With(_score));
        if (!hasCoins)
            return;
        _coins = StreakTournamentRewardImage.Create(Icon("icons/coin", 0.46f), 1, size: 0.46f);
        _coins.Style = TextLook.Outlined(0xFFFFFF, outline);
        Object.Add(new GameObject("Coins").At(-0.55f, -1.86f).With(_coins));
    }

    public GameObject Object { get; } = new("Degree");

    public void SetModel(LeaderboardPlayerViewModel model)
    {
        _frameRenderer.Object.SetActive(model.IsMe);
        _rank.SetRank(model.Rank);
        _name.Text = model.UserName;
        _score.Text = string.Format(CultureInfo.InvariantCulture, _scoreText, Number(model.Score));
        _coins?.UpdateDisplay(model.CoinReward);
        if (model.IsMe)
            _picture.ShowOwnProfileImage();
        else
            _picture.ShowOthersProfileImage(model.UserId, model.PictureId);
    }
}
