/*
 * Plays the gestures of a car on the spot: winding up before a drive, settling after it, bumping,
 * refusing and springing out of a box. A gesture method builds its tweens and returns at once;
 * callbacks later set the flags that a caller can poll. Several callbacks run on a kill as well,
 * so the order matters: kill the old tween first, then clear its flag. Cancel clears the way for
 * another move, while Reset also brings scales, rotations and the body's place back for reuse.
 */
using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.GamePlay.BoardItems;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>
/// What a car does on the spot. The state machine waits for the marks that these set when they end, and a killed one has ended too:
/// otherwise the end of a level would leave cars waiting for ever.
/// </summary>
public sealed class CarGestures(Transform transform, BoardItemMoveAnimationConfig config, IBoardItemVisual? visual, BodyTilt tilt)
{
    private readonly GameObject _car = transform.Object;
    /// <summary>
    /// Read when Body is assigned, so the body must stand at its rest place at that moment;
    /// ResetBody puts it back here.
    /// </summary>
    private Vector3 _bodyRestPosition;
    private Tween? _windUp;
    /// <summary>
    /// Not null while the car settles, which is how a second Settle is ignored; End clears it, also
    /// after a kill.
    /// </summary>
    private Tween? _settling;
    private Tween? _growth;
    private Tween? _reveal;
    /// <summary>
    /// Kept from the start of the wind-up, because TakeOff needs it when the sequence is over.
    /// </summary>
    private bool _isThroughTunnel;
    private bool _isRefusing;

    /// <summary>Leans and shakes.</summary>
    public Transform? Body
    {
        get => tilt.Body;
        set
        {
            tilt.Body = value;
            _bodyRestPosition = value?.LocalPosition ?? default;
        }
    }

    /// <summary>Leans back when the car winds up.</summary>
    public Transform? BodyParent { get; set; }

    /// <summary>Squashes the car's rear.</summary>
    public Transform? BackPivot { get; set; }

    /// <summary>
    /// Also true after a killed wind-up, and after KillForMove even if none ran.
    /// </summary>
    public bool HasWoundUp { get; private set; }

    public bool HasSettled { get; private set; }

    public bool IsBumping { get; private set; }

    /// <summary>Once in the car's life, however often it comes back from its pool.</summary>
    public bool HasBumped { get; private set; }

    /// <summary>Turns to its road.</summary>
    /// <param name="isThroughTunnel">Then it is not squashed: it grows or shrinks.</param>
    public void WindUp(float angle, bool isThroughTunnel)
    {
        // The old sequence raises HasWoundUp when it is killed, so the kill has to come before the
        // flag is cleared for the new one.
        _windUp?.Kill();
        HasWoundUp = false;
        _isThroughTunnel = isThroughTunnel;
        visual?.FlashGlow();
        visual?.OnClickStretch();
        visual?.RollInto(angle);

        float seconds = config.BlastIdleStartShrinkBackDuration;
        var sequence = Sequence.On(_car).Append(_car.TurnTo(angle, seconds).With(config.BlastIdleStartRotationCurve));
        ShrinkBack(sequence, seconds);
        if (BodyParent is { } bodyParent)
            sequence.Insert(0, bodyParent.Object.TurnTo(config.IdleStartBodyRotationShrinkBackTarget, seconds)
                .With(config.IdleStartBodyRotationShrinkBackCurve));
        // Completion stretches the car and raises the flag; a kill raises the flag alone and
        // leaves the rear squashed, which is why Cancel calls TakeOff itself.
        _windUp = sequence.OnComplete(TakeOff).OnKill(() => HasWoundUp = true);
    }

    /// <summary>For the sequence of somebody else, who moves the car.</summary>
    public Tween CreateWindUp(bool isThroughTunnel)
    {
        // Set before ShrinkBack, which reads it to decide whether the rear is squashed.
        _isThroughTunnel = isThroughTunnel;
        visual?.FlashGlow();
        visual?.OnClickStretch();
        var sequence = Sequence.On(_car);
        ShrinkBack(sequence, config.IdleStartShrinkBackDuration);
        // The take-off is the last step inside the sequence. There is no kill callback here: if
        // Cancel ends it, KillForMove raises the flag.
        return _windUp = sequence.AppendCall(TakeOff);
    }

    /// <summary>
    /// Kept in a field so that Settle can stop the growth, which would otherwise pull at the same
    /// scale.
    /// </summary>
    public void GrowOutOfTunnel() => _growth = _car.ScaleTo(config.TunnelSpawnInsideScale, config.ScaleUpDurationSpawnTunnel).From(0)
        .With(config.TunnelSpawnScaleCurve);

