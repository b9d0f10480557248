using Engine.Animation;

namespace Modules.Contexts.Application.Loading;

/// <summary>Times of the small notices over every screen, in seconds.</summary>
public sealed class LoadingAnimationConfig
{
    public static readonly LoadingAnimationConfig Default = new();

    public float NoInternetMoveDuration { get; init; } = 0.35f;

    public Curve NoInternetMoveCurve { get; init; } = Curve.Smooth((0, 0), (0.7f, 1.06f), (1, 1));

    public float NoInternetFadeInDuration { get; init; } = 0.15f;

    public float NoInternetIdleDuration { get; init; } = 1.4f;

    public float NoInternetFadeOutDuration { get; init; } = 0.3f;
}
