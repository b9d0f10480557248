using System.Numerics;
using Engine.Animation;

namespace Modules.Contexts.GamePlay.Motion.Holder;

/// <summary>The merge of three cars. Times are seconds from its start, measures are cells.</summary>
public sealed class MatchAnimationConfig
{
    /// <summary>Plays everything that much faster. The deployment may change it; what would stand still counts as 1.</summary>
    public float TimeScale { get; init; } = 1;

    /// <summary>Where the three meet, seen from the middle car.</summary>
    public Vector3 CenterItemOffsetVector3 { get; init; } = new(0, 0.3f, -0.8f);

    // The outer cars swing out and up, then in. Near the screen's edge they swing up only.
    public Vector3 LeftItemCenterPointOffset { get; init; } = new(-0.12f, 0.5f, -0.7f);
    public Vector3 RightItemCenterPointOffset { get; init; } = new(0.12f, 0.5f, -0.7f);
    public Vector3 LeftItemEdgeCenterPointOffset { get; init; } = new(0.08f, 0.5f, -0.7f);
    public Vector3 RightItemEdgeCenterPointOffset { get; init; } = new(-0.08f, 0.5f, -0.7f);
    public float LeftEdgePositionThreshold { get; init; } = -3.2f;
    public float RightEdgePositionThreshold { get; init; } = 3.2f;
    public float LeftItemTime { get; init; } = 0.1f;
    public float RightItemTime { get; init; } = 0.1f;
    public float LeftItemPathDuration { get; init; } = 0.26f;
    public float RightItemPathDuration { get; init; } = 0.26f;
    public Curve PathCurve { get; init; } = new(new CurveKey(0, 0, 0, 0.5f), new CurveKey(1, 1, 2, 0));
    public float UniformScaleDuration { get; init; } = 0.36f;
    public Curve UniformScaleCurve { get; init; } = Curve.Smooth((0, 1), (0.25f, 0.94f), (0.6f, 1.14f), (1, 0.9f));

    public float CenterItemTime { get; init; } = 0.12f;
    public float MoveDuration { get; init; } = 0.22f;
    public Curve CenterItemMoveCurve { get; init; } = Curve.EaseInOut;
    public float CenterItemScaleTime { get; init; } = 0.32f;
    public float ScaleDuration { get; init; } = 0.2f;
    public Curve XScaleCurve { get; init; } = Curve.Smooth((0, 1), (0.45f, 1.5f), (1, 0));
    public Curve YScaleCurve { get; init; } = Curve.Smooth((0, 1), (0.45f, 1.35f), (1, 0));
    public Curve ZScaleCurve { get; init; } = Curve.Smooth((0, 1), (0.45f, 1.5f), (1, 0));

    // The outer cars lean towards the middle before they leave the ground.
    public Vector3 SidewaysScaleTarget { get; init; } = new(0.82f, 1.08f, 1);
    public float SidewaysScaleDuration { get; init; } = 0.1f;
    public Curve SidewaysScaleCurve { get; init; } = Curve.EaseInOut;
    public float SidewaysCounterScaleTime { get; init; } = 0.1f;
    public Vector3 SidewaysCounterScaleTarget { get; init; } = new(1.15f, 0.94f, 1);
    public float SidewaysCounterScaleDuration { get; init; } = 0.14f;
    public Curve SidewaysCounterScaleCurve { get; init; } = Curve.EaseInOut;
    public float SideRotationTime { get; init; } = 0.02f;
    public float SideRotationDuration { get; init; } = 0.3f;
    public Curve SideRotationCurve { get; init; } = Curve.Smooth((0, 0), (0.5f, 22), (1, 0));

    public float GlowDuration { get; init; } = 0.16f;
    public float GlowEndValue { get; init; } = 0.85f;
    public Curve GlowCurve { get; init; } = Curve.EaseInOut;
    public float ShadowFadeTarget { get; init; }
    public float ShadowFadeDuration { get; init; } = 0.2f;

    /// <summary>When the others close up.</summary>
    public float StartMoveOtherItemsCall { get; init; } = 0.42f;
    public float ParticleTime { get; init; } = 0.4f;

    /// <summary>Where the burst stands: the row's height and how far before the board.</summary>
    public Vector3 ParticleOffset { get; init; } = new(0, StackView.PlaceY + 0.35f, -1);

    // The others feel it: the nearest hop highest and first.
    public float NeighbourHop { get; init; } = 0.45f;
    public float NeighbourHopLoss { get; init; } = 0.75f;
    public float NeighbourHopDelay { get; init; } = 0.035f;
    public float EndCallBackTime { get; init; } = 0.52f;
}
