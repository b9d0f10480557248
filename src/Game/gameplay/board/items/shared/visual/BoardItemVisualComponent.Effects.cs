/*
 * Plays the short effects of an item's view by starting tweens on its material, glow, body, pivots
 * and visual root. Movement is written to the visual root, as an offset from the car's own
 * transform, so the car can be placed or driven by other code meanwhile. A part that the item
 * lacks makes its effect do nothing. Effects that write the same values stop or reset the earlier
 * one before they start.
 */
using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>Short effects: taps, glow, shadow, and parts that spring.</summary>
public sealed partial class BoardItemVisualComponent
{
    /// <summary>So close to a blocked car's brightness counts as blocked.</summary>
    private const float Blocked = 0.1f;

    /// <summary>
    /// The running roll or slide. Both write the root's position and rotation, so starting either
    /// one kills the other.
    /// </summary>
    private Tween? _slide;

    /// <summary>Lies around the item on the ground.</summary>
    public SpriteRenderer? Glow { get; init; }

    public void Hush() => Emoji?.Hush();

    public void FlashGlow()
    {
        // A car that is dark because it is blocked keeps its darkness and doesn't flash.
        if (Material is null || MathF.Abs(Material.Value - config.DisableCarDarkPercentage) < Blocked)
            return;
        // The flash takes over the field, so the tween held there stops writing the same
        // brightness.
        _enableTween?.Kill();
        _enableTween = Tween.Number(0, 1, config.OnClickFlashDuration, t => Material.Value = config.OnClickValueCurve.At(t), Material);
    }

    /// <summary>A tap: the car flattens and springs back.</summary>
    public void OnClickStretch()
    {
        Emoji?.WakeAtOnce();
        if (VisualRootTransform is { } root)
            Tween.Number(0, 1, config.OnClickStretchDuration, t => Squash(root, config.OnClickScaleCurve.At(t)), root);
    }

    /// <summary>
    /// Both delays count from the start of the sequence: with 0.2 and 0.5 the bump comes at 0.2,
    /// and squash, closed eyes and puff begin together at 0.5.
    /// </summary>
    public void Sigh(float bumpAfter, float sighAfter)
    {
        if (VisualRootTransform is not { } root)
            return;
        Sequence.On(root.Object)
            .Insert(bumpAfter, root.Object.PunchPosition(config.Bump, config.BumpDuration, 3))
            .Insert(sighAfter, Tween.Number(0, 1, config.SighDuration, t => Squash(root, config.SighCurve.At(t)), root))
            .InsertCall(sighAfter, () => Emoji?.CloseEyes(config.SighDuration))
            .InsertCall(sighAfter, PuffOut);
    }

