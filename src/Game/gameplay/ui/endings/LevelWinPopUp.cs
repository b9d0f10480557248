using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Engine.Time;
using Modules.Contexts.Application.Ads;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Levels;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Application.Sound;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Loop;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.GamePlay.UI;

public sealed class LevelWinPopUpArguments : PopUpArguments
{
    [SetsRequiredMembers]
    public LevelWinPopUpArguments(LevelDifficultyType difficulty, IReadOnlyList<Vector3> heroes) =>
        (Name, Difficulty, Heroes) = (nameof(LevelWinPopUp), difficulty, heroes);

    public LevelDifficultyType Difficulty { get; }

    /// <summary>Where the cars of the party are, in their order: perhaps in mid-air.</summary>
    public IReadOnlyList<Vector3> Heroes { get; }

    /// <summary>What still falls since the party.</summary>
    public GameObject? Petals { get; init; }
}

/// <summary>
/// What the win brought, more of it for a video, and the ways on. The party goes on behind it: a panel unrolls below the level's sign,
/// and the cars drive into its picture.
/// </summary>
public sealed class LevelWinPopUp(
    AdService ads, RemoteConfigs configs, IPlayerService player, ILevelModelService levels, RewardService rewards, GamePlayStateManager states)
    : PopUp<LevelWinPopUpArguments>
{
    private const float StageWithOffer = 3.9f;
    private const float HomeWidth = 2.5f, ButtonGap = 0.3f;
    private const float UnrollSeconds = 0.32f, DriveSeconds = 0.5f;
    private const float CoinsAt = 0.5f;

    /// <summary>In the picture the cars are smaller, and stand so far beside the middle and above the lower edge.</summary>
    private const float InPicture = 0.6f, BesideInPicture = 2.6f, WheelsInPicture = 0.6f, BehindInPicture = 0.5f;

    private readonly List<(GameObject Car, Vector3 From)> _heroes = [];
    private PanelView _panel = null!;
    private Image _stage = null!;
    private CounterView _coins = null!;
    private LevelEndStrip? _strip;
    private float _stageHeight;

    private int EarnedCoins => configs.FirebaseRemoteConfigs.GameEconomyModel.GetLevelWinCoinRewardByDifficulty(Arguments.Difficulty);

    private LevelDifficultyType NextDifficulty => levels.GetLevelDifficulty(player.GetLevel());

    protected override UIElement Build()
    {
        var mood = Arguments.Difficulty.ToMood();
        bool hasOffer = ads.ShouldShow2XRewarded();
        // "Next level" has one place: a habitual tap must never meet the offer.
        _stageHeight = hasOffer ? StageWithOffer : StageWithOffer + ButtonLook.Offer.Size.Y + Gaps.Between(Piece.Button, Piece.Button);
        _stage = Kit.Stage(_stageHeight, mood);
        _coins = Amount("icons/coin", "0", width: 2.3f);
        _panel = Panel($"Level {player.GetLevel() - 1}", mood,
            _stage,
            Room(1, 0.1f),
            hasOffer
                ? RewardedButton.Create("Make it", AdRequestSource.Rewarded2XCoin, OnVideoWatched, ads.Get2XRewardedCoinAmount(Arguments.Difficulty))
                : null,
            Row(
                ButtonGap,
                QuietButton("Home", states.GamePlaySceneToHomeSceneState, HomeWidth, NextDifficulty.ToMood()),
                NextButton())).WithDifficulty(Arguments.Difficulty);
        var panel = new GameObject("Panel").At(0, Celebration.SignY - _panel.Size.Y / 2).With(_panel);
        var win = new GameObject("Win").Add(
            Celebration.Sun(), new GameObject("Bunting").At(0, Celebration.BuntingY).With(Bunting()), Celebration.Words().Object.At(0, Celebration.WordsY),
            panel);
        foreach (var ((color, width, _, _), from) in Celebration.Heroes.Zip(Arguments.Heroes))
            win.Add(Hero(HeroCar(color, width * InPicture), from));
        _strip = LevelEndStrip.Create(isWon: true);
        if (_strip is not null)
            win.Add(_strip.Object);
        return win.Add(new GameObject("Coins").Add(_coins.Object)).Add(Petals()).Add(new BasicUIElement(View));
    }

    protected override void OnShow()
    {
        Arguments.Petals?.SetParent(Object);
        EventSender.Instance.SendLevelWinImpressionEvent();
        SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.CoinsAppear);
        ContextsContainer.Get<NextBoard>().KeepGroundPainted().Forget();
    }

    protected override Sequence Come(GameObject panel)
    {
        var board = _panel.Board;
        var size = board.Size;
        _coins.Object.Parent!.Transform.Position = _stage.Transform.Position - new Vector3(0, _stageHeight / 2, 0);
        var motion = PopUpMotion.PopParts(Sequence.On(panel), _panel.Object)
            .Insert(0, Tween.Number(0, 1, UnrollSeconds, Unroll, board).With(Ease.OutBack))
            .Insert(0.06f, _stage.Object.ScaleYTo(1, UnrollSeconds).From(0).With(Ease.OutBack))
            .Insert(CoinsAt - 0.1f, _coins.Object.ScaleTo(1, 0.25f).From(Vector3.Zero).With(Ease.OutBack))
            .Insert(CoinsAt, Celebration.CountUp(_coins, EarnedCoins));
        foreach (var (car, from) in _heroes)
            motion.Insert(0, car.MoveLocalTo(car.Transform.LocalPosition, DriveSeconds).From(from).With(Ease.InOutQuad))
                .Insert(0, car.ScaleTo(1, DriveSeconds).From(new Vector3(1 / InPicture)).With(Ease.InOutQuad));
        _strip?.ComeAfter(motion);
        return motion;

        void Unroll(float part)
        {
            board.SpriteRenderer.Size = size with { Y = Math.Max(2, size.Y * part) };
            board.Transform.LocalPosition = new Vector3(0, (size.Y - board.SpriteRenderer.Size.Value.Y) / 2, 0);
        }
    }

    /// <summary>Warns of a hard level by its colour and tag.</summary>
    private Button NextButton()
    {
        var look = ButtonLook.Main(NextDifficulty.ToMood());
        look = look with { Size = look.Size with { X = ContentWidth - HomeWidth - ButtonGap } };
        var button = ButtonOf(new Button { ButtonSfxType = ButtonSfxType.ToonyButton }, look, "Next level", PlayNext);
        return Difficulty.Tag(NextDifficulty) is { } tag ? button.With(tag, look.Size.X / 2 - tag.Size.X / 2, look.Size.Y / 2) : button;
    }

    /// <summary>Stands in the picture, and remembers where the party saw it last.</summary>
    private GameObject Hero(HeroCar car, Vector3 from)
    {
        var place = _stage.Transform.Position + new Vector3(
            MathF.Sign(from.X) * BesideInPicture, (car.Size.Y - _stageHeight) / 2 + WheelsInPicture + (from.X == 0 ? 0 : BehindInPicture), 0);
        var hero = new GameObject("Hero").At(place.X, place.Y).With(car);
        _heroes.Add((hero, from));
        return hero;
    }

    /// <summary>Whoever doesn't go home gets all at once: it may be needed in the next level.</summary>
    private void PlayNext()
    {
        rewards.PayBeforeShown();
        states.LevelInit();
    }

    /// <summary>Home, where the coins are paid, whether the video was watched to its end or not.</summary>
    private void OnVideoWatched(bool isEarned)
    {
        if (isEarned)
            rewards.QueueReward(CurrencyEarnReason.Rewarded2XCoin, new RewardModel
            {
                CurrencyType = CurrencyType.Coin,
                Amount = Math.Max(0, ads.Get2XRewardedCoinAmount(Arguments.Difficulty) - EarnedCoins),
            });
        states.GamePlaySceneToHomeSceneState();
    }
}
