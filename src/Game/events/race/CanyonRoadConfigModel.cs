using Modules.Infrastructure;

namespace Modules.Contexts.Home.CanyonRoad;

public sealed class CanyonRoadConfigModel
{
    public bool IsEnabled { get; set; }

    public int EventType { get; set; }

    [Bounds(0, 100_000)]
    public int FirstLevelToShow { get; set; }

    /// <summary>What all who reach the gate share.</summary>
    [Bounds(0, 1_000_000)]
    public int RewardsAsCoin { get; set; }
}
