using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Application.Sound;
using Modules.Contexts.Application.Vibration;
using Modules.Infrastructure;
using System.Globalization;
using System.Numerics;

namespace Modules.Contexts.Home.KeyBlaze;

/// <summary>Seconds and units.</summary>
public sealed record KeyBlazeAnimationConfig
{
    public static readonly KeyBlazeAnimationConfig Default = new();

    public float ProgressBarFillDuration { get; init; } = 0.5f;

    /// <summary>The gift beside the bar grows and shrinks in it.</summary>
    public float CurrencyViewScaleDuration { get; init; } = 0.22f;

    /// <summary>So far the copy of a gift rises: it rests below the lives, and their words stay readable.</summary>
    public float FloatingCurrencyViewTargetYOffset { get; init; } = 0.65f;

    public float FloatingCurrencyViewDuration { get; init; } = 0.5f;

    public float FloatingCurrencyFadeDelay { get; init; } = 0.6f;

    public float FloatingCurrencyFadeDuration { get; init; } = 0.25f;
}

/// <summary>The way to the next door: a key that swallows others, the keys that the door needs, and what is behind it.</summary>
public sealed class KeyBlazeProgressBarView : UIElement
{
    private const float Width = 5.2f, KeyX = -2.85f, RewardX = 2.62f, RewardY = 0.16f, RewardSize = 1.08f;

    private static readonly KeyBlazeAnimationConfig Config = KeyBlazeAnimationConfig.Default;

    private readonly ProgressBar _progressBar = Kit.Progress(Width, 0, "0");
    private readonly GameObject _rewardPosition = new GameObject("Gift").At(RewardX, RewardY);

    public KeyBlazeProgressBarView()
    {
        Key = new GameObject("Key").At(KeyX, -0.1f).With(Kit.Icon("events/keys/key", 1.02f));
        new GameObject("Keys").Add(_progressBar.Object, _rewardPosition, Key).Add(this);
    }

    public override Vector2 Size => _progressBar.Size;

    /// <summary>Into it the won key dives.</summary>
    public GameObject Key { get; }

    public Vector3 RewardPlace => _rewardPosition.Transform.Position;

    /// <summary>As it is, without motion.</summary>
    public void SetViewModel(KeyBlazeStepViewModel step)
    {
        Tweens.KillAll(_rewardPosition);
        ShowKeys(step.CurrentProgress, step.MaxProgress);
        ShowReward(step.RewardModel);
    }

    /// <summary>One door after another. Behind each that opens the next one comes; a single gift is left to whoever lets it fly.</summary>
    /// <param name="first">The steps before this one have played.</param>
    public Sequence Fill(IReadOnlyList<KeyBlazeStepViewModel> steps, KeyBlazeAnimationType type, int first = 0)
    {
        var motion = Sequence.On(Object);
        float at = first > 0 ? Config.CurrencyViewScaleDuration : 0; // the full bar is to be seen
        for (int i = first; i < steps.Count; i++)
        {
            var step = steps[i];
            if (i > 0)
            {
                motion.InsertCall(at, () => SetViewModel(step)).Insert(at, Grow(0, 1));
                at += Config.CurrencyViewScaleDuration;
            }

            if (step.TargetProgress > step.CurrentProgress)
                motion.InsertCall(at, () => Play(SoundType.ProgressBarFill))
                    .Insert(at, Tween.Number(step.CurrentProgress, step.TargetProgress, Config.ProgressBarFillDuration,
                        keys => ShowKeys(keys, step.MaxProgress), Object).With(Ease.InOutSine));
            at += Config.ProgressBarFillDuration;
            if (!step.OpensDoor)
                continue;
            motion.InsertCall(at, () => OpenDoor(type == KeyBlazeAnimationType.MultiReward ? step.RewardModel : null));
            if (type == KeyBlazeAnimationType.SoloReward)
                return motion; // the gift itself flies on from here
            motion.Insert(at, Grow(1, 0));
            at += Config.CurrencyViewScaleDuration;
        }

        return motion;
    }

    public void HideReward() => ShowReward(null);

    private static void Play(SoundType sound) => SignalBus.Get<PlayOneShotSoundEffect>().Invoke(sound);

    private Tween Grow(float from, float to) =>
        Tween.Number(from, to, Config.CurrencyViewScaleDuration, scale => _rewardPosition.Scaled(scale), _rewardPosition)
        .With(to > from ? Ease.OutBack : Ease.InBack);

    private void ShowKeys(float keys, int needed)
    {
        _progressBar.Value = keys / needed;
        _progressBar.Label.Text = string.Create(CultureInfo.InvariantCulture, $"{(int)MathF.Round(keys)}/{needed}");
    }

    private void ShowReward(RewardModel? reward)
    {
        foreach (var old in _rewardPosition.Children.ToArray())
            old.Destroy();
        _rewardPosition.Scaled(1);
        if (reward is { CurrencyType: CurrencyType.Chest })
        {
            var chest = ChestView.Create(reward.ChestType, RewardSize, hasTooltip: true);
            chest.SetChestToolbarModel(reward);
            chest.Tooltip!.RaycastOrder = 1; // the whole bar is a button
            _rewardPosition.Add(chest.Object);
        }
        else if (reward is not null)
        {
            _rewardPosition.Add(CurrencyPictures.Create(reward, RewardSize * 0.9f, new TextLook(0.44f, TextLook.Outlined(0xFFFFFF, 0x43316F))));
        }
    }

    private void OpenDoor(RewardModel? floating)
    {
        SignalBus.Get<PlayVibrationSignal>().Invoke(VibrationType.ButtonClick);
        Object.Add(Kit.Scatter(1).At(RewardX, RewardY));
        if (floating is null or { CurrencyType: CurrencyType.Chest })
            return;
        string amount = "+" + CurrencyPictures.AmountOf(floating).TrimStart('x');
        var copy = new GameObject("Won").At(RewardX, RewardY)
            .With(Kit.Row(0.1f, Kit.Icon(CurrencyPictures.Of(floating), 0.95f), Kit.Text(amount, new TextLook(0.7f, TextLook.Outlined(0xFFF0A0, 0x43316F)))));
        Object.Add(copy);
        var motion = Sequence.On(copy)
            .Insert(0, copy.ScaleTo(1, Config.CurrencyViewScaleDuration).From(new Vector3(0.4f)).With(Ease.OutBack))
            .Insert(0, copy.MoveLocalYTo(RewardY + Config.FloatingCurrencyViewTargetYOffset, Config.FloatingCurrencyViewDuration).With(Ease.OutQuad));
        foreach (var part in copy.GetAllBelow<Renderer>())
            motion.Insert(Config.FloatingCurrencyFadeDelay, part.FadeTo(0, Config.FloatingCurrencyFadeDuration));
        motion.OnComplete(copy.Destroy);
    }
}
