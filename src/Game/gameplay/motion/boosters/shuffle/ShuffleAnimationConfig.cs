using Engine.Animation;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>The happy hop of all cars. Measures are cells.</summary>
public sealed class ShuffleAnimationConfig
{
    /// <summary>The cars land with the last knock of the sound.</summary>
    public float InOutBackDuration { get; init; } = 1.02f;

    public bool UseAnimationCurve { get; init; }

    public Curve InOutBackCurve { get; init; } = Curve.EaseInOut;

    /// <summary>How far the cars shoot over their new places.</summary>
    public float C1 { get; init; } = 0.7f;

    public float C2Multiplier { get; init; } = 1.525f;

    /// <summary>The part of its own height that a car has.</summary>
    public Curve HeightCurve { get; init; } = Curve.Smooth((0, 0), (0.3f, 1), (0.72f, 0.85f), (1, 0));

    /// <summary>Neighbours fly at different heights, so that none runs into another.</summary>
    public IReadOnlyList<float> Heights { get; init; } = [0.4f, 0.9f, 1.4f, 1.9f, 2.4f];

    public float ShadowAlpha { get; init; } = 0.4f;

    public float SitTweenDuration { get; init; } = 0.35f;

    /// <summary>Degrees.</summary>
    public float SitTweenStrength { get; init; } = 16;

    public int Vibrato { get; init; } = 4;

    public float Elasticity { get; init; } = 0.6f;

    /// <summary>Where a car of this cell flies: a king's step always leads to another height.</summary>
    public float HeightOf(BoardPosition cell) => Heights[(cell.x + 2 * cell.y) % Heights.Count];

    /// <summary>Swings back a little before it starts and lands beyond its end.</summary>
    public float ProgressAt(float t)
    {
        if (UseAnimationCurve)
            return InOutBackCurve.At(t);
        float c2 = C1 * C2Multiplier;
        float x = t < 0.5f ? 2 * t : 2 * t - 2;
        return t < 0.5f ? x * x * ((c2 + 1) * x - c2) / 2 : (x * x * ((c2 + 1) * x + c2) + 2) / 2;
    }
}
