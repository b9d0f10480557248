using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Teaching;

/// <summary>The level that explains how cars line up in the holder; -1: none.</summary>
public sealed class TutorialConfigModel
{
    [Bounds(-1, 100_000)]
    public int CarStackOrderTutorialLevel { get; set; } = -1;
}

/// <summary>The level that explains which cars can drive; -1: none.</summary>
public sealed class CollectibleTutorialConfigModel
{
    [Bounds(-1, 100_000)]
    public int CollectibleTutorialLevel { get; set; } = -1;
}
