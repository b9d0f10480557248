using System.Numerics;
using Engine.Animation;

namespace Modules.Contexts.Home.CanyonRoad;

/// <summary>When and how far everything on the rocks moves. Seconds, units and degrees.</summary>
public sealed class CanyonRoadAnimationConfig
{
    public static CanyonRoadAnimationConfig Default { get; } = new();

    /// <summary>In front of all rocks.</summary>
    public int MostFrontUserSortOrder { get; init; } = 100;

    public int FallingUserSortOrderIncreaseAmount { get; init; } = 20;

    /// <summary>Seats on a rock, the player's first. Front rows cover back rows.</summary>
    public Vector2[] AnchorOffsets { get; init; } =
    [
        new(0, 0), new(-0.92f, 0.2f), new(0.92f, 0.2f), new(-0.46f, 0.7f), new(0.46f, 0.7f), new(-1.36f, 0.6f), new(1.36f, 0.6f), new(0, 1.1f),
        new(-0.92f, 1.1f), new(0.92f, 1.1f), new(-0.46f, 1.6f), new(0.46f, 1.6f), new(-1.4f, 1), new(1.4f, 1), new(0, 2),
    ];

    public float UserWidth { get; init; } = 1.24f;

    public float OpponentWidth { get; init; } = 0.92f;

    // The hop
    public float StartDelay { get; init; } = 0.55f;
    public float ShrinkScaleDuration { get; init; } = 0.1f;
    public Vector3 ShrinkStartScale { get; init; } = new(1.18f, 0.78f, 1);
    public float JumpPower { get; init; } = 0.9f;
    public float JumpDuration { get; init; } = 0.4f;
    public float ConsecutiveDelay { get; init; } = 0.12f;
    public float DelayAfterMyJump { get; init; } = 0.25f;
    public Curve MidAirRotationEase { get; init; } = Curve.Smooth((0, 0), (0.45f, 14), (1, 0));
    public Curve XScaleCurve { get; init; } = Curve.Smooth((0, 1.1f), (0.25f, 0.9f), (0.7f, 0.98f), (1, 1.12f));
    public Curve YScaleCurve { get; init; } = Curve.Smooth((0, 0.86f), (0.25f, 1.14f), (0.7f, 1.03f), (1, 0.86f));
    public float FirstBounceDuration { get; init; } = 0.2f;
    public Curve FirstBounceRotationEase { get; init; } = Curve.Smooth((0, 0), (0.5f, 11), (1, 0));
    public float SecondBounceDuration { get; init; } = 0.18f;
    public Curve SecondBounceRotationEase { get; init; } = Curve.Smooth((0, 0), (0.5f, 6), (1, 0));

    // The rock that is left
    public float StepFallDelay { get; init; } = 0.5f;
    public float StepFallDuration { get; init; } = 0.6f;
    public float StepFallHidePosition { get; init; } = -0.9f;
    public float StepFadeDuration { get; init; } = 0.6f;

    // Who doesn't make it
    public float DelayForLoserAnimation { get; init; } = 0.12f;
    public float ConsecutiveDelayForLosers { get; init; } = 0.16f;
    public float DelayAfterMyJumpFall { get; init; } = 0.2f;
    public float JumpFallDuration { get; init; } = 0.62f;
    public float MinJumpFallPower { get; init; } = 1.1f;
    public float MaxJumpFallPower { get; init; } = 2;
    public float RollSpinDuration { get; init; } = 0.62f;
    public Curve FallScaleCurveX { get; init; } = Curve.Smooth((0, 1.18f), (0.25f, 0.84f), (0.55f, 1.04f), (0.9f, 0.84f), (1, 1.2f));
    public Curve FallScaleCurveY { get; init; } = Curve.Smooth((0, 0.78f), (0.25f, 1.2f), (0.55f, 0.96f), (0.9f, 1.2f), (1, 0.78f));
    public Vector2 RandomJumpFallOffsetX { get; init; } = new(-3.3f, 3.3f);
    public float UserFadeOutDuration { get; init; } = 0.4f;
    public float UserFadeOutDelay { get; init; } = 0.8f;

    /// <summary>So far before the foot of the nearest rock they land, at least and at most: only there the water is open.</summary>
    public Vector2 FallsBeforeRock { get; init; } = new(0.55f, 1.1f);

    /// <summary>
    /// Where the player floats who has fallen, and two beside him, for each step; the last row holds for all higher ones. At first there is
    /// little water between the rocks and the sign.
    /// </summary>
    public Vector2[][] FloatingPlaces { get; init; } =
    [
        [new(1.7f, -5.45f), new(-3, -5.78f), new(-1.2f, -5.78f)],
        [new(-0.2f, -5.4f), new(-3.2f, -4.7f), new(3.1f, -5.35f)],
        [new(0, -4.9f), new(-3.2f, -4.6f), new(3.2f, -4.1f)],
        [new(0, -4.5f), new(-3.3f, -3.9f), new(3.3f, -3.9f)],
    ];

    /// <summary>The player is so much larger in the water.</summary>
    public float UserFallScale { get; init; } = 1.9f;

    public float FloatsBy { get; init; } = 6;

    // The counters
    public float UserCountTextAnimDelay { get; init; } = 0.2f;
    public float UserCountScaleInTarget { get; init; } = 1.3f;
    public float UserCountScaleInDuration { get; init; } = 0.12f;
    public float UserCountScaleOutDuration { get; init; } = 0.2f;
    public float StepCountTextChangeDuration { get; init; } = 0.15f;
    public float UserCountTextChangeDuration { get; init; } = 0.6f;

    // The search
    public float SearchStartDelay { get; init; } = 1.5f;
    public float SearchUserViewAnimationStartDelay { get; init; } = 0.2f;
    public Curve SearchUserViewAnimationStartCurve { get; init; } = Curve.Lines((0, 1), (0.15f, 0.3f), (0.35f, 0.9f), (0.5f, 0.2f), (0.75f, 0.35f), (1, 0.6f));
    public float SearchUserViewAnimationInitialScale { get; init; } = 0.2f;
    public float SearchUserViewScaleAnimationDuration { get; init; } = 0.32f;
    public Vector3 SearchUserViewAnimationInitialPositionOffset { get; init; } = new(0, -0.35f, 0);
    public float SearchTextDuration { get; init; } = 2.3f;
    public float SearchTextScale { get; init; } = 1.12f;
}
