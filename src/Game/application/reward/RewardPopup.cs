using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Engine.Animation;
using Engine.Input;
using Engine.Scenes;
using Modules.Contexts.Application.Inventory;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Application.Reward;

/// <summary>What a single reward was won with: it decides from where it comes.</summary>
public enum EarnReason
{
    None = 0,
    LevelWinCauldron = 1,
    StreakTournament = 2,
    WeeklyTournament = 3,
}

public sealed class RewardPopupArguments : PopUpArguments
{
    [SetsRequiredMembers]
    public RewardPopupArguments(List<RewardModel> rewardModels, EarnReason earnReason) =>
        (Name, RewardModels, EarnReason) = (nameof(RewardPopup), rewardModels, earnReason);

    /// <summary>Only the first one is shown.</summary>
    public List<RewardModel> RewardModels { get; }

    public EarnReason EarnReason { get; }

    /// <summary>Over the reward: "Reward!"</summary>
    public string? Title { get; init; }

    /// <summary>Below it: what it was won with.</summary>
    public string? Sentence { get; init; }

    /// <summary>The place in the world where it was to be seen already. It comes from there instead.</summary>
    public Vector3? Start { get; init; }
}

/// <summary>Units and seconds.</summary>
public sealed class RewardPopupAnimationConfig
{
    public float RewardMoveDuration { get; init; } = 0.6f;

    public float InitialRewardScale { get; init; } = 0.3f;

    /// <summary>From where it comes; it ends in the middle.</summary>
    public Vector3 Start { get; init; } = new(-1.5f, -6, 0);

    public Vector3 Bend { get; init; } = new(2.6f, -2.4f, 0);

    public float TapToClaimScaleDuration { get; init; } = 0.25f;

    public float HideDelayDuration { get; init; } = 0.2f;

    public float Breath { get; init; } = 1.04f;
}

/// <summary>One reward glides into the middle and waits for a tap. It is paid by whoever opened this, afterwards.</summary>
public sealed class RewardPopup : PopUp<RewardPopupArguments>
{
    private const float WordsY = -3.9f, WordsBelowTitleY = -4.6f, TitleY = 5.6f, SentenceY = -3.3f;

    private static readonly RewardPopupAnimationConfig Win = new() { Start = new(0, 5, 0), Bend = new(-3, 3, 0) };
    private static readonly RewardPopupAnimationConfig Tournament = new();

    private readonly GameObject _sentence = new("Sentence");
    private GameObject _reward = null!;
    private GameObject _rays = null!;
    private GameObject _words = null!;
    private TextSequenceAnimator? _title;
    private Button _anywhere = null!;
    private Tween? _breath;

    private RewardPopupAnimationConfig Config => Arguments.EarnReason == EarnReason.LevelWinCauldron ? Win : Tournament;

    protected override UIElement Build()
    {
        var reward = Arguments.RewardModels[0];
        _rays = new GameObject("Rays").With(Rays(13));
        _reward = new GameObject("Reward").With(RewardTile(CurrencyPictures.Of(reward), CurrencyPictures.AmountOf(reward), 4));
        _words = new GameObject("Words").At(0, Arguments.Title is null ? WordsY : WordsBelowTitleY).With(Text("Tap to claim", TextLook.OnDusk));
        _anywhere = Anywhere(Close);
        _anywhere.Object.Add(_words);
        var screen = new GameObject("One reward").Add(_rays, _reward);
        if (Arguments.Title is { } title)
            screen.Add((_title = Banner(title)).Object.At(0, TitleY));
        if (Arguments.Sentence is { } sentence)
            screen.Add(_sentence.At(0, SentenceY).With(Text(sentence, TextLook.OnDusk)));
        return screen.Add(_anywhere.Object).Add(new BasicUIElement(View));
    }

    protected override void OnShow()
    {
        _anywhere.SetRaycastable(false);
        if (Arguments.RewardModels[0].CurrencyType == CurrencyType.Life)
            SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.HeartPopUp);
    }

    protected override Sequence Come(GameObject panel)
    {
        _reward.Transform.LocalPosition = Config.Start;
        if (Arguments.Start is { } start)
            _reward.Transform.Position = start;
        var bend = Config.Bend;
        if (_reward.Transform.LocalPosition.X * bend.X < 0) // it swings out on its own side
            bend.X = -bend.X;
        _reward.Scaled(Config.InitialRewardScale);
        float arrives = Config.RewardMoveDuration;
        var motion = Sequence.On(panel);
        if (_title is { } title)
        {
            title.ToggleTexts(false);
            motion.InsertCall(arrives * 0.6f, () => title.ToggleTexts(true)).Insert(arrives * 0.6f, title.MoveAndScale());
        }

        return motion
            .Insert(0, _reward.FollowLocalPath([bend, Vector3.Zero], arrives).With(Ease.OutQuad))
            .Insert(0, _reward.ScaleTo(1, arrives).With(Ease.OutBack))
            .InsertCall(arrives, () => Object.Add(Petals()))
            .Insert(arrives * 0.6f, _rays.ScaleTo(1, 0.4f).From(Vector3.Zero).With(Ease.OutBack))
            .Insert(arrives * 0.6f, _sentence.ScaleTo(1, Config.TapToClaimScaleDuration).From(Vector3.Zero).With(Ease.OutBack))
            .Insert(arrives, _words.ScaleTo(1, Config.TapToClaimScaleDuration).From(Vector3.Zero).With(Ease.OutBack))
            .InsertCall(arrives + Config.TapToClaimScaleDuration, Wait);
    }

    /// <summary>Everything shrinks to nothing; the reward flies on from there as small icons.</summary>
    protected override Sequence Go(GameObject panel)
    {
        _breath?.Kill();
        var motion = Sequence.On(panel);
        foreach (var thing in (GameObject?[])[_reward, _rays, _words, _sentence, _title?.Object])
            if (thing is not null)
                motion.Insert(0, thing.ScaleTo(0, Config.HideDelayDuration).With(Ease.InQuad));
        return motion;
    }

    private void Wait()
    {
        _anywhere.SetRaycastable(true);
        _breath = _words.ScaleTo(Config.Breath, 0.6f).With(Ease.InOutSine).Loop(-1, LoopMode.BackAndForth);
    }
}
