using System.Numerics;
using Engine.Animation;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>
/// How cars feel. Lengths are units (one cell is one), speeds units a second, times seconds, angles degrees. A blend rate is the
/// part of the remaining turn that is made in a second.
/// </summary>
public sealed class BoardItemMoveAnimationConfig
{
    private static readonly Curve Smooth = Curve.EaseInOut;
    private static readonly Curve SoftEnd = new(new CurveKey(0, 0, 2, 2), new CurveKey(1, 1, 0, 0));
    private static readonly Curve Overshoot = Curve.Smooth((0, 0), (0.55f, 1.25f), (1, 1));

    // Driving forward

    /// <summary>A car that takes off has this speed at once.</summary>
    public float BlastMinCarVelocity { get; init; } = 5;

    public float MaxCarVelocity { get; init; } = 14;

    /// <summary>Slowing down never goes below this.</summary>
    public float MinCarVelocity { get; init; } = 4;

    public float MinAcceleration { get; init; } = 20;

    public float MaxAcceleration { get; init; } = 35;

    /// <summary>Share of the acceleration over the share of the top speed.</summary>
    public Curve AccelerationCurve { get; init; } = Curve.Smooth((0, 0.4f), (0.35f, 1), (1, 0.2f));

    /// <summary>Brake for a car on the node after the next.</summary>
    public bool ShouldDecelerate { get; init; } = true;

    public float DecelerationRatio { get; init; } = 45;

    public bool ShouldDecelerateOnRotation { get; init; } = true;

    public float RotationMaxSpeed { get; init; } = 9;

    public float DecelerationRatioForRotation { get; init; } = 30;

    public bool ShouldResetVelocityOnStopped { get; init; } = true;

    public float SuperUndoRelocationVelocity { get; init; } = 10;

    public float TunnelSpawnVelocity { get; init; } = 5;

    // Backing out of a parking place

    public float BackwardsMinVelocity { get; init; } = 3;

    public float BackwardsMaxVelocity { get; init; } = 8;

    public Curve BackwardsVelocityCurve { get; init; } = Smooth;

    public float TimeToReachMaxVelocityOnBackwards { get; init; } = 0.25f;

    public float DistanceThresholdForDecelerationOnBackwardsRotation { get; init; } = 0.8f;

    public float BackwardsCornerTurnVelocity { get; init; } = 5;

    public float DistanceThresholdForRotatingBackwards { get; init; } = 0.45f;

    public float BackwardsRotationSpeedLerp { get; init; } = 16;

    public float BackwardsRotationSpeedStep { get; init; } = 720;

    // Turning

    public float AngleThresholdForCornerRotation { get; init; } = 30;

    public float DistanceThresholdForEarlyCornerRotation { get; init; } = 0.4f;

    public Curve EarlyCornerRotationCurve { get; init; } = Curve.Linear;

    public float RotationClampRatio { get; init; } = 0.6f;

    public float RotationClampRatioForMultipleRotation { get; init; } = 0.5f;

    /// <summary>Where between the node before and the corner the car turns: 1 is the corner itself.</summary>
    public float PositionLerpRatioOnRotation { get; init; } = 0.75f;

    public float PositionLerpRatioOnRotationForMultipleRotation { get; init; } = 0.85f;

    public float DistanceThresholdToRotateToLastNode { get; init; } = 0.6f;

    public float LastNodeRotationSpeed { get; init; } = 14;

    /// <summary>A fifth of the degrees a second.</summary>
    public float StraightLineRotationSpeed { get; init; } = 95;

    public float UndoToBoardRotationSpeed { get; init; } = 150;

    public float UndoOnSuperUndoRotationSpeed { get; init; } = 12;

    public float BackwardsRotationSpeedOnSuperUndo { get; init; } = 12;

    public float StackToSuperUndoRotationSpeed { get; init; } = 12;

    // Leaning

    public bool EnableTilt { get; init; } = true;

    /// <summary>Degrees for each unit a second, below the largest angle at full speed; toys lean out of the turn.</summary>
    public float VelocityTiltFactor { get; init; } = -0.6f;

    public float MaxTiltAngle { get; init; } = 9;

    public float TiltSpeed { get; init; } = 90;

    // Flight into the holder and back

    /// <summary>The first entry that holds the sideways distance counts.</summary>
    public IReadOnlyList<StackControlPointOffsetsByDistance> StackControlPointOffsetsByDistance { get; init; } =
    [
        // Down to the lane, along it clear of the tails of parked cars, and down again only beside the place.
        new(0, 0.5f, new Vector3(0, -0.5f, 0), new Vector3(0, 0.6f, 0)),
        new(0.5f, 2, new Vector3(0.18f, -0.72f, 0), new Vector3(0.12f, 0.92f, 0)),
        new(2, float.MaxValue, new Vector3(0.3f, -0.78f, 0), new Vector3(0.42f, 0.96f, 0)),
    ];

    public float MinStackEnterSpeed { get; init; } = 14;

    /// <summary>Degrees a frame on the way in, a blend rate on the way out.</summary>
    public float ToStackMovementRotationSpeed { get; init; } = 16;

    public float EndRotationDistanceThreshold { get; init; } = 0.6f;

    public float ForceEnterStackDistanceThreshold { get; init; } = 0.25f;

    // Its place moved while it flew

    public Vector3 InterruptedPathBezierBPointOffset { get; init; } = new(0, 0.8f, 0);

    public float InterruptedStackMovementSpeed { get; init; } = 14;

    public float AngleThresholdForStop { get; init; } = 120;

    public float ShorterStackInPlaceRotationDuration { get; init; } = 0.06f;

