/*
 * Builds tweens for the car, its body and its rear: winding up, shaking when blocked, springing
 * out of a box, scaling at tunnels, settling and bumping to a halt. Their handles sit in _outing
 * beside the marks that the callbacks flip, and Kill clears a handle as it ends the tween.
 * PlayIdleStart and GetIdleStartSequence both lead to TakeOff, which releases the car to drive.
 * KillMoveAnimations ends what belongs to a move, and KillAnimations calls it and then ends the
 * rest. Durations, curves and target shapes come from _animationConfig.
 */
using System.Numerics;
using Engine.Animation;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>
/// What a car does on the spot. The state machine waits for the marks that these set when they end, and a killed one has ended too:
/// otherwise the end of a level would leave cars waiting for ever.
/// </summary>
public sealed partial class BoardItemMoveComponent
{
    /// <summary>The crossroad sends its waiting car onto its cell: a wind-up on the spot, which the caller puts into its own sequence.</summary>
    public Tween GetIdleStartSequence()
    {
        _visualComponent?.FlashGlow();
        _visualComponent?.OnClickStretch();
        var sequence = Sequence.On(_car);
        if (!Traits.IsThroughTunnel)
            ShrinkBack(sequence, _animationConfig.IdleStartShrinkBackDuration);
        // The call comes after the shrink. For a car that goes through a tunnel, or one without a
        // back pivot, the sequence holds nothing else, so there is no wind-up to wait for.
        _outing.IdleStart = sequence.AppendCall(TakeOff);
        return sequence;
    }

    public void PlayObscuredIdleAnimation()
    {
        if (_bodyTransform is null || _outing.IsIdleObscuredPlaying || Traits.IgnoresTaps)
            return;
        // The hop target is measured from the rest position, so the body has to be back there
        // before the shake and the hop begin.
        ResetBody();
        _outing.IsIdleObscuredPlaying = true;
        _visualComponent?.Peep();
        var config = _animationConfig;
        var body = _bodyTransform.Object;
        body.ShakeRotation(config.IdleObscuredPunchVector3, config.IdleObscuredDuration, config.IdleObscuredVibrato, config.IdleObscuredRandomness);
        var up = _bodyRestPosition + new Vector3(0, config.IdleObscuredYDisplacement, 0);
        // The hop clears the mark, not the shake, so a new tap is accepted as soon as the hop is
        // over or killed.
        body.MoveLocalTo(up, config.IdleObscuredYDisplacementDuration).With(Ease.OutSine).Loop(2, LoopMode.BackAndForth)
            .OnComplete(End).OnKill(End);

        void End() => _outing.IsIdleObscuredPlaying = false;
    }

    /// <summary>The car springs out of a box that broke.</summary>
    public void PlayOnQuestionMarkOpenAnimation()
    {
        Kill(ref _outing.QuestionMarkOpen);
        var config = _animationConfig;
        var sequence = Sequence.On(_car);
        if (_bodyParent is { } bodyParent)
            sequence.Insert(0, bodyParent.Object
                .ShakeRotation(
                    config.BlastQuestionMarkOpenBodyShakePunch,
                    config.BlastQuestionMarkOpenBodyShakeDuration,
                    config.BlastQuestionMarkOpenBodyShakeVibrato,
                    config.BlastQuestionMarkOpenBodyShakeRandomness)
                .OnComplete(Straighten).OnKill(Straighten));
        _outing.QuestionMarkOpen = sequence.Insert(
            0, Tween.Number(0, 1, config.BlastQuestionMarkOpenBackScaleDuration, Squash, _car).OnComplete(Unsquash).OnKill(Unsquash));

        // A shake that is killed halfway leaves a crooked angle, hence the same reset on both
        // endings.
        void Straighten() => bodyParent.LocalRotation = Quaternion.Identity;

        // Length and width follow separate curves on separate transforms. With the default curves
        // the car starts at 0.3 of its length and 0.5 of its width, swings past 1 in both and ends
        // at 1.
        void Squash(float t) => SetRevealScale(new Vector3(1, 1, config.QuestionMarkOpenZScaleCurve.At(t)), new Vector3(config.QuestionMarkOpenXScaleCurve.At(t), 1, 1));

        void Unsquash()
        {
            SetRevealScale(Vector3.One, Vector3.One);
            // Squash leaves the car's own scale alone, but the end of the reveal sets that to one
            // as well.
            _transform.LocalScale = Vector3.One;
        }
    }

    private void SetRevealScale(Vector3 leftPivot, Vector3 visualRoot)
    {
        if (_visualComponent?.LeftPivot is { } pivot)
            pivot.LocalScale = leftPivot;
        if (_visualComponent?.VisualRootTransform is { } root)
            root.LocalScale = visualRoot;
    }

