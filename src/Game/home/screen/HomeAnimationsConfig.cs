using Engine.Animation;

namespace Modules.Contexts.Home.Screen;

/// <summary>How the edges of the home screen leave and come back. Distances in units, times in seconds.</summary>
public sealed class HomeAnimationsConfig
{
    public float UIOutsideOffset { get; init; } = 5;

    public float UIHideDuration { get; init; } = 0.3f;

    public Curve UIHideCurve { get; init; } = Curve.Smooth((0, 0), (0.25f, -0.06f), (1, 1));

    public float UIShowDuration { get; init; } = 0.4f;

    public Curve UIShowCurve { get; init; } = Curve.Smooth((0, 0), (0.7f, 1.05f), (1, 1));

    /// <summary>The first list of Hat Parade is seen so long before its explanation comes.</summary>
    public float StreakTournamentInfoPopupShowDelay { get; init; } = 1.2f;
}