    /// <summary>
    /// Turns the body smoothly to the heading while the car's own transform may turn at its own
    /// pace; the root only holds the difference.
    /// </summary>
    public void RollInto(float heading)
    {
        if (VisualRootTransform is not { } root)
            return;
        var car = _boardItem.BoardItemView!.Transform;
        // The remainder picks the shorter way round: from 350 to 10 gives 20, not -340.
        float from = car.LocalEulerAngles.Z, turn = MathF.IEEERemainder(heading - from, 360), turned = 0;
        // Small turns aren't worth a roll, and a positive threshold also keeps zero out of the
        // division in Roll.
        if (MathF.Abs(turn) < config.RollFromAngle)
            return;
        _slide?.Kill();
        // End runs on a kill too, so a roll cut short doesn't leave the body askew on the car.
        _slide = Tween.Number(0, 1, config.RollDuration, Roll, root.Object).With(Ease.InOutSine).OnComplete(End).OnKill(End);

        void Roll(float t)
        {
            // The car itself may drive into its first corner before the body has come round.
            turned = MathF.Max(turned, Math.Clamp(MathF.IEEERemainder(car.LocalEulerAngles.Z - from, 360) / turn, 0, 1));
            // What the car has already turned is taken off. With a turn of 90, halfway through,
            // and the car 30 round, the body adds 15 and so points at 45.
            float behind = turn * (t - turned);
            var (sin, cos) = MathF.SinCos(behind * MathF.PI / 180);
            root.LocalEulerAngles = new Vector3(0, 0, behind);
            // Pushes the body along its own downward axis, furthest at half time and back to
            // nothing at the end.
            root.LocalPosition = new Vector3(sin, -cos, 0) * (config.RollAhead * MathF.Sin(MathF.PI * t));
        }

        void End() => (root.LocalPosition, root.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
    }

    /// <summary>
    /// Takes a world X. The body finishes on the car, so the landing is smooth only if the car
    /// stands at x by then.
    /// </summary>
    public void SlideTo(float x)
    {
        if (VisualRootTransform is not { } root)
            return;
        // Read before the kill, whose End puts the body back on the car; a slide cut short thus
        // goes on from where it was seen.
        float from = root.Position.X;
        var car = _boardItem.BoardItemView!.Transform;
        _slide?.Kill();
        _slide = Tween.Number(0, 1, config.SlideDuration + config.SlideDurationPerCell * MathF.Abs(x - from), Slide, root.Object)
            .OnComplete(End).OnKill(End);

        void Slide(float t)
        {
            float swing = MathF.Sin(MathF.PI * t);
            // The car's X is taken off at each step, so the path holds even if the car is moved
            // meanwhile. Going from 1 to 4 with the curve at 0.5 and the car at 4, the offset is
            // 2.5 - 4 = -1.5.
            root.LocalPosition = new Vector3(float.Lerp(from, x, config.SlideCurve.At(t)) - car.Position.X, 0, -config.SlideHop * swing);
            // The lean follows the direction of travel and is zero at both ends, as is the hop.
            root.LocalEulerAngles = new Vector3(0, 0, config.SlideLean * MathF.Sign(x - from) * swing);
        }

        void End() => (root.LocalPosition, root.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
    }

    /// <summary>
    /// Starts from the shadow's present strength, whereas FadeInShadow starts from 0.
    /// </summary>
    public void ShadowFade(float target, float duration)
    {
        if (Material is not null)
            Tween.Number(Material.ShadowAlpha, target, duration, alpha => Material.ShadowAlpha = alpha, Material);
    }

    public void FadeInShadow(float fadeDuration, float delay, float endAlpha)
    {
        if (Material is not null)
            Tween.Number(0, endAlpha, fadeDuration, alpha => Material.ShadowAlpha = alpha, Material).From(0).After(delay);
    }

    public void GlowFade(float duration, float endValue, Color color, Curve curve)
    {
        if (Glow is null)
            return;
        // The colour comes in with alpha 0, so the glow grows from nothing whatever the last one
        // left.
        Glow.Color = color.WithAlpha(0);
        // The glow is switched off at once when the fade completes, whatever endValue was.
        Glow.FadeTo(endValue, duration).With(curve).OnComplete(() => Glow.Alpha = 0);
    }

    public void GlowSelect(Color color, Curve curve, float duration)
    {
        if (Glow is null)
            return;
        Glow.Color = color.WithAlpha(0);
        // Here the curve is the alpha itself, so its last value decides whether the glow stays
        // lit.
        Tween.Number(0, 1, duration, t => Glow.Alpha = curve.At(t), Glow);
    }

    public void PlayFrontPivotScale() =>
        Pop(FrontPivot, config.FrontPivotTargetScale, config.FrontPivotTargetScaleDuration, config.FrontPivotTargetScaleCurve);

    /// <summary>A tunnel whose curtain opens.</summary>
    public void PlayDownCenterPivotScale() =>
        Pop(DownCenterPivot, config.DownCenterPivotTargetScale, config.DownCenterPivotTargetScaleDuration, config.DownCenterPivotTargetScaleCurve);

    public void PlayBodyXRotationShake(bool isIntroAnimation)
    {
        if (Body is null)
            return;
        // The punch must start from a straight body, not from a tilt that an earlier shake left.
        ResetBodyRotation();
        if (isIntroAnimation)
            Body.Object.PunchRotation(
                config.IntroBodyXRotationPunchTarget, config.IntroBodyXRotationPunchTargetDuration, config.IntroPunchVibrato, config.IntroPunchElasticity);
        else
            Body.Object.PunchRotation(
                config.BodyXRotationPunchTarget, config.BodyXRotationPunchTargetDuration, config.PunchVibrato, config.PunchElasticity);
    }

    public void ResetBodyRotation()
    {
        Body?.LocalRotation = Quaternion.Identity;
    }

    public void ResetBodyPosition()
    {
        Body?.LocalPosition = Vector3.Zero;
    }

    /// <summary>
    /// Only stops the tweens on the body; position and rotation stay as they are until the two
    /// resets above are called.
    /// </summary>
    public void ResetBodyTransform()
    {
        if (Body is not null)
            Tweens.KillAll(Body.Object);
    }

    /// <summary>The curtain over the car went up. It can't be tapped before it is there.</summary>
    public Sequence PlayCurtainRevealAnimation()
    {
        // Without a visual root the caller still gets a sequence, only an empty one.
        var sequence = Sequence.Free();
        if (VisualRootTransform is not { } root)
            return sequence;
        var interaction = _boardItem.GetComponent<BoardItemInteractionComponent>()!;
        // This strategy switches the colliders off; the board's strategy, set on completion,
        // switches them on again.
        interaction.SetClickStrategy(strategies.BasicCarOnTheRoadClickStrategy);
        root.LocalScale = Vector3.Zero;
        // If the growth is killed, the car jumps to full size and isn't left shrunken or
        // invisible.
        return sequence
            .Append(root.Object.ScaleTo(1, config.CurtainRevealDuration).With(config.CurtainRevealCurve).OnKill(() => root.LocalScale = Vector3.One))
            .OnComplete(() => interaction.SetClickStrategy(strategies.BoardClickedStrategy));
    }

    /// <summary>Wider means flatter.</summary>
    private static void Squash(Transform transform, float length) => transform.LocalScale = new Vector3(2 - length, length, 1);

    /// <summary>
    /// Scales from rest to the target along the curve; a pivot that is still popping starts over.
    /// </summary>
    private static void Pop(Transform? pivot, Vector3 target, float duration, Curve curve)
    {
        if (pivot is null)
            return;
        ResetPivot(pivot);
        pivot.Object.ScaleTo(target, duration).With(curve);
    }

    private static void ResetPivot(Transform pivot)
    {
        // Tweens go first, or a running one would overwrite the values that are reset here.
        Tweens.KillAll(pivot.Object);
        pivot.LocalScale = Vector3.One;
        pivot.LocalRotation = Quaternion.Identity;
    }
}
