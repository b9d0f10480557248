using Modules.Contexts.Application.Purchases;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.Events;
using Modules.Infrastructure;
using Newtonsoft.Json;

namespace Modules.Contexts.Home.NoAdsOffer;

public sealed class NoAdsOfferConfigModel
{
    public bool IsEnabled { get; set; }

    [Bounds(0, 100_000)]
    public int FirstLevelToShow { get; set; }

    /// <summary>Up to this level the offer shows itself once a game.</summary>
    [Bounds(0, 100_000)]
    public int ForceShowPopupLevelLimit { get; set; }

    public int EventType { get; set; }

    public IAPConfigModel? IAPConfigModel { get; set; }

    /// <summary>What comes with the silence.</summary>
    public List<RewardModel> RewardModels { get; set; } = [];
}

public sealed class NoAdsOfferRequestModel
{
    [JsonProperty("event_type")]
    public int EventType { get; set; }
}

/// <summary>When the offer is on sale, in seconds since 1970.</summary>
public sealed class NoAdsOfferResponse : IRun
{
    [JsonProperty("eventID")]
    public string EventId { get; set; } = "";

    public long StartTime { get; set; }

    public long FinishTime { get; set; }

    public int EventType { get; set; }
}

public sealed class NoAdsOfferModel
{
    /// <summary>The last one that the backend told of.</summary>
    public NoAdsOfferResponse? NoAdsOfferResponse { get; set; }
}
