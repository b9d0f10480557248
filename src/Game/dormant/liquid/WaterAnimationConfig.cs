namespace BakedFluid;

/// <summary>How a layer rises by so many units, and how it rests afterwards. Keys are clips of its surface; times are seconds.</summary>
public sealed class WaterAnimationConfig
{
    public float TotalAnimationDuration { get; init; }

    public float HeightAnimationDuration { get; init; }

    /// <summary>What a rise adds to the units that are there.</summary>
    public float FillAmount { get; init; }

    public string IdleAnimationKey { get; init; } = "";

    public string IdleAnimationKeyWhileThereIsWaterAbove { get; init; } = "";

    public string LoopingStartAnimationKey { get; init; } = "";

    public string LoopingAnimationKey { get; init; } = "";

    public string LoopingEndAnimationKey { get; init; } = "";

    public string LevelEntranceAnimationKey { get; init; } = "";

    /// <summary>Added to the height of a covered layer.</summary>
    public float FillAmountAdjustment { get; init; }

    public float FillAmountAdjustmentForTopPosition { get; init; }
}

/// <summary>One for each kind of step: to stand still, and for 1 to 4 units.</summary>
public sealed record WaterAnimationConfigs(IReadOnlyList<WaterAnimationConfig> FromEmpty, IReadOnlyList<WaterAnimationConfig> FromFilled)
{
    public WaterAnimationConfig For(int currentFillAmount, int units) => units switch
    {
        > 4 => FromFilled[1],
        _ => (currentFillAmount <= 0 ? FromEmpty : FromFilled)[Math.Max(0, units)],
    };
}