    private void PlayIdleStart()
    {
        // Kill first, then lower the mark: the old sequence's kill handler raises it, and in the
        // other order the new wind-up would count as ended from the start.
        Kill(ref _outing.IdleStart);
        _outing.HasIdleStartEnded = false;
        _visualComponent?.FlashGlow();
        _visualComponent?.OnClickStretch();

        var config = _animationConfig;
        float seconds = config.BlastIdleStartShrinkBackDuration;
        float angle = Rotations.ToEuler(GetTakeOffHeading()).Z;
        _visualComponent?.RollInto(angle);
        var sequence = Sequence.On(_car).Append(_car.TurnTo(angle, seconds).With(config.BlastIdleStartRotationCurve));
        if (!Traits.IsThroughTunnel)
            ShrinkBack(sequence, seconds);
        if (_bodyParent is { } bodyParent)
            sequence.Insert(0, bodyParent.Object.TurnTo(config.IdleStartBodyRotationShrinkBackTarget, seconds)
                .With(config.IdleStartBodyRotationShrinkBackCurve));
        // Finishing runs TakeOff, which raises the mark itself. A kill raises only the mark, so
        // the car may drive but does not stretch.
        _outing.IdleStart = sequence.OnComplete(TakeOff).OnKill(() => _outing.HasIdleStartEnded = true);
    }

    /// <summary>Stretches forward while it drives already.</summary>
    private void TakeOff()
    {
        var config = _animationConfig;
        _bodyParent?.Object.TurnTo(0, config.IdleStartBodyRotationReturnToNormalDuration).With(config.IdleStartBodyRotationReturnToNormalCurve);
        // With the default curve the scale overshoots: from (1.06, 0.86, 1) towards one, the key
        // of 1.8 gives 0.86 + 0.14 * 1.8 = 1.112 in length and 0.952 in width. This tween and the
        // one above have no handle in _outing; KillAnimations reaches them through their
        // transforms.
        if (!Traits.IsThroughTunnel)
            _backPivot?.Object.ScaleTo(config.IdleStartStretchFrontScale, config.IdleStartStretchFrontDuration)
                .With(config.IdleStartStretchFrontCurve);
        _outing.HasIdleStartEnded = true;
    }

    /// <summary>
    /// Inserted at time zero, so it runs beside a turn that is already in the sequence and does not
    /// lengthen the wind-up when both take the same seconds.
    /// </summary>
    private void ShrinkBack(Sequence sequence, float seconds)
    {
        if (_backPivot is { } backPivot)
            sequence.Insert(0, backPivot.Object.ScaleTo(_animationConfig.IdleStartShrinkBackScale, seconds)
                .With(_animationConfig.IdleStartShrinkBackCurve));
    }

    /// <summary>
    /// PlayIdleStart uses only the Z angle of the result. The checks run from the strongest:
    /// Unchanged wins over the shape of the path, and the next node decides only when no other case
    /// applies.
    /// </summary>
    private Quaternion GetTakeOffHeading()
    {
        if (Traits.TakeOffHeading == TakeOffHeading.Unchanged)
            return _transform.Rotation;
        if (Traits.TakeOffHeading == TakeOffHeading.Resting || (_animationPath.Count >= 3 && LeadsUp(0)))
            return CarHeading.Resting; // also when it backs out: with its nose down
        var next = _animationPath.Count >= 2 ? _animationPath[1].ManipulatedPosition : Vector3.Zero;
        return CarHeading.Toward(next - _transform.Position);
    }

    /// <summary>
    /// Other action types play nothing. A spawn grows from zero to full size; an undo shrinks to
    /// the smaller scale and stays there until something else, such as ResetLooks, sets it back.
    /// </summary>
    private void PlayTunnelScale()
    {
        var config = _animationConfig;
        if (_outing.ActionType == PathActionType.TunnelSpawn)
            _outing.TunnelSpawn = _car.ScaleTo(config.TunnelSpawnInsideScale, config.ScaleUpDurationSpawnTunnel).From(0)
                .With(config.TunnelSpawnScaleCurve);
        else if (_outing.ActionType == PathActionType.TunnelUndoSpawn)
            _outing.TunnelUndo = _car.ScaleTo(config.ScaleDownTargetVector3, config.ScaleDownDurationUndoTunnel)
                .With(config.ScaleDownTunnelEase);
    }

