using System.Numerics;
using Engine.Animation;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>How a box breaks. Times are seconds; the sound's pop comes 0.13 s after its start.</summary>
public sealed class QuestionMarkAnimationConfig
{
    /// <summary>The lid bulges, then the whole box swells until it bursts.</summary>
    public Vector3 FirstScale { get; init; } = new(1.1f, 0.84f, 1);

    public Vector3 SecondScale { get; init; } = new(1.16f, 1.2f, 1.15f);

    public float ScaleDuration { get; init; } = 0.065f;

    public Ease ScaleEase { get; init; } = Ease.OutQuad;

    /// <summary>From the box's place to the middle of the burst.</summary>
    public Vector3 ParticleOffset { get; init; } = new(0, 0, -0.3f);

    /// <summary>The car is there a moment before the burst hides the place.</summary>
    public float ShowCarDelay { get; init; } = 0.12f;
}
