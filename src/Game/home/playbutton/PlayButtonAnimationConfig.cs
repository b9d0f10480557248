/*
 * Sets the timeline that PlayButtonContainer.PlayLevelTextChangeAnimations builds its sequence
 * from. Values ending in Time are counted from the start of that sequence, those ending in
 * Duration are lengths. Tag values without a 2 serve a next level that has a tag, those with a 2 a
 * Regular one.
 */
using Engine.Animation;

namespace Modules.Contexts.Home.Play;

/// <summary>The moment at which the play button turns to the next level. Times in seconds, turns in degrees.</summary>
public sealed class PlayButtonAnimationConfig
{
    public float IncreaseButtonTime { get; init; } = 0.3f;

    public float IncreaseButtonDuration { get; init; } = 0.7f;

    public float IncreaseButtonScaleFrom { get; init; } = 1;

    /// <summary>
    /// The curve ends at 0, so the button comes back to the From scale and reaches this one only at
    /// the curve's peak, at 0.3 + 0.55 * 0.7 = 0.685 s.
    /// </summary>
    public float IncreaseButtonScaleTo { get; init; } = 1.18f;

    /// <summary>Draws breath, jumps out and comes back to rest.</summary>
    public Curve IncreaseButtonCurve { get; init; } = Curve.Smooth((0, 0), (0.35f, -0.55f), (0.55f, 1), (0.78f, -0.18f), (1, 0));

    public float IncreaseLoadParticlesTime { get; init; } = 0.3f;

    public float IncreaseTextChangeTime { get; init; } = 0.62f;

    public float IncreaseHitParticlesTime { get; init; } = 0.64f;

    /// <summary>
    /// Starts the tag's hit particles when the next level is Regular; the text changes at
    /// IncreaseTextChangeTime either way.
    /// </summary>
    public float IncreaseTextChangeTime2 { get; init; } = 0.62f;

    public float IncreaseTagTime { get; init; } = 0.62f;

    public float IncreaseTagDuration { get; init; } = 0.5f;

    public float IncreaseTagRotationFrom { get; init; } = 40;

    public float IncreaseTagRotationTo { get; init; }

    public Curve IncreaseTagCurve { get; init; } = Swing;

    public float IncreaseTagTime2 { get; init; } = 0.62f;

    public float IncreaseTagDuration2 { get; init; } = 0.3f;

    public float IncreaseTagRotationFrom2 { get; init; } = 12;

    public float IncreaseTagRotationTo2 { get; init; }

    public Curve IncreaseTagCurve2 { get; init; } = Swing;

    /// <summary>
    /// Goes past the goal and back: a turn from 40 to 0 degrees passes -16, then 6, before it rests
    /// at 0.
    /// </summary>
    private static Curve Swing => Curve.Smooth((0, 0), (0.4f, 1.4f), (0.7f, 0.85f), (1, 1));
}
