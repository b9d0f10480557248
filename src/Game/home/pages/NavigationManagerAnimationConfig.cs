using System.Numerics;
using Engine.Animation;

namespace Modules.Contexts.Home.Pages;

/// <summary>How pages and tabs move. Times in seconds.</summary>
public sealed class NavigationManagerAnimationConfig
{
    public float SwipeDuration { get; init; } = 0.5f;

    /// <summary>Most of the way is done at once: whoever taps sees the page, not the trip.</summary>
    public Curve SwipeAnimationCurve { get; init; } = Curve.Smooth((0, 0), (0.28f, 0.8f), (0.6f, 0.985f), (1, 1));

    public Vector3 PunchScale { get; init; } = new(0.16f, 0.16f, 0);

    public float PunchDuration { get; init; } = 0.4f;

    public int PunchVibrato { get; init; } = 4;

    public float PunchElasticity { get; init; } = 0.5f;

    /// <summary>The chosen tab's icon stands this much higher, to leave room for its name, and is as much larger.</summary>
    public float IconRise { get; init; } = 0.46f;

    public float IconGrowth { get; init; } = 1.22f;

    /// <summary>It comes up from this far below.</summary>
    public float TabRise { get; init; } = 0.7f;

    public float IconRiseDuration { get; init; } = 0.2f;
}