    public void ShrinkIntoTunnel() => _car.ScaleTo(config.ScaleDownTargetVector3, config.ScaleDownDurationUndoTunnel)
        .With(config.ScaleDownTunnelEase);

    /// <summary>Nods, slides a little too far and comes back, facing straight down. Asked again, it goes on.</summary>
    public void Settle()
    {
        if (_settling is not null)
            return;
        _growth?.Kill();
        visual?.StopSmoke();

        var place = transform.Position;
        // The nose points against Up: for an upright car at y = 2 and a displacement of 0.2, this
        // is y = 1.8.
        var ahead = place - transform.Up * config.IdleEndStretchFrontDisplacement;
        float first = config.IdleEndFirstMotionDuration;
        float second = config.IdleEndSecondMotionDuration;
        var back = config.IdleEndReturnToNormalCurve;
        // Two steps: the first stretches, tilts and slides together, the second undoes all three.
        // With 0.1 and 0.2 seconds the car has settled after 0.3.
        _settling = Sequence.On(_car)
            .Append(_car.ScaleTo(config.IdleEndStretchFrontScale, first).With(config.IdleEndStretchFrontCurve))
            .Join(_car.TurnTo(new Vector3(config.IdleEndTiltFrontRotation, 0, 0), first).With(config.IdleEndTiltFrontCurve))
            .Join(_car.MoveTo(ahead, first).With(config.IdleEndStretchFrontCurve))
            .Append(_car.ScaleTo(1, second).With(back))
            .Join(_car.TurnTo(0, second).With(back))
            .Join(_car.MoveTo(place, second).With(back))
            .OnComplete(End).OnKill(End);

        void End()
        {
            HasSettled = true;
            _settling = null;
            tilt.Reset();
        }
    }

    /// <summary>The car has yet to settle in its new place.</summary>
    public void Unsettle() => HasSettled = false;

    /// <summary>
    /// End still runs and HasSettled becomes true, but the car keeps the scale, rotation and place
    /// it had in mid-gesture.
    /// </summary>
    public void StopSettling() => _settling?.Kill();

    /// <summary>Brakes on its nose in front of a held cell.</summary>
    public void Bump(Vector3 cameFrom)
    {
        IsBumping = true;
        var place = transform.Position;
        // On along the way it came: from (0, 0) to (0, -1) with a multiplier of 0.2 gives (0,
        // -1.2). A car that has not moved gets no direction, so it changes its scale without
        // sliding.
        var ahead = place + CarHeading.Normalized(place - cameFrom) * config.StoppedFirstHalfMoveMultiplier;
        float first = config.StoppedAnimationFirstHalfDuration;
        float second = config.StoppedAnimationSecondHalfDuration;
        Sequence.On(_car)
            .Append(_car.MoveTo(ahead, first).With(config.StoppedFirstHalfMoveCurve))
            .Join(_car.ScaleTo(config.StoppedFirstHalfScale, first).With(config.StoppedFirstHalfScaleCurve))
            .Append(_car.MoveTo(place, second).With(config.StoppedSecondHalfMoveCurve))
            .Join(_car.ScaleTo(transform.LocalScale, second).With(config.StoppedSecondHalfScaleCurve))
            .OnComplete(End).OnKill(End);

        // No field holds the bump, so Cancel lets it run on. HasBumped is not cleared even by
        // Reset.
        void End()
        {
            IsBumping = false;
            HasBumped = true;
        }
    }

    /// <summary>Shakes its head: it can't leave.</summary>
    public void Refuse()
    {
        if (Body is null || _isRefusing)
            return;
        // Ends what is left of an earlier shake, so that the new one starts from the rest pose and
        // not from a crooked one.
        ResetBody();
        _isRefusing = true;
        visual?.Peep();
        var body = Body.Object;
        body.ShakeRotation(config.IdleObscuredPunchVector3, config.IdleObscuredDuration, config.IdleObscuredVibrato, config.IdleObscuredRandomness);
        var up = _bodyRestPosition + new Vector3(0, config.IdleObscuredYDisplacement, 0);
        // One pass up and one back down, so the body ends at its rest height. The flag follows
        // this hop and not the shake, which has a duration of its own.
        body.MoveLocalTo(up, config.IdleObscuredYDisplacementDuration).With(Ease.OutSine).Loop(2, LoopMode.BackAndForth)
            .OnComplete(End).OnKill(End);

        void End() => _isRefusing = false;
    }

