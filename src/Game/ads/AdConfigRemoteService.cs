using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Player;
using Modules.Infrastructure;
using Newtonsoft.Json;

namespace Modules.Contexts.Application.Ads;

public sealed class CorvelAdConfigRequestModel
{
    [JsonProperty("user_id")]
    public string UserId { get; init; } = "";

    [JsonProperty("config_type")]
    public int ConfigType { get; init; }

    [JsonProperty("cpm")]
    public double FirstCpmAsDollar { get; init; }

    [JsonProperty("adjust_attribution")]
    public AdjustAttributionRequestModel? AdjustAttributionRequestModel { get; init; }
}

/// <summary>The player's attribution under the names that the backend knows.</summary>
public sealed class AdjustAttributionRequestModel(AdjustAttributionModel model)
{
    [JsonProperty("tracker_token")]
    public string? TrackerToken { get; } = model.TrackerToken;

    [JsonProperty("tracker_name")]
    public string? TrackerName { get; } = model.TrackerName;

    [JsonProperty("network")]
    public string? Network { get; } = model.Network;

    [JsonProperty("campaign")]
    public string? Campaign { get; } = model.Campaign;

    [JsonProperty("adgroup")]
    public string? Adgroup { get; } = model.Adgroup;

    [JsonProperty("creative")]
    public string? Creative { get; } = model.Creative;

    public string? ClickLabel { get; } = model.ClickLabel;

    public string? CostType { get; } = model.CostType;

    public double CostAmount { get; } = model.CostAmount;

    public string? CostCurrency { get; } = model.CostCurrency;

    public string? FbInstallReferrer { get; } = model.FbInstallReferrer;
}

/// <summary>The rules for one player, as the backend chose them.</summary>
public sealed class AdConfigResponseModel
{
    public bool IsInterEnabled { get; set; }

    [Bounds(0, 100_000)]
    public int FirstLevelToShowInter { get; set; }

    [Bounds(0, 100_000)]
    public int InterShowFrequencyInSeconds { get; set; }

    public bool IsNew2xRewardedEnabled { get; set; }

    [Bounds(0, 100_000)]
    public int FirstLevelToShowNew2xRewarded { get; set; }

    [Bounds(0, 10_000)]
    public int CoinAmountNew2xRewardedForRegular { get; set; }

    [Bounds(0, 10_000)]
    public int CoinAmountNew2xRewardedForHard { get; set; }

    [Bounds(0, 10_000)]
    public int CoinAmountNew2xRewardedForSuperHard { get; set; }

    public bool IsLifeRewardedEnabled { get; set; }
}

public sealed class AdConfigRemoteService(HttpProxy httpProxy, BackendEnvironmentConfig backendEnvironmentConfig)
    : RemoteService(httpProxy, backendEnvironmentConfig)
{
    /// <summary>Also asked before there is a login.</summary>
    public Task<ApiResponse<AdConfigResponseModel>> GetAdConfigModel(
        double firstCpmAsDollar, AdjustAttributionModel? adjustAttributionModel, int configType) =>
        Post<AdConfigResponseModel>(
            at => at.GetAdConfig,
            new CorvelAdConfigRequestModel
            {
                UserId = UserIdService.PublicId,
                ConfigType = configType,
                FirstCpmAsDollar = firstCpmAsDollar,
                AdjustAttributionRequestModel = adjustAttributionModel is null ? null : new AdjustAttributionRequestModel(adjustAttributionModel),
            },
            onlyIfLoggedIn: false);
}