    /// <summary>Nods, slides a little too far and comes back, facing straight down.</summary>
    private void PlayIdleEnd()
    {
        // A second call during the nod would take the position in mid-slide as the resting place,
        // and the car would end away from its spot.
        if (_outing.IdleEnd is not null)
            return;
        // The spawn tween drives the same scale as the nod, so it must not run on beside it.
        Kill(ref _outing.TunnelSpawn);
        _visualComponent?.StopSmoke();

        var config = _animationConfig;
        var place = _transform.Position;
        var ahead = place - _transform.Up * config.IdleEndStretchFrontDisplacement;
        float first = config.IdleEndFirstMotionDuration;
        float second = config.IdleEndSecondMotionDuration;
        var back = config.IdleEndReturnToNormalCurve;
        _outing.IdleEnd = Sequence.On(_car)
            .Append(_car.ScaleTo(config.IdleEndStretchFrontScale, first).With(config.IdleEndStretchFrontCurve))
            .Join(_car.TurnTo(new Vector3(config.IdleEndTiltFrontRotation, 0, 0), first).With(config.IdleEndTiltFrontCurve))
            .Join(_car.MoveTo(ahead, first).With(config.IdleEndStretchFrontCurve))
            .Append(_car.ScaleTo(1, second).With(back))
            .Join(_car.TurnTo(0, second).With(back))
            .Join(_car.MoveTo(place, second).With(back))
            .OnComplete(Settled).OnKill(Settled);
    }

    /// <summary>
    /// Also runs when the nod is killed. It does not restore place or scale, so whoever kills the
    /// nod has to see to that, as KillMoveAnimations does for the scale.
    /// </summary>
    private void Settled()
    {
        _outing.HasIdleEndEnded = true;
        _outing.IdleEnd = null;
        _outing.Velocity = 0;
        ResetBodyTilt();
    }

    /// <summary>Brakes on its nose in front of a held cell.</summary>
    private void PlayStopBump()
    {
        _outing.IsStopPlaying = true;
        Kill(ref _outing.Stop);
        var config = _animationConfig;
        var place = _transform.Position;
        // The direction is that of the last step, so LastPosition must still hold the spot before
        // it. With the defaults the car slips 0.07 units on and is back after 0.08 + 0.12 = 0.2
        // seconds.
        var ahead = place + CarHeading.Normalized(place - _move.LastPosition) * config.StoppedFirstHalfMoveMultiplier;
        float first = config.StoppedAnimationFirstHalfDuration;
        float second = config.StoppedAnimationSecondHalfDuration;
        // The scale to return to is read while the sequence is built, before the squash has
        // changed it.
        _outing.Stop = Sequence.On(_car)
            .Append(_car.MoveTo(ahead, first).With(config.StoppedFirstHalfMoveCurve))
            .Join(_car.ScaleTo(config.StoppedFirstHalfScale, first).With(config.StoppedFirstHalfScaleCurve))
            .Append(_car.MoveTo(place, second).With(config.StoppedSecondHalfMoveCurve))
            .Join(_car.ScaleTo(_transform.LocalScale, second).With(config.StoppedSecondHalfScaleCurve))
            .OnComplete(Bumped).OnKill(Bumped);
    }

    private void Bumped()
    {
        _outing.IsStopPlaying = false;
        _stopAnimationPlayedOnce = true;
    }

    private void KillMoveAnimations()
    {
        Kill(ref _outing.QuestionMarkOpen);
        Kill(ref _outing.IdleStart);
        // Set by hand because the sequence from GetIdleStartSequence has no kill handler that
        // would do it.
        _outing.HasIdleStartEnded = true;
        // Must be asked before the kill, which empties the handle. A nod cut short leaves the car
        // squashed, so its scale is put right here.
        if (_outing.IdleEnd is not null)
        {
            Kill(ref _outing.IdleEnd);
            _transform.LocalScale = Vector3.One;
        }

        KillFlightsIntoHolder();
    }

    private void KillAnimations()
    {
        KillMoveAnimations();
        Kill(ref _outing.Stop);
        Kill(ref _outing.TunnelSpawn);
        Kill(ref _outing.TunnelUndo);
        Kill(ref _outing.ToBoardFromStack);
        // The handles went first, so that they are empty by now; this sweep catches tweens without
        // one, such as those that TakeOff starts.
        Tweens.KillAll(_car);
        if (_backPivot is not null)
            Tweens.KillAll(_backPivot);
        if (_bodyParent is not null)
            Tweens.KillAll(_bodyParent);
    }

    /// <summary>
    /// The field is emptied before the kill, so a handler that runs during it finds no old tween
    /// there, and one that it stores is not wiped afterwards. Null is fine.
    /// </summary>
    private static void Kill(ref Tween? tween)
    {
        var old = tween;
        tween = null;
        old?.Kill();
    }
}
