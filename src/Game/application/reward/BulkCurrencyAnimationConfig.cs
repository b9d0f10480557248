using Engine.Animation;

namespace Modules.Contexts.Application.Reward;

/// <summary>How one reward that is shown large moves: seconds and factors.</summary>
public sealed record BulkCurrencyAnimationConfig
{
    public static BulkCurrencyAnimationConfig Default { get; } = new();

    public float RevealEndScale { get; init; } = 1;

    public float RevealScaleDuration { get; init; } = 0.34f;

    public Ease RevealScaleCurve { get; init; } = Ease.OutBack;

    public float BulkChestRewardMoveDuration { get; init; } = 0.34f;

    public Ease BulkChestRewardMoveCurve { get; init; } = Ease.OutQuad;

    public float ScaleOutDuration { get; init; } = 0.18f;

    public Ease ScaleOutCurve { get; init; } = Ease.InBack;

    public float RewardMoveToTargetConstantDuration { get; init; } = 0.5f;

    /// <summary>It draws back a little first.</summary>
    public Curve RewardMoveToTargetCurve { get; init; } = new(new CurveKey(0, 0, -0.5f, -0.5f), new CurveKey(1, 1, 2.2f, 2.2f));

    /// <summary>To the size of an icon on a counter.</summary>
    public float RewardScaleDownTarget { get; init; } = 0.3f;

    public float RewardScaleDownDuration { get; init; } = 0.5f;

    public Ease RewardScaleDownCurve { get; init; } = Ease.InQuad;

    public float BannerScaleOutDuration { get; init; } = 0.16f;

    public Ease BannerScaleOutCurve { get; init; } = Ease.InBack;
}

/// <summary>How what comes out of a chest shows itself over it: seconds from its own beginning, and units.</summary>
public sealed record CurrencyRevealAnimationConfig
{
    public float EndScale { get; init; } = 1;

    public float ScaleDuration { get; init; } = 0.3f;

    public Ease ScaleCurve { get; init; } = Ease.OutBack;

    public float ParticleTime { get; init; } = 0.15f;

    public float MoveUpTime { get; init; } = 1;

    public float MoveUpMultiplier { get; init; } = 0.7f;

    public float MoveUpDuration { get; init; } = 0.45f;

    public Ease MoveUpCurve { get; init; } = Ease.InOutSine;

    public float FadeTime { get; init; } = 1.15f;

    public float FadeDuration { get; init; } = 0.3f;
}