    /// <summary>Out of a box that broke.</summary>
    public void SpringOut()
    {
        _reveal?.Kill();
        var sequence = Sequence.On(_car);
        if (BodyParent is { } bodyParent)
            sequence.Insert(0, bodyParent.Object
                .ShakeRotation(
                    config.BlastQuestionMarkOpenBodyShakePunch,
                    config.BlastQuestionMarkOpenBodyShakeDuration,
                    config.BlastQuestionMarkOpenBodyShakeVibrato,
                    config.BlastQuestionMarkOpenBodyShakeRandomness)
                .OnComplete(Straighten).OnKill(Straighten));
        // Starts together with the body's shake. Squash gets t from 0 to 1 and reads both curves
        // with it.
        _reveal = sequence.Insert(
            0, Tween.Number(0, 1, config.BlastQuestionMarkOpenBackScaleDuration, Squash, _car).OnComplete(Unsquash).OnKill(Unsquash));

        void Straighten() => bodyParent.LocalRotation = Quaternion.Identity;

        void Squash(float t) =>
            SetRevealScale(new Vector3(1, 1, config.QuestionMarkOpenZScaleCurve.At(t)), new Vector3(config.QuestionMarkOpenXScaleCurve.At(t), 1, 1));

        // Snaps to full size after a kill too, since a reveal stopped halfway would leave the car
        // flattened.
        void Unsquash()
        {
            SetRevealScale(Vector3.One, Vector3.One);
            transform.LocalScale = Vector3.One;
        }
    }

    /// <summary>Another move begins. A car that winds up rolls on, and would stay squashed without its take-off.</summary>
    public void Cancel()
    {
        // Has to be read before the kill, after which the wind-up no longer counts as alive.
        bool isWindingUp = _windUp is { IsAlive: true };
        KillForMove();
        if (isWindingUp)
            TakeOff();
    }

    /// <summary>As the template made it, whatever a killed gesture left behind.</summary>
    public void Reset()
    {
        KillForMove();
        // Catches tweens on the car that KillForMove doesn't know, such as a bump or the shrinking
        // into a tunnel.
        Tweens.KillAll(_car);
        // Cleared after the kills, because KillForMove and the callbacks set these flags to true.
        HasWoundUp = false;
        HasSettled = false;
        transform.LocalScale = Vector3.One;
        if (BackPivot is not null)
        {
            Tweens.KillAll(BackPivot);
            BackPivot.LocalScale = Vector3.One;
        }

        if (BodyParent is not null)
        {
            Tweens.KillAll(BodyParent);
            BodyParent.LocalRotation = Quaternion.Identity;
        }

        ResetBody();
        tilt.Reset();
    }

    /// <summary>
    /// Shared by Cancel and Reset. It leaves _growth alone, so a car may go on growing out of its
    /// tunnel while a move begins.
    /// </summary>
    private void KillForMove()
    {
        _reveal?.Kill();
        _windUp?.Kill();
        HasWoundUp = true;
        // The scale is restored just for an interrupted settling; without this return, a car still
        // growing would jump to full size.
        if (_settling is null)
            return;
        _settling.Kill();
        transform.LocalScale = Vector3.One;
    }

    /// <summary>Stretches forward while it drives already.</summary>
    private void TakeOff()
    {
        // These tweens stand outside the wind-up sequence, so killing _windUp later doesn't stop
        // them.
        BodyParent?.Object.TurnTo(0, config.IdleStartBodyRotationReturnToNormalDuration).With(config.IdleStartBodyRotationReturnToNormalCurve);
        if (!_isThroughTunnel)
            BackPivot?.Object.ScaleTo(config.IdleStartStretchFrontScale, config.IdleStartStretchFrontDuration)
                .With(config.IdleStartStretchFrontCurve);
        HasWoundUp = true;
    }

    private void ShrinkBack(Sequence sequence, float seconds)
    {
        if (!_isThroughTunnel && BackPivot is { } backPivot)
            sequence.Insert(0, backPivot.Object.ScaleTo(config.IdleStartShrinkBackScale, seconds).With(config.IdleStartShrinkBackCurve));
    }

    private void SetRevealScale(Vector3 leftPivot, Vector3 visualRoot)
    {
        if (visual?.LeftPivot is { } pivot)
            pivot.LocalScale = leftPivot;
        if (visual?.VisualRootTransform is { } root)
            root.LocalScale = visualRoot;
    }

    private void ResetBody()
    {
        if (Body is null)
            return;
        Tweens.KillAll(Body);
        Body.LocalRotation = Quaternion.Identity;
        Body.LocalPosition = _bodyRestPosition;
    }
}
