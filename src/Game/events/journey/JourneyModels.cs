using Modules.Contexts.Application.Reward;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Journey;

/// <summary>What stands along the road. Gifts and posters never share a level.</summary>
public sealed class JourneyConfigModel
{
    public List<JourneyRewardsConfig> JourneyRewardsConfigs { get; set; } = [];

    /// <summary>Above the last of those, for ever.</summary>
    public JourneyLoopRewardsConfig JourneyLoopRewardsConfig { get; set; } = new();

    public List<JourneyPosterConfig> JourneyPosterConfigs { get; set; } = [];
}

public sealed class JourneyRewardsConfig
{
    [Bounds(0, 100_000)]
    public int Level { get; set; }

    public List<RewardModel> Rewards { get; set; } = [];
}

public sealed class JourneyLoopRewardsConfig
{
    /// <summary>Levels from one gift to the next; 0: there are none.</summary>
    [Bounds(0, 100_000)]
    public int LevelInterval { get; set; }

    /// <summary>Given in turn. Each gives what is in it, like a chest.</summary>
    public List<RewardModel> Rewards { get; set; } = [];
}

public sealed class JourneyPosterConfig
{
    [Bounds(0, 100_000)]
    public int Level { get; set; }

    /// <summary>How many levels after it belong to it, too.</summary>
    [Bounds(0, 100_000)]
    public int LevelRange { get; set; }

    public string PosterId { get; set; } = "";

    public string PosterName { get; set; } = "";
}

/// <summary>The road as the page shows it, from its upper end down.</summary>
public sealed class JourneyViewModel
{
    public required List<IJourneyItemViewModel> JourneyViewModels { get; init; }
}

public interface IJourneyItemViewModel
{
    int Level { get; set; }

    /// <summary>The player has been there.</summary>
    bool IsClaimed { get; set; }
}

public sealed class RewardViewModel : IJourneyItemViewModel
{
    public int Level { get; set; }

    public List<RewardModel> Rewards { get; set; } = [];

    public bool IsClaimed { get; set; }
}

public sealed class PosterViewModel : IJourneyItemViewModel
{
    public int Level { get; set; }

    public int LevelRange { get; set; }

    public string PosterId { get; set; } = "";

    public string PosterName { get; set; } = "";

    public bool IsClaimed { get; set; }

    /// <summary>Home shows it.</summary>
    public bool IsSelected { get; set; }

    public string LevelText => LevelRange == 0 ? $"Level {Level}" : $"Level {Level} - {Level + LevelRange}";
}

/// <summary>Covers the end of the road.</summary>
public sealed class CloudViewModel : IJourneyItemViewModel
{
    public int Level { get; set; }

    public bool IsClaimed { get; set; }
}
