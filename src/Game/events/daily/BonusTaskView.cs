using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Application.Sound;
using Modules.Contexts.Application.Vibration;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.DailyMission;

/// <summary>The chest on its stage: behind a padlock until the three missions are claimed, then at the end of some wins in a row.</summary>
public sealed class BonusTaskView : Component
{
    public const float StageHeight = 4.6f, BarWidth = 6.5f, BarY = -1.78f;

    private const float ChestSize = 3.2f, LockSize = 1.1f, TwoLines = 1.3f;
    private const float ProgressBarAnimationDuration = 0.4f, KeyAnimationDelay = 0.45f, BonusStateChangeDelay = 1.15f, FadeDuration = 0.2f;

    private readonly ChestView _chest;
    private readonly ProgressBar _lockedProgressBar;
    private readonly GameObject _bars = new GameObject("Bars").At(0, BarY);
    private readonly KeyUnlockAnimationView _lock = KeyUnlockAnimationView.Create(LockSize);
    private readonly Label _description = Text("Claim all three to unlock\nthe chest's own mission.");
    private DailyMissionStepState _currentStepState;
    private Sequence? _increase;

    /// <param name="isOver">The day has ended, and with it the way to the chest.</param>
    public BonusTaskView(DailyMissionStepViewModel step, bool isOver)
    {
        _currentStepState = step.StateType;
        _chest = ChestView.Create(step.RewardModel.ChestType, ChestSize, hasTooltip: true);
        _chest.SetChestToolbarModel(step.RewardModel);
        _lockedProgressBar = Bar(step, DailyMissionService.BonusIndex);
        bool isLocked = _currentStepState == DailyMissionStepState.BonusLocked;
        _bars.Add(isLocked ? _lockedProgressBar.Object.Add(_lock.Object.At(BarWidth / 2 - 0.3f, 0.05f)) : Bar(step, step.NeededWinCount).Object);
        Picture = Stage(StageHeight, isOver ? Mood.Hard : Mood.Normal, _chest.Object.Add(new BasicUIElement(_chest.Picture.Size)));
        Picture.Object.Add(_bars).Add(this);
        Description = Room(ContentWidth, TwoLines).With(_description);
        if (isOver)
            _description.Text = "This is how yesterday ended.";
        else if (!isLocked)
            DescribeUnlocked(step);
    }

    public Image Picture { get; }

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
            .InsertCall(delay + BonusStateChangeDelay, () => ShowUnlocked(step))
            .AppendInterval(FadeDuration);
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

    private void ShowUnlocked(DailyMissionStepViewModel step)
    {
        var bar = Bar(step, step.NeededWinCount);
        _bars.Add(bar);
        _lockedProgressBar.Object.SetActive(false);
        bar.Object.ScaleTo(1, FadeDuration).From(new Vector3(0.8f, 0.8f, 1)).With(Ease.OutBack);
        DescribeUnlocked(step);
        _chest.Picture.Object.PunchScale(new Vector3(0.12f), 0.4f);
        _chest.Object.Add(Scatter(ChestSize));
        SignalBus.Get<PlayVibrationSignal>().Invoke(VibrationType.ButtonClick);
    }
}