    public Curve ShorterStackInPlaceRotationCurve { get; init; } = Smooth;

    public float InterruptedStackMovementRotationSpeed { get; init; } = 16;

    public float InterruptedStackRotationCorrectionDistanceThreshold { get; init; } = 0.6f;

    public float InterruptedStackRotationCorrectionSpeed { get; init; } = 18;

    // Wind-up before it leaves

    public Vector3 IdleStartShrinkBackScale { get; init; } = new(1.06f, 0.86f, 1);

    public Curve IdleStartShrinkBackCurve { get; init; } = SoftEnd;

    public float BlastIdleStartShrinkBackDuration { get; init; } = 0.12f;

    public float IdleStartShrinkBackDuration { get; init; } = 0.12f;

    public Curve BlastIdleStartRotationCurve { get; init; } = Smooth;

    public Vector3 IdleStartBodyRotationShrinkBackTarget { get; init; } = new(7, 0, 0);

    public Curve IdleStartBodyRotationShrinkBackCurve { get; init; } = SoftEnd;

    public float IdleStartBodyRotationReturnToNormalDuration { get; init; } = 0.25f;

    public Curve IdleStartBodyRotationReturnToNormalCurve { get; init; } = Overshoot;

    /// <summary>The stretch is the curve's overshoot, so that the car ends with its own length.</summary>
    public Vector3 IdleStartStretchFrontScale { get; init; } = Vector3.One;

    public float IdleStartStretchFrontDuration { get; init; } = 0.28f;

    public Curve IdleStartStretchFrontCurve { get; init; } = Curve.Smooth((0, 0), (0.45f, 1.8f), (1, 1));

    // Settling where it stops

    public Vector3 IdleEndStretchFrontScale { get; init; } = new(1.05f, 0.9f, 1);

    public Curve IdleEndStretchFrontCurve { get; init; } = SoftEnd;

    public float IdleEndTiltFrontRotation { get; init; } = -8;

    public Curve IdleEndTiltFrontCurve { get; init; } = SoftEnd;

    public float IdleEndStretchFrontDisplacement { get; init; } = 0.08f;

    public float IdleEndFirstMotionDuration { get; init; } = 0.1f;

    public float IdleEndSecondMotionDuration { get; init; } = 0.1f;

    public Curve IdleEndReturnToNormalCurve { get; init; } = Smooth;

    // Tapped but blocked

    public float IdleObscuredDuration { get; init; } = 0.25f;

    public Vector3 IdleObscuredPunchVector3 { get; init; } = new(0, 0, 8);

    public int IdleObscuredVibrato { get; init; } = 24;

    public float IdleObscuredRandomness { get; init; }

    public float IdleObscuredYDisplacement { get; init; } = 0.06f;

    public float IdleObscuredYDisplacementDuration { get; init; } = 0.1f;

    // Stopped by traffic

    public float StoppedAnimationFirstHalfDuration { get; init; } = 0.08f;

    public float StoppedFirstHalfMoveMultiplier { get; init; } = 0.07f;

    public Curve StoppedFirstHalfMoveCurve { get; init; } = SoftEnd;

    public Vector3 StoppedFirstHalfScale { get; init; } = new(1.05f, 0.92f, 1);

    public Curve StoppedFirstHalfScaleCurve { get; init; } = SoftEnd;

    public float StoppedAnimationSecondHalfDuration { get; init; } = 0.12f;

    public Curve StoppedSecondHalfMoveCurve { get; init; } = Smooth;

    public Curve StoppedSecondHalfScaleCurve { get; init; } = Overshoot;

    // Tunnels

    public Vector3 TunnelSpawnInsideScale { get; init; } = Vector3.One;

    public float ScaleUpDurationSpawnTunnel { get; init; } = 0.22f;

    public Curve TunnelSpawnScaleCurve { get; init; } = SoftEnd;

    public Vector3 ScaleDownTargetVector3 { get; init; } = new(0.55f);

    public float ScaleDownDurationUndoTunnel { get; init; } = 0.32f;

    public Ease ScaleDownTunnelEase { get; init; } = Ease.InQuad;

    /// <summary>A car that leaves sideways first pulls out by this.</summary>
    public float TunnelFrontNodeShiftAmount { get; init; } = 0.2f;

    // Skid marks

    public float MinAngleForSkidMark { get; init; } = 40;

    public float MaxAngleForSkidMark { get; init; } = 140;

    // Revealed from a box

    public float BlastQuestionMarkOpenBodyShakeDuration { get; init; } = 0.35f;

    public Vector3 BlastQuestionMarkOpenBodyShakePunch { get; init; } = new(0, 0, 9);

    public int BlastQuestionMarkOpenBodyShakeVibrato { get; init; } = 16;

    public int BlastQuestionMarkOpenBodyShakeRandomness { get; init; } = 20;

    public float BlastQuestionMarkOpenBackScaleDuration { get; init; } = 0.35f;

    public Curve QuestionMarkOpenZScaleCurve { get; init; } = Curve.Smooth((0, 0.3f), (0.45f, 1.2f), (0.75f, 0.95f), (1, 1));

    public Curve QuestionMarkOpenXScaleCurve { get; init; } = Curve.Smooth((0, 0.5f), (0.4f, 1.12f), (0.7f, 0.97f), (1, 1));
}

/// <summary>How far a flight into the holder swings out, for a range of sideways distances; both ends belong to it.</summary>
public sealed record StackControlPointOffsetsByDistance(
    float DistanceMin, float DistanceMax, Vector3 StartControlPointOffset, Vector3 EndControlPointOffset);
