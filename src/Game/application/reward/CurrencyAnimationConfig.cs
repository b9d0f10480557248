using System.Numerics;
using Engine.Animation;
using Engine.Rendering;

namespace Modules.Contexts.Application.Reward;

/// <summary>
/// How icons fly to their counters: each pops up and leaves at once, on a way of two curves that meet in a middle point. Units and seconds;
/// offsets as for a way up and to the left, other ways mirror them.
/// </summary>
public sealed record CurrencyAnimationConfig
{
    /// <summary>Of one icon.</summary>
    public float TotalAnimationDuration { get; init; } = 0.7f;

    /// <summary>The handle behind the start.</summary>
    public Vector3 APoint { get; init; } = new(0.7f, -1.5f, 0);

    /// <summary>The handle before the middle point.</summary>
    public Vector3 BPoint { get; init; } = new(0.4f, -1.9f, 0);

    /// <summary>The handle behind the middle point.</summary>
    public Vector3 CPoint { get; init; } = new(-0.4f, 1.5f, 0);

    /// <summary>The handle before the end.</summary>
    public Vector3 DPoint { get; init; } = new(1.1f, -1.2f, 0);

    /// <summary>From halfway between start and end to the middle point.</summary>
    public Vector3 MiddleOffset { get; init; } = new(1.1f, -0.6f, 0);

    /// <summary>Slowly away, so that each icon is seen before it is gone.</summary>
    public Curve AnimationCurve { get; init; } = new(new CurveKey(0, 0, 0.15f, 0.15f), new CurveKey(1, 1, 1.9f, 1.9f));

    /// <summary>Where a flight begins that has no place of its own: in the middle, where a single reward is shown.</summary>
    public Vector3 SpawnPoint { get; init; }

    /// <summary>How far from the start icons may pop up, to each side.</summary>
    public Vector2 RandomSpawnDistance { get; init; } = new(1.1f, 0.7f);

    /// <summary>They pop up to the right and back to the left, in a zig-zag, instead of anywhere.</summary>
    public bool UseTriangularWaveForSpawn { get; init; }

    /// <summary>Turns a second of a coin.</summary>
    public Spread FlipAnimationSpeed { get; init; } = (0.8f, 1.7f);

    /// <summary>Between two icons that leave, and so between two that land.</summary>
    public float DelayBetweenRewards { get; init; } = 0.03f;

    public float SpawnScaleDuration { get; init; } = 0.2f;

    public Ease SpawnScaleAnimationCurve { get; init; } = Ease.OutBack;

    /// <summary>The size at which an icon lands.</summary>
    public float LandingScale { get; init; } = 0.7f;

    public int RequiredAmoutForEachCoin { get; init; } = 10;

    public int MinCoinCount { get; init; } = 5;

    public int MaxCoinCount { get; init; } = 12;
}
