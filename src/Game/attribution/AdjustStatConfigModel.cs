namespace Modules.Contexts.Application.Attribution;

/// <summary>Which milestones the attribution service is told of, under the names that it gave them.</summary>
public sealed class AdjustStatConfigModel
{
    public List<AdjustLevelStatModel> LevelStatModels { get; set; } = [];

    public List<AdjustIAPStatModel> IAPStatModels { get; set; } = [];
}

public sealed class AdjustLevelStatModel
{
    public int ReachedLevel { get; set; }

    public string EventToken { get; set; } = "";
}

public sealed class AdjustIAPStatModel
{
    public string ProductId { get; set; } = "";

    public string EventToken { get; set; } = "";
}
