using Engine.Animation;

namespace Modules.Contexts.Home.Journey;

/// <summary>How a new poster is presented, and how it becomes the home screen. Times in seconds.</summary>
public sealed class JourneyUnlockAnimationConfig
{
    private static readonly Curve OutBack = Curve.Smooth((0, 0), (0.6f, 1.09f), (1, 1));

    /// <summary>While the home screen's edges leave.</summary>
    public float ShowDelay { get; init; } = 0.1f;

    public float ShowBackgroundFadeDuration { get; init; } = 0.3f;

    public float ShowTitleTime { get; init; } = 0.4f;

    public float ShowCardTime { get; init; } = 0.7f;

    public float ShowCardDuration { get; init; } = 0.45f;

    public Curve ShowCardCurve { get; init; } = OutBack;

    public float ShowCardHitParticlesTime { get; init; } = 0.95f;

    public float ShowCongratsParticlesTime { get; init; } = 1.1f;

    public float ShowButtonScaleFrom { get; init; } = 0.3f;

    public float ShowButtonTime { get; init; } = 1.5f;

    public float ShowButtonDuration { get; init; } = 0.25f;

    public Curve ShowButtonCurve { get; init; } = OutBack;

    public float HideButtonScaleDuration { get; init; } = 0.16f;

    public Curve HideButtonCurve { get; init; } = Curve.Smooth((0, 0), (0.3f, -0.08f), (1, 1));

    public float HideCardScaleDuration { get; init; } = 0.6f;

    public Curve HideCardScaleCurve { get; init; } = Curve.Smooth((0, 0), (0.4f, 0.1f), (0.7f, 0.4f), (1, 1));

    public float HidePosterScaleTime { get; init; }

    public float HidePosterScaleDuration { get; init; } = 0.6f;

    /// <summary>Ahead of the card, so that the picture always fills it.</summary>
    public Curve HidePosterScaleCurve { get; init; } = Curve.Smooth((0, 0), (0.2f, 0.22f), (0.4f, 0.58f), (0.58f, 1), (1, 1));
}
