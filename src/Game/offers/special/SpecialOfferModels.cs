using Modules.Contexts.Application.Purchases;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.Events;
using Modules.Infrastructure;
using Newtonsoft.Json;

namespace Modules.Contexts.Home.SpecialOffer;

public sealed class SpecialOfferConfigModel
{
    public bool IsEnable { get; set; }

    [Bounds(0, 100_000)]
    public int FirstLevelToShow { get; set; }

    public int EventType { get; set; }

    /// <summary>Every so many times that the store opens, the offer comes first. 0: never.</summary>
    [Bounds(0, 1000)]
    public int ShowFrequency { get; set; }

    /// <summary>So often at the most.</summary>
    [Bounds(0, 1000)]
    public int MaxShowCount { get; set; }

    /// <summary>All that an offer may sell.</summary>
    public List<IAPConfigModel> IAPConfigModels { get; set; } = [];

    /// <summary>For a purchase whose offer is no longer known.</summary>
    public List<RewardModel> FallBackRewardModels { get; set; } = [];
}

/// <summary>What this player is offered.</summary>
public sealed class SegmentedOfferPackage
{
    [Bounds(0, 100)]
    public int IAPProductDiscountAmount { get; set; }

    public List<RewardModel> RewardModels { get; set; } = [];

    public string IAPProductId { get; set; } = "";
}

public sealed class SpecialOfferRequestModel : EventRequestModel;

public sealed class SpecialOfferResponse : EventResponse
{
    /// <summary>The player has bought it, perhaps on another device.</summary>
    [JsonProperty("is_claimed")]
    public bool IsClaimed { get; set; }

    [JsonProperty("segmented_offer_package")]
    public SegmentedOfferPackage? SegmentedOfferPackage { get; set; }

    /// <summary>Its look, counted from 1.</summary>
    [JsonProperty("ui_type")]
    public int PopupType { get; set; }
}

public sealed class SpecialOfferSyncableDataModel
{
    public bool IsPurchased { get; set; }
}

public sealed class SpecialOfferDataModel
{
    public SpecialOfferSyncableDataModel SpecialOfferSyncableDataModel { get; set; } = new();

    public SpecialOfferResponse? SpecialOfferResponse { get; set; }

    /// <summary>How often the store was opened during this offer.</summary>
    [Bounds(0, 1_000_000)]
    public int PopupTriggerCount { get; set; }

    public bool IsPopupShown { get; set; }
}
