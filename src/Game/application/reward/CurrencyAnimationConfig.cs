using System.Numerics;
using Engine.Animation;

namespace Modules.Contexts.Application.Reward;

/// <summary>How rewards fly to their counters: they burst out, spread, swoop and land one after another. Units and seconds.</summary>
public sealed class CurrencyAnimationConfig
{
    /// <summary>Where a flight begins that has no place of its own.</summary>
    public Vector3 SpawnPoint { get; init; } = new(0, -0.6f, 0);

    /// <summary>How far the icons of one flight spread before they leave.</summary>
    public float SpreadPerIcon { get; init; } = 0.42f;

    /// <summary>The same where each can be looked at.</summary>
    public float SpreadOfFew { get; init; } = 0.75f;

    public float BurstDuration { get; init; } = 0.24f;

    /// <summary>Between two icons that burst out.</summary>
    public float BurstGap { get; init; } = 0.018f;

    public float RestDuration { get; init; } = 0.05f;

    public float SwoopDuration { get; init; } = 0.48f;

    /// <summary>Between two icons that leave, and so between two that land.</summary>
    public float SwoopGap { get; init; } = 0.042f;

    /// <summary>How far the way bends aside.</summary>
    public float Bend { get; init; } = 1.7f;

    /// <summary>The size at which an icon lands.</summary>
    public float LandingScale { get; init; } = 0.7f;

    public Ease SwoopEase { get; init; } = Ease.InQuad;

    public int RequiredAmoutForEachCoin { get; init; } = 10;

    public int MinCoinCount { get; init; } = 5;

    public int MaxCoinCount { get; init; } = 12;
}
