using Engine.Animation;

namespace Modules.Contexts.Home.Profile;

public sealed class ProfilePopupAnimationConfig
{
    public static readonly ProfilePopupAnimationConfig Default = new();

    public float Duration { get; init; } = 0.35f;

    /// <summary>The way is long: the usual overshoot would be a jump.</summary>
    public Curve InCurve { get; init; } = Curve.Smooth((0, 0), (0.75f, 1.02f), (1, 1));

    public Ease OutCurve { get; init; } = Ease.InQuad;
}
