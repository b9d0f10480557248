namespace Modules.Contexts.Application.Ads;

/// <summary>What a network tells about one of its ads. It may leave out what it doesn't know.</summary>
public sealed record AdInfo
{
    public string AdUnitId { get; init; } = "";

    /// <summary>Under the network's own name for it.</summary>
    public string? AdFormat { get; init; }

    /// <summary>US dollars.</summary>
    public double Revenue { get; init; }

    public string? NetworkName { get; init; }

    public string? NetworkPlacement { get; init; }

    public string? Placement { get; init; }

    public string? CreativeIdentifier { get; init; }

    public string? DspName { get; init; }

    public string? RevenuePrecision { get; init; }

    public long LatencyMillis { get; init; }
}
