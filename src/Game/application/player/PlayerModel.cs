using Modules.Infrastructure;
using Newtonsoft.Json;

namespace Modules.Contexts.Application.Player;

public sealed class PlayerModel
{
    /// <summary>The level to play next.</summary>
    [Bounds(1, 100_000)]
    public int Level { get; set; } = 1;

    /// <summary>The highest level before the player was set back to an earlier one.</summary>
    [Bounds(0, 100_000)]
    public int LevelBefore { get; set; }

    /// <summary>An attempt was started and not settled: still set at a start, it means the game was killed during play.</summary>
    public bool IsLevelInProgress { get; set; }

    [Bounds(0, 1_000_000)]
    public int RetryCount { get; set; }

    [Bounds(0, 100_000)]
    public int FirstTryLevelWinCount { get; set; }

    public string UserId { get; set; } = "";

    public List<string> LastSelectedSeedIds { get; set; } = [];

    public string FacebookId { get; set; } = "";

    [Bounds(0, 1_000_000)]
    public int SessionCount { get; set; }

    [Bounds(0, 1_000_000)]
    public double FirstCpmAsDollar { get; set; }

    public ProfileInfo ProfileInfo { get; set; } = new();

    public TrafficMechanicUserType TrafficMechanicUserType { get; set; }

    public AdjustAttributionModel? AdjustAttributionModel { get; set; }

    [Bounds(0, 1_000_000)]
    public double LastCpmAsDollar { get; set; }
}

/// <summary>What other players see.</summary>
public sealed class ProfileInfo
{
    /// <summary>Older saves call a photo "facebook".</summary>
    [JsonProperty("imageId")]
    public string ImageId { get; set => field = value == "facebook" ? "fb" : value; } = "";

    [JsonProperty("userName")]
    public string UserName { get; set; } = "";
}

public enum TrafficMechanicUserType
{
    Unknown = 0,
    TrafficMechanic = 1,
    OldMechanic = 2,
}

/// <summary>Where the installation came from, as the attribution service reports it.</summary>
public sealed class AdjustAttributionModel
{
    public string? TrackerToken { get; set; }

    public string? TrackerName { get; set; }

    public string? Network { get; set; }

    public string? Campaign { get; set; }

    public string? Adgroup { get; set; }

    public string? Creative { get; set; }

    public string? ClickLabel { get; set; }

    public string? CostType { get; set; }

    public double CostAmount { get; set; }

    public string? CostCurrency { get; set; }

    public string? FbInstallReferrer { get; set; }
}
