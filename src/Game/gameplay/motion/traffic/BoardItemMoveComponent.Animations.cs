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
    private Tween? _idleStartSequence;
    private Tween? _idleEndSequence;
    private Tween? _stopSequence;
    private Tween? _tunnelSpawnSequence;
    private Tween? _tunnelUndoSequence;
    private Tween? _questionMarkOpenSequence;
    private bool _idleStartEnded;
    private bool _idleEndEnded;
    private bool _isStopAnimationPlaying;
    private bool _stopAnimationPlayedOnce;
    private bool _isIdleObscuredAnimationPlaying;

    private bool IsTunnelMove => _currentActionType is PathActionType.TunnelSpawn or PathActionType.TunnelUndoSpawn;

    /// <summary>The crossroad sends its waiting car onto its cell: a wind-up on the spot, which the caller puts into its own sequence.</summary>
    public Tween GetIdleStartSequence()
    {
        _visualComponent?.FlashGlow();
        _visualComponent?.OnClickStretch();
        var sequence = Sequence.On(_car);
        if (!IsTunnelMove)
            ShrinkBack(sequence, _animationConfig.IdleStartShrinkBackDuration);
        _idleStartSequence = sequence;
        return sequence;
    }

    public void PlayObscuredIdleAnimation()
    {
        if (_bodyTransform is null || _isIdleObscuredAnimationPlaying || IsTunnelMove
            || _currentActionType == PathActionType.SuperUndoRelocation)
            return;
        ResetBody();
        _isIdleObscuredAnimationPlaying = true;
        _visualComponent?.Peep();
        var config = _animationConfig;
        var body = _bodyTransform.Object;
        body.ShakeRotation(config.IdleObscuredPunchVector3, config.IdleObscuredDuration, config.IdleObscuredVibrato, config.IdleObscuredRandomness);
        var up = _bodyRestPosition + new Vector3(0, config.IdleObscuredYDisplacement, 0);
        body.MoveLocalTo(up, config.IdleObscuredYDisplacementDuration).With(Ease.OutSine).Loop(2, LoopMode.BackAndForth)
            .OnComplete(End).OnKill(End);

        void End() => _isIdleObscuredAnimationPlaying = false;
    }

    /// <summary>The car springs out of a box that broke.</summary>
    public void PlayOnQuestionMarkOpenAnimation()
    {
        Kill(ref _questionMarkOpenSequence);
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
        _questionMarkOpenSequence = sequence.Insert(
            0, Tween.Number(0, 1, config.BlastQuestionMarkOpenBackScaleDuration, Squash, _car).OnComplete(Unsquash).OnKill(Unsquash));

        void Straighten() => bodyParent.LocalRotation = Quaternion.Identity;

        void Squash(float t) => SetRevealScale(new Vector3(1, 1, config.QuestionMarkOpenZScaleCurve.At(t)), new Vector3(config.QuestionMarkOpenXScaleCurve.At(t), 1, 1));

        void Unsquash()
        {
            SetRevealScale(Vector3.One, Vector3.One);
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
        Kill(ref _idleStartSequence);
        _idleStartEnded = false;
        _visualComponent?.FlashGlow();
        _visualComponent?.OnClickStretch();

        var config = _animationConfig;
        float seconds = config.BlastIdleStartShrinkBackDuration;
        float angle = Rotations.ToEuler(GetTakeOffHeading()).Z;
        var sequence = Sequence.On(_car).Append(_car.TurnTo(angle, seconds).With(config.BlastIdleStartRotationCurve));
        if (!IsTunnelMove)
            ShrinkBack(sequence, seconds);
        if (_bodyParent is { } bodyParent)
            sequence.Insert(0, bodyParent.Object.TurnTo(config.IdleStartBodyRotationShrinkBackTarget, seconds)
                .With(config.IdleStartBodyRotationShrinkBackCurve));
        _idleStartSequence = sequence.OnComplete(TakeOff).OnKill(() => _idleStartEnded = true);
    }

    /// <summary>Stretches forward while it drives already.</summary>
    private void TakeOff()
    {
        var config = _animationConfig;
        _bodyParent?.Object.TurnTo(0, config.IdleStartBodyRotationReturnToNormalDuration).With(config.IdleStartBodyRotationReturnToNormalCurve);
        if (!IsTunnelMove)
            _backPivot?.Object.ScaleTo(config.IdleStartStretchFrontScale, config.IdleStartStretchFrontDuration)
                .With(config.IdleStartStretchFrontCurve);
        _idleStartEnded = true;
    }

    private void ShrinkBack(Sequence sequence, float seconds)
    {
        if (_backPivot is { } backPivot)
            sequence.Insert(0, backPivot.Object.ScaleTo(_animationConfig.IdleStartShrinkBackScale, seconds)
                .With(_animationConfig.IdleStartShrinkBackCurve));
    }

    private Quaternion GetTakeOffHeading()
    {
        if (_currentActionType is PathActionType.StackToSuperUndo or PathActionType.SuperUndoRelocation or PathActionType.StackRelocation)
            return CarHeading.Resting;
        if (_currentActionType is PathActionType.BoardToBoardUndo or PathActionType.TunnelUndoSpawn)
            return _transform.Rotation;
        if (_animationPath.Count >= 3 && LeadsUp(0))
            return CarHeading.Resting; // it backs out with its nose down
        var next = _animationPath.Count >= 2 ? _animationPath[1].ManipulatedPosition : Vector3.Zero;
        return CarHeading.Toward(next - _transform.Position);
    }

    private void PlayTunnelScale()
    {
        var config = _animationConfig;
        if (_currentActionType == PathActionType.TunnelSpawn)
            _tunnelSpawnSequence = _car.ScaleTo(config.TunnelSpawnInsideScale, config.ScaleUpDurationSpawnTunnel).From(0)
                .With(config.TunnelSpawnScaleCurve);
        else if (_currentActionType == PathActionType.TunnelUndoSpawn)
            _tunnelUndoSequence = _car.ScaleTo(config.ScaleDownTargetVector3, config.ScaleDownDurationUndoTunnel)
                .With(config.ScaleDownTunnelEase);
    }

    /// <summary>Nods, slides a little too far and comes back, facing straight down.</summary>
    private void PlayIdleEnd()
    {
        if (_idleEndSequence is not null)
            return;
        Kill(ref _tunnelSpawnSequence);
        _visualComponent?.StopSmoke();

        var config = _animationConfig;
        var place = _transform.Position;
        var ahead = place - _transform.Up * config.IdleEndStretchFrontDisplacement;
        float first = config.IdleEndFirstMotionDuration;
        float second = config.IdleEndSecondMotionDuration;
        var back = config.IdleEndReturnToNormalCurve;
        _idleEndSequence = Sequence.On(_car)
            .Append(_car.ScaleTo(config.IdleEndStretchFrontScale, first).With(config.IdleEndStretchFrontCurve))
            .Join(_car.TurnTo(new Vector3(config.IdleEndTiltFrontRotation, 0, 0), first).With(config.IdleEndTiltFrontCurve))
            .Join(_car.MoveTo(ahead, first).With(config.IdleEndStretchFrontCurve))
            .Append(_car.ScaleTo(1, second).With(back))
            .Join(_car.TurnTo(0, second).With(back))
            .Join(_car.MoveTo(place, second).With(back))
            .OnComplete(Settled).OnKill(Settled);
    }

    private void Settled()
    {
        _idleEndEnded = true;
        _idleEndSequence = null;
        _itemCurrentVelocity = 0;
        ResetBodyTilt();
    }

    /// <summary>Brakes on its nose in front of a held cell.</summary>
    private void PlayStopBump()
    {
        _isStopAnimationPlaying = true;
        Kill(ref _stopSequence);
        var config = _animationConfig;
        var place = _transform.Position;
        var ahead = place + CarHeading.Normalized(place - _lastPosition) * config.StoppedFirstHalfMoveMultiplier;
        float first = config.StoppedAnimationFirstHalfDuration;
        float second = config.StoppedAnimationSecondHalfDuration;
        _stopSequence = Sequence.On(_car)
            .Append(_car.MoveTo(ahead, first).With(config.StoppedFirstHalfMoveCurve))
            .Join(_car.ScaleTo(config.StoppedFirstHalfScale, first).With(config.StoppedFirstHalfScaleCurve))
            .Append(_car.MoveTo(place, second).With(config.StoppedSecondHalfMoveCurve))
            .Join(_car.ScaleTo(_transform.LocalScale, second).With(config.StoppedSecondHalfScaleCurve))
            .OnComplete(Bumped).OnKill(Bumped);
    }

    private void Bumped()
    {
        _isStopAnimationPlaying = false;
        _stopAnimationPlayedOnce = true;
    }

    private void KillMoveAnimations()
    {
        Kill(ref _questionMarkOpenSequence);
        Kill(ref _idleStartSequence);
        _idleStartEnded = true;
        if (_idleEndSequence is not null)
        {
            Kill(ref _idleEndSequence);
            _transform.LocalScale = Vector3.One;
        }

        KillFlightsIntoHolder();
    }

    private void KillAnimations()
    {
        KillMoveAnimations();
        Kill(ref _stopSequence);
        Kill(ref _tunnelSpawnSequence);
        Kill(ref _tunnelUndoSequence);
        Kill(ref _toBoardFromStackTween);
        Tweens.KillAll(_car);
        if (_backPivot is not null)
            Tweens.KillAll(_backPivot);
        if (_bodyParent is not null)
            Tweens.KillAll(_bodyParent);
    }

    private static void Kill(ref Tween? tween)
    {
        var old = tween;
        tween = null;
        old?.Kill();
    }
}
