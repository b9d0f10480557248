using Modules.Infrastructure;

namespace Modules.Contexts.Application.Ads;

/// <summary>Which ads there are, from which level on and how often.</summary>
public sealed class AdConfigModel
{
    public bool IsInterEnabled { get; set; }

    [Bounds(0, 100_000)]
    public int FirstLevelToShowInter { get; set; }

    [Bounds(0, 100_000)]
    public int InterShowFrequencyInSeconds { get; set; }

    public bool IsLifeRewardedEnabled { get; set; }

    [Bounds(0, 10_000)]
    public int CoinAmountNew2xRewardedForRegular { get; set; }

    [Bounds(0, 10_000)]
    public int CoinAmountNew2xRewardedForHard { get; set; }

    [Bounds(0, 10_000)]
    public int CoinAmountNew2xRewardedForSuperHard { get; set; }

    public bool IsNew2xRewardedEnabled { get; set; }

    [Bounds(0, 100_000)]
    public int FirstLevelToShowNew2xRewarded { get; set; }

    /// <summary>The game version that fetched the rules.</summary>
    public string? ApplicationVersion { get; set; }
}

/// <summary>Whether the backend may choose other rules for a player.</summary>
public sealed class AdConfigModelFromBackend
{
    public bool IsEnabled { get; set; }

    public int ConfigType { get; set; }
}
