using System.Numerics;
using Engine.Animation;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>How items show what happens to them. Times are seconds, measures are cells.</summary>
public sealed class BoardItemVisualConfig
{
    /// <summary>How bright a blocked car without a face is, from 0 to 1. The deployment may change it.</summary>
    public float DisableCarDarkPercentage { get; init; } = 0.15f;

    /// <summary>Faces tell who can leave: blocked cars sleep. Else cars have none, and their brightness tells it. The deployment decides.</summary>
    public bool IsEmojiEnabled { get; init; } = true;

    /// <summary>Boxes are crates; else parcels. The deployment chooses this and their size.</summary>
    public bool IsNewBoxEnabled { get; init; }

    public float BoxScale { get; init; } = 1;

    public float CollectibleFlashDuration { get; init; } = 0.22f;
    public Curve CollectibleFlashCurve { get; init; } = Curve.Smooth((0, 0), (0.5f, 1.14f), (1, 1));

    // A tapped car flashes and squashes: wider means flatter.
    public float OnClickFlashDuration { get; init; } = 0.2f;
    public Curve OnClickValueCurve { get; init; } = Curve.Smooth((0, 1.2f), (0.3f, 1.14f), (1, 1));
    public float OnClickStretchDuration { get; init; } = 0.18f;
    public Curve OnClickScaleCurve { get; init; } = Curve.Smooth((0, 0.88f), (0.6f, 1.05f), (1, 1));

    // Making room in the holder: leaning into it, with a small hop.
    public float SlideDuration { get; init; } = 0.16f;
    public float SlideDurationPerCell { get; init; } = 0.045f;
    public Curve SlideCurve { get; init; } = Curve.Smooth((0, 0), (0.25f, 0.1f), (0.82f, 1.04f), (1, 1));
    public float SlideHop { get; init; } = 0.25f;
    public float SlideLean { get; init; } = 9;

    // Setting off sideways: the body comes round in its own time, and is ahead of the car meanwhile.
    public float RollFromAngle { get; init; } = 30;
    public float RollDuration { get; init; } = 0.3f;
    public float RollAhead { get; init; } = 0.2f;

    // A lost level: a bump, then all air goes out, and a little comes back.
    public Vector3 Bump { get; init; } = new(-0.1f, 0, 0);
    public float BumpDuration { get; init; } = 0.24f;
    public float SighDuration { get; init; } = 0.8f;
    public Curve SighCurve { get; init; } = Curve.Smooth((0, 1), (0.12f, 1.05f), (0.4f, 0.86f), (0.75f, 0.9f), (1, 1));

    public Vector3 FrontPivotTargetScale { get; init; } = new(1.1f, 0.9f, 1);
    public float FrontPivotTargetScaleDuration { get; init; } = 0.24f;
    public Curve FrontPivotTargetScaleCurve { get; init; } = Curve.Smooth((0, 0), (0.35f, 1), (0.75f, -0.25f), (1, 0));
    public Vector3 DownCenterPivotTargetScale { get; init; } = new(1.08f, 0.92f, 1);
    public float DownCenterPivotTargetScaleDuration { get; init; } = 0.3f;
    public Curve DownCenterPivotTargetScaleCurve { get; init; } = Curve.Smooth((0, 0), (0.35f, 1), (0.75f, -0.3f), (1, 0));

    public Vector3 BodyXRotationPunchTarget { get; init; } = new(14, 0, 0);
    public float BodyXRotationPunchTargetDuration { get; init; } = 0.35f;
    public int PunchVibrato { get; init; } = 8;
    public float PunchElasticity { get; init; } = 0.6f;
    public Vector3 IntroBodyXRotationPunchTarget { get; init; } = new(20, 0, 0);
    public float IntroBodyXRotationPunchTargetDuration { get; init; } = 0.5f;
    public int IntroPunchVibrato { get; init; } = 8;
    public float IntroPunchElasticity { get; init; } = 0.7f;

    /// <summary>The cloth sags before it rolls up; nothing grows below it meanwhile.</summary>
    public float CurtainRevealDelay { get; init; } = 0.16f;

    public float CurtainRevealDuration { get; init; } = 0.28f;
    public Curve CurtainRevealCurve { get; init; } = Curve.Smooth((0, 0), (0.65f, 1.12f), (1, 1));

    /// <summary>From car to car.</summary>
    public float CurtainRevealConsecutiveDelay { get; init; } = 0.05f;

    // A hint: the car crouches, jumps and flashes, again and again.
    public float HintValueTarget { get; init; } = 1.16f;
    public Curve HintFadeCurve { get; init; } = Curve.Smooth((0, 0), (0.45f, 1), (1, 0));
    public Vector3 HintJumpStartScale { get; init; } = new(1.12f, 0.86f, 1);
    public float HintJumpStartScaleDuration { get; init; } = 0.3f;
    public Curve HintJumpStartScaleCurve { get; init; } = Curve.Smooth((0, 0), (0.4f, 1), (0.8f, -0.3f), (1, 0));
    public float HintJumpMoveTime { get; init; } = 0.16f;
    public float HintJumpDistance { get; init; } = 0.3f;
    public float HintJumpDuration { get; init; } = 0.42f;
    public Curve HintJumpCurve { get; init; } = Curve.Smooth((0, 0), (0.4f, 1), (0.8f, 0), (0.9f, 0.12f), (1, 0));
}
