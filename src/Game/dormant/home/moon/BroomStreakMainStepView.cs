/*
 * Adds a lamp to a basic step and keeps its picture in line with the step's state. Lock, Unlock
 * and UnlockWithAnimation extend their base versions with ShowLamp, which asks
 * BroomStreakBannerMainStep for the right disc. The animated way also scatters particles and makes
 * the lamp jump.
 */
using Engine.Animation;
using Engine.Content;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.BroomStreak;

/// <summary>A stop with a lamp beside its number, which jumps when the cat arrives.</summary>
public sealed class BroomStreakMainStepView : BroomStreakBasicStepView
{
    private const float BesideNumber = 0.95f, Grown = 1.35f, GrowSeconds = 0.12f, SettleSeconds = 0.25f;

    private readonly BroomStreakStepViewModel _step;
    private readonly Image _mainStepIcon;

    public BroomStreakMainStepView(BroomStreakStepViewModel step, BroomStreakAnimationsConfig config, bool isLast, bool hasTooltip)
        : base(step, config, isLast, hasTooltip)
    {
        _step = step;
        // The lamp begins as not reached, and stays so until one of the unlocking methods runs.
        _mainStepIcon = Kit.Picture(BroomStreakBannerMainStep.DiscOf(step, isReached: false), 0.7f);
        Object.Add(_mainStepIcon.Object.At(config.TrackX - BesideNumber, 0));
    }

    public override void Unlock()
    {
        base.Unlock();
        ShowLamp(isReached: true);
    }

    public override void Lock()
    {
        base.Lock();
        ShowLamp(isReached: false);
    }

    public override Sequence UnlockWithAnimation()
    {
        // The picture changes before the sequence plays, so the lamp is already lit while it
        // grows.
        ShowLamp(isReached: true);
        _mainStepIcon.Object.Add(Kit.Scatter(0.7f));
        // Inserted at fixed times, the jump runs alongside the base animation: up to 1.35 at 0.12
        // seconds, back to 1 at 0.37.
        return base.UnlockWithAnimation()
            .Insert(0, _mainStepIcon.Object.ScaleTo(Grown, GrowSeconds).With(Ease.OutQuad))
            .Insert(GrowSeconds, _mainStepIcon.Object.ScaleTo(1, SettleSeconds).With(Ease.OutBack));
    }

    private void ShowLamp(bool isReached) => _mainStepIcon.Sprite = Art.Get(BroomStreakBannerMainStep.DiscOf(_step, isReached));
}
