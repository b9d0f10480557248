using Modules.Contexts.Application.Inventory;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>At which level each booster is unlocked and shown to the player.</summary>
public sealed class BoostersIntroConfigModelV2
{
    /// <summary>Off: no booster is locked, and none is introduced.</summary>
    public bool IsEnabled { get; set; }

    /// <summary>Of two entries for one level the first counts.</summary>
    public List<BoostersIntroInfoModel> BoostersIntroModels { get; set; } = [];
}

public sealed class BoostersIntroInfoModel
{
    public CurrencyType BoosterType { get; set; }

    public int Level { get; set; }

    /// <summary>The boards on which it is introduced: each retry takes the next one. Without any, those of the level.</summary>
    public List<string> LevelSeeds { get; set; } = [];

    /// <summary>How many cars stand in the holder when it is introduced.</summary>
    [Bounds(0, 6)]
    public int TriggerCount { get; set; }
}
