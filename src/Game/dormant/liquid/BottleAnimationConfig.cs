using System.Numerics;
using Engine.Animation;

namespace BakedFluid;

/// <param name="EmptyCell">Units that are free in the bottle.</param>
/// <param name="Rotation">At which the liquid reaches the mouth.</param>
public sealed record RotationByEmptyCell(int EmptyCell, float Rotation);

/// <summary>How a bottle is taken up, pours, and returns. Speeds are units a second, other times seconds, "At" parts of a motion.</summary>
public sealed class BottleAnimationConfig
{
    public float RiseHeight { get; init; }

    public float RiseBottleDuration { get; init; }

    public Curve RiseAnimationCurve { get; init; } = Curve.EaseInOut;

    /// <summary>Of the pouring bottle from the one below it.</summary>
    public Vector3 RiseOffset { get; init; }

    public float MoveToTargetSpeed { get; init; }

    public float MoveToTargetMinDuration { get; init; }

    public Curve MoveToTargetAnimationCurve { get; init; } = Curve.EaseInOut;

    public float MoveToInitialPositionSpeed { get; init; }

    public float MoveToInitialPositionMinDuration { get; init; }

    public Curve MoveToInitialPositionAnimationCurve { get; init; } = Curve.EaseInOut;

    public Curve RotateWhenToMoveInitialPositionAnimationCurve { get; init; } = Curve.EaseInOut;

    /// <summary>Between the first drop and the last one.</summary>
    public Curve AnimationCurveBetweenStep1AndStep2 { get; init; } = Curve.EaseInOut;

    public float ApplyResultForTargetAt { get; init; }

    public float ApplyResultForOriginAt { get; init; }

    public float StartWaterLineAnimationAt { get; init; }

    public float WaterLineDuration { get; init; }

    public float BottleSelectionAnimationDuration { get; init; }

    public Curve BottleSelectionAnimationCurve { get; init; } = Curve.EaseInOut;

    public float BottleSelectionAnimationHeight { get; init; }

    public float BottleDeselectionAnimationDuration { get; init; }

    public Curve BottleDeselectionAnimationCurve { get; init; } = Curve.EaseInOut;

    public int MinRotation { get; init; }

    public int MaxRotation { get; init; }

    public Curve MinMaxRotationCurve { get; init; } = Curve.EaseInOut;

    public IReadOnlyList<RotationByEmptyCell> RotationsByHeights { get; init; } = [];

    public RotationByEmptyCell? GetRotationByEmptyCell(int emptyCell)
    {
        foreach (var rotation in RotationsByHeights)
            if (rotation.EmptyCell == emptyCell)
                return rotation;
        return null;
    }
}
