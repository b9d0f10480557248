using System.Numerics;
using Engine.Animation;

namespace Modules.Contexts.GamePlay.Motion.Holder;

/// <summary>The merge of three cars. Times are seconds from its start, measures are cells.</summary>
public sealed class MatchAnimationConfig
{
    /// <summary>Plays everything that much faster. The deployment may change it; what would stand still counts as 1.</summary>
    public float TimeScale { get; set; } = 1;

    /// <summary>Where the three meet, seen from the middle car.</summary>
    public Vector3 CenterItemOffsetVector3 { get; set; } = new(0, 0.3f, -0.8f);

    // The outer cars swing out and up, then in. Near the screen's edge they swing up only.
    public Vector3 LeftItemCenterPointOffset { get; set; } = new(-0.12f, 0.5f, -0.7f);
    public Vector3 RightItemCenterPointOffset { get; set; } = new(0.12f, 0.5f, -0.7f);
    public Vector3 LeftItemEdgeCenterPointOffset { get; set; } = new(0.08f, 0.5f, -0.7f);
    public Vector3 RightItemEdgeCenterPointOffset { get; set; } = new(-0.08f, 0.5f, -0.7f);
    public float LeftEdgePositionThreshold { get; set; } = -3.2f;
    public float RightEdgePositionThreshold { get; set; } = 3.2f;
    public float LeftItemTime { get; set; } = 0.1f;
    public float RightItemTime { get; set; } = 0.1f;
    public float LeftItemPathDuration { get; set; } = 0.26f;
    public float RightItemPathDuration { get; set; } = 0.26f;
    public Curve PathCurve { get; set; } = new(new CurveKey(0, 0, 0, 0.5f), new CurveKey(1, 1, 2, 0));
    public float UniformScaleDuration { get; set; } = 0.36f;
    public Curve UniformScaleCurve { get; set; } = Curve.Smooth((0, 1), (0.25f, 0.94f), (0.6f, 1.14f), (1, 0.9f));

    public float CenterItemTime { get; set; } = 0.12f;
    public float MoveDuration { get; set; } = 0.22f;
    public Curve CenterItemMoveCurve { get; set; } = Curve.EaseInOut;
    public float CenterItemScaleTime { get; set; } = 0.32f;
    public float ScaleDuration { get; set; } = 0.2f;
    public Curve XScaleCurve { get; set; } = Curve.Smooth((0, 1), (0.45f, 1.5f), (1, 0));
    public Curve YScaleCurve { get; set; } = Curve.Smooth((0, 1), (0.45f, 1.35f), (1, 0));
    public Curve ZScaleCurve { get; set; } = Curve.Smooth((0, 1), (0.45f, 1.5f), (1, 0));

    // The outer cars lean towards the middle before they leave the ground.
    public Vector3 SidewaysScaleTarget { get; set; } = new(0.82f, 1.08f, 1);
    public float SidewaysScaleDuration { get; set; } = 0.1f;
    public Curve SidewaysScaleCurve { get; set; } = Curve.EaseInOut;
    public float SidewaysCounterScaleTime { get; set; } = 0.1f;
    public Vector3 SidewaysCounterScaleTarget { get; set; } = new(1.15f, 0.94f, 1);
    public float SidewaysCounterScaleDuration { get; set; } = 0.14f;
    public Curve SidewaysCounterScaleCurve { get; set; } = Curve.EaseInOut;
    public float SideRotationTime { get; set; } = 0.02f;
    public float SideRotationDuration { get; set; } = 0.3f;
    public Curve SideRotationCurve { get; set; } = Curve.Smooth((0, 0), (0.5f, 22), (1, 0));

    public float GlowDuration { get; set; } = 0.16f;
    public float GlowEndValue { get; set; } = 0.85f;
    public Curve GlowCurve { get; set; } = Curve.EaseInOut;
    public float ShadowFadeTarget { get; set; }
    public float ShadowFadeDuration { get; set; } = 0.2f;

    /// <summary>When the others close up.</summary>
    public float StartMoveOtherItemsCall { get; set; } = 0.42f;
    public float ParticleTime { get; set; } = 0.4f;

    /// <summary>Where the burst stands: the row's height and how far before the board.</summary>
    public Vector3 ParticleOffset { get; set; } = new(0, StackView.PlaceY + 0.35f, -1);
    public float EndCallBackTime { get; set; } = 0.52f;
}
