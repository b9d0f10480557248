using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Application.Sound;
using Modules.Contexts.Application.Vibration;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.DailyMission;

/// <summary>The chest on its stage: behind a padlock until the three missions are claimed, then at the end of some wins in a row, then to be had.</summary>
public sealed class BonusTaskView : Component
{
    public const float StageHeight = 4.6f, BarWidth = 6.5f, BarY = -1.78f;

    private const float ChestSize = 3.2f, ReachedChestSize = 3.9f, IntoGround = 0.9f, LockSize = 1.1f, TwoLines = 1.3f;
    private const float ProgressBarAnimationDuration = 0.4f, KeyAnimationDelay = 0.45f, BonusStateChangeDelay = 0.95f;
    private const float BonusFadeOutDuration = 0.15f, BonusFadeInDuration = 0.2f;
    private const float ChestScaleAnimationInitialScale = 0.6f, ChestAnimationScaleDuration = 0.35f;

    private readonly ChestView _chest;
    private readonly ProgressBar _lockedProgressBar;
    private readonly GameObject _bars = new GameObject("Bars").At(0, BarY);
    private readonly KeyUnlockAnimationView _lock = KeyUnlockAnimationView.Create(LockSize);
    private readonly Label _description = Text("Claim the three rewards below,\nthen you can win this chest.");
    private DailyMissionStepState _currentStepState;
    private Sequence? _increase;

    /// <param name="isOver">The day has ended, and with it the way to the chest.</param>
    public BonusTaskView(DailyMissionStepViewModel step, bool isOver)
    {
        _currentStepState = step.StateType;
        bool isReached = _currentStepState == DailyMissionStepState.Claimable;
        _chest = ChestView.Create(step.RewardModel.ChestType, isReached ? ReachedChestSize : ChestSize, hasTooltip: true);
        _chest.SetChestToolbarModel(step.RewardModel);
        _lockedProgressBar = Bar(step, DailyMissionService.BonusIndex);
        bool isLocked = _currentStepState == DailyMissionStepState.BonusLocked;
        if (isLocked)
            _bars.Add(_lockedProgressBar.Object, _lock.Object.At(BarWidth / 2 - 0.3f, 0.05f));
        else if (!isReached)
            _bars.Add(Bar(step, step.NeededWinCount));
        var size = _chest.Picture.Size - new Vector2(0, isReached ? IntoGround : 0);
        Picture = Stage(StageHeight, isOver ? Mood.Hard : Mood.Normal, _chest.Object.Add(new BasicUIElement(size)));
        Picture.Object.Add(_bars).Add(this);
        Description = isReached ? _description : Room(ContentWidth, TwoLines).With(_description);
        if (isReached)
            _description.Text = $"Beat {Levels(step.NeededWinCount)} in a row!";
        else if (isOver)
            _description.Text = "This is how yesterday ended.";
        else if (!isLocked)
            DescribeUnlocked(step);
    }

    public Image Picture { get; }

    public UIElement Chest => _chest.Picture;

    /// <summary>Belongs below the picture. It has room for the longest one, so that the panel stands still when the padlock falls.</summary>
    public UIElement Description { get; }

    public static string Levels(int count) => FormattableString.Invariant($"{count} {(count > 1 ? "levels" : "level")}");

    public static string ChestOf(RewardModel reward) => ChestSpriteConfig.Default.GetSprite(reward.ChestType);

    /// <summary>One more mission is claimed. The third one brings down the padlock.</summary>
    /// <returns>None when the chest was within reach before.</returns>
    public Sequence? PlayStepIncreaseAnimation(DailyMissionStepViewModel step, float delay)
    {
        if (_currentStepState != DailyMissionStepState.BonusLocked)
            return null;
        _currentStepState = step.StateType;
        bool isUnlocked = _currentStepState != DailyMissionStepState.BonusLocked;
        int claimed = isUnlocked ? DailyMissionService.BonusIndex : step.CurrentProgress;
        _increase?.Kill(); // the new fill begins where the bar stands now
        var motion = _increase = Sequence.On(Object)
            .InsertCall(delay, () =>
            {
                SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.ProgressBarFill);
                _lockedProgressBar.Label.Text = Part(claimed, DailyMissionService.BonusIndex);
            })
            .Insert(delay, _lockedProgressBar.FillTo((float)claimed / DailyMissionService.BonusIndex, ProgressBarAnimationDuration).With(Ease.OutQuad));
        if (!isUnlocked)
            return motion;
        return motion
            .Insert(delay + KeyAnimationDelay, _lock.PlayLockFallAnimation())
            .InsertCall(delay + BonusStateChangeDelay, () => PlayStateChangeFadeAnimation(step))
            .AppendInterval(BonusFadeOutDuration + BonusFadeInDuration);
    }

    private static ProgressBar Bar(DailyMissionStepViewModel step, int steps) =>
        Progress(BarWidth, (float)step.CurrentProgress / steps, Part(step.CurrentProgress, steps), steps);

    private static string Part(int progress, int needed) => FormattableString.Invariant($"{progress}/{needed}");

    /// <summary>In two lines of the same length.</summary>
    private void DescribeUnlocked(DailyMissionStepViewModel step)
    {
        _description.Renderer.Box = new Vector2(5.5f, 0);
        _description.Text = $"Beat {Levels(step.NeededWinCount)} in a row to earn bonus reward!";
    }

    /// <summary>The locked face fades out and the other one in; then the chest comes anew, for now it can be won.</summary>
    private void PlayStateChangeFadeAnimation(DailyMissionStepViewModel step)
    {
        var motion = Sequence.On(Object);
        foreach (var part in Face(_lockedProgressBar))
            motion.Insert(0, part.FadeTo(0, BonusFadeOutDuration));
        motion.AppendCall(() => ShowUnlocked(step));
    }

    private void ShowUnlocked(DailyMissionStepViewModel step)
    {
        var bar = Bar(step, step.NeededWinCount);
        _bars.Add(bar);
        _lockedProgressBar.Object.SetActive(false);
        DescribeUnlocked(step);
        foreach (var part in Face(bar))
            part.FadeTo(1, BonusFadeInDuration).From(0);
        _chest.Picture.Object.ScaleTo(1, ChestAnimationScaleDuration).From(ChestScaleAnimationInitialScale).With(Ease.OutBack).OnComplete(() =>
        {
            SignalBus.Get<PlayVibrationSignal>().Invoke(VibrationType.ButtonClick);
            _chest.Object.Add(Scatter(ChestSize));
        });
    }

    private IEnumerable<Renderer> Face(ProgressBar bar) =>
        [.. bar.Object.GetAllBelow<Renderer>(), .. _chest.Object.GetAllBelow<Renderer>(), _description.Renderer];
}
