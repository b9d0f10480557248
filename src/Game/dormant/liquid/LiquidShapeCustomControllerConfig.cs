namespace BakedFluid;

public sealed record DistanceBySelfHeight(int SelfHeight, float Distance);

/// <summary>How far the surface of the lowest layer falls while it is poured out.</summary>
public sealed class LiquidShapeCustomControllerConfig
{
    public IReadOnlyList<DistanceBySelfHeight> DistanceToBottleIfBottomWater { get; init; } = [];

    public float GetDistanceToBottleIfBottomWater(int selfHeight)
    {
        foreach (var entry in DistanceToBottleIfBottomWater)
            if (entry.SelfHeight == selfHeight)
                return entry.Distance;
        return 0;
    }
}
