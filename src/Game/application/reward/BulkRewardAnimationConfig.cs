using System.Numerics;
using Engine.Animation;

namespace Modules.Contexts.Application.Reward;

/// <summary>The order in which several rewards leave a screen, and how the gift at a booster's introduction is shown. Units and seconds.</summary>
public sealed record BulkRewardAnimationConfig
{
    /// <summary>Where the icons of a gift stand, by their number.</summary>
    private static readonly Vector2[][] BoosterLayoutPositions =
    [
        [],
        [new(0, 0)],
        [new(-0.8f, 0), new(0.8f, 0)],
        [new(-1.4f, -0.2f), new(0, 0.5f), new(1.4f, -0.2f)],
        [new(-0.8f, 0.8f), new(0.8f, 0.8f), new(-0.8f, -0.7f), new(0.8f, -0.7f)],
        [new(-1.5f, 0.8f), new(0, 0.8f), new(1.5f, 0.8f), new(-0.8f, -0.7f), new(0.8f, -0.7f)],
        [new(-1.5f, 0.8f), new(0, 0.8f), new(1.5f, 0.8f), new(-1.5f, -0.7f), new(0, -0.7f), new(1.5f, -0.7f)],
    ];

    public static BulkRewardAnimationConfig Default { get; } = new();

    /// <summary>Between two rewards that leave; coins leave with the first.</summary>
    public float GatherDelayConsecutive { get; init; } = 0.09f;

    public float BoosterStartScale { get; init; } = 1.25f;

    public float BoosterScaleDuration { get; init; } = 0.2f;

    public Ease BoosterScaleCurve { get; init; } = Ease.OutBack;

    /// <summary>Between two icons that pop up.</summary>
    public float ScaleConsecutiveDelay { get; init; } = 0.07f;

    /// <summary>From the moment an icon begins to grow until it throws sparks.</summary>
    public float BoosterIntroFxDelay { get; init; } = 0.1f;

    public float DelayBeforeMoveHitToButton { get; init; } = 0.22f;

    public float BoosterMoveDuration { get; init; } = 0.34f;

    public Ease BoosterMoveCurve { get; init; } = Ease.InBack;

    public float BoosterMoveConsecutiveDelay { get; init; } = 0.07f;

    public float BoosterMoveScaleTarget { get; init; } = 0.7f;

    public static int MostBoosters => BoosterLayoutPositions.Length - 1;

    public static IReadOnlyList<Vector2> GetBoosterIntroSpawnLayouts(int count) => BoosterLayoutPositions[count];
}
