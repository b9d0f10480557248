using Engine.Animation;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;
using Modules.Infrastructure.Lists;

namespace Modules.Contexts.Home.Leaderboards;

/// <summary>One row of a leaderboard, whichever event it belongs to: rank, picture, name, coins and score.</summary>
public sealed class StreakTournamentLeaderboardUserView : Component
{
    private const float Height = 1.4f;
    private const float Middle = 0.05f; // the plate's shadow lies below it

    // Measured from the row's left end, and from its right one.
    private const float RankX = 0.75f, PictureX = 1.86f, NameX = 2.55f;
    private const float CoinX = 3.5f, ScoreX = 1.02f, ScoreIconX = 1.52f;
    private const float ScoreRoom = 1.76f;

    private static readonly StreakTournamentSpriteConfig Config = StreakTournamentSpriteConfig.Default;

    private readonly Image _background;
    private readonly LeaderboardRankView _rank = LeaderboardRankView.Create();
    private readonly LeaderboardProfileImageView _picture = LeaderboardProfileImageView.Create(1.06f);
    private readonly Label _name;
    private readonly StreakTournamentRewardImage? _coins;
    private readonly StreakTournamentRewardImage? _hats;
    private readonly Image? _hatBackground, _rankBackground;
    private readonly Label? _score;
    private GameObject? _shine;

    private StreakTournamentLeaderboardUserView(LeaderboardLook look)
    {
        float left = -look.RowWidth / 2, right = -left;
        float nameEnd = right - (look.HasCoins ? CoinX + 0.35f : ScoreRoom + 0.35f);
        float nameRoom = nameEnd - left - NameX;
        _background = Kit.Sliced(Config.LeaderboardCompetitorRowBackground, look.RowWidth, Height);
        _name = Kit.Text("", TextLook.Body, nameRoom, TextAlignment.Left);
        if (look.HasRankPlates)
            _background.With(_rankBackground = Kit.Sliced(Config.LeaderboardCompetitorRankBackground, 1.1f, 0.86f), left + RankX, Middle);
        _background.With(_rank, left + RankX, Middle).With(_picture, left + PictureX, Middle + 0.04f)
            .With(_name, left + NameX + nameRoom / 2, Middle);
        if (look.HasCoins)
            _background.With(_coins = StreakTournamentRewardImage.Create(Kit.Icon("icons/coin", 0.6f), 1.35f), right - CoinX, Middle);
        if (look.ScoreIcon is { } icon)
        {
            _hatBackground = Kit.Sliced(Config.LeaderboardCompetitorHatBackground, ScoreRoom, 0.74f);
            _hats = StreakTournamentRewardImage.Create(Kit.Icon(icon, 0.76f), 0.68f, look.ShowsZero);
            _hats.Object.Add(_hatBackground.Object.At(ScoreIconX - ScoreX, 0));
            _hatBackground.Object.SetSiblingIndex(0);
            _background.With(_hats, right - ScoreIconX, Middle);
        }
        else
            _background.With(_score = Kit.Text("", TextLook.Body, ScoreRoom, TextAlignment.Right), right - 0.4f - ScoreRoom / 2, Middle);

        _background.Object.Add(this);
    }

    public static RowOf<LeaderboardPlayerViewModel> Create(LeaderboardLook look)
    {
        var view = new StreakTournamentLeaderboardUserView(look);
        return new(view._background, view.SetModel);
    }

    public void SetModel(LeaderboardPlayerViewModel model)
    {
        if (!model.IsMe)
            _shine?.Destroy(); // the row shows somebody else now
        SetBackgrounds(model.IsMe);
        SetRankDisplay(model.Rank);
        _name.Text = model.UserName;
        _coins?.UpdateDisplay(model.CoinReward);
        SetHatCountForRankUpAnim(model.Score);
        if (model.IsMe)
            _picture.ShowOwnProfileImage();
        else
            _picture.ShowOthersProfileImage(model.UserId, model.PictureId);
    }

    public void SetBackgrounds(bool isUser)
    {
        _background.Sprite = Art.Get(isUser ? Config.LeaderboardUserRowBackground : Config.LeaderboardCompetitorRowBackground);
        _rankBackground?.Sprite = Art.Get(isUser ? Config.LeaderboardUserRankBackground : Config.LeaderboardCompetitorRankBackground);
        var text = isUser ? Config.UserText : Config.CompetitorText;
        _name.Renderer.Style = text;
        _rank.Style = isUser && _rankBackground is not null ? Config.UserHatText : text;
        _coins?.Style = text;
        _score?.Renderer.Style = text;
        _hats?.Style = isUser ? Config.UserHatText : text;
        _hatBackground?.Sprite = Art.Get(isUser ? Config.LeaderboardUserHatBackground : Config.LeaderboardCompetitorHatBackground);
    }

    public void SetRankDisplay(int rank) => _rank.SetRank(rank);

    public void SetHatCountForRankUpAnim(int count)
    {
        _hats?.UpdateDisplay(count);
        _score?.Text = Kit.Number(count);
    }

    public void UpdateHatCountTween(int current, int target, float duration)
    {
        _score?.Text = Kit.Number(target);
        _hats?.AnimateRankChange(current, target, duration);
    }

    /// <param name="coinsOf">What the ranks on the way are worth.</param>
    public Tween AnimateRankChange(int current, int target, float duration, Func<int, int> coinsOf) =>
        _rank.AnimateRankChange(current, target, duration, rank => _coins?.UpdateDisplay(coinsOf(rank)));

    /// <summary>A light that runs once over the row, from left to right.</summary>
    public void SetAndPlayShineEffect(float duration)
    {
        var light = Kit.Picture(Config.Shine);
        float way = (_background.Size.X + light.Size.X) / 2;
        _shine?.Destroy();
        _shine = new GameObject("Shine").With(new MaskGroup()).Add(
            new GameObject("Opening").With(new SpriteMask { Sprite = _background.Sprite, Size = _background.Size }), light.Object.At(-way, 0));
        Object.Add(_shine);
        Sequence.On(_shine).Append(light.Object.MoveLocalXTo(way, duration).With(Config.ShineCurve)).OnComplete(_shine.Destroy);
    }
}
