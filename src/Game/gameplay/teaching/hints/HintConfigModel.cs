using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Teaching;

/// <summary>When a player who does nothing is shown a car to tap.</summary>
public sealed class HintConfigModel
{
    private const int HighestLevel = 100_000;

    public bool IsEnabled { get; set; }

    /// <summary>The last level with hints; -1: all levels.</summary>
    [Bounds(-1, HighestLevel)]
    public int MaxLevelToShow { get; set; }

    /// <summary>Idle seconds before a hint; 0: the usual ones.</summary>
    [Bounds(0, 3600)]
    public int Frequency { get; set; }

    /// <summary>How often the car jumps; 0: as usual.</summary>
    [Bounds(0, 100)]
    public int HintCount { get; set; }
}
