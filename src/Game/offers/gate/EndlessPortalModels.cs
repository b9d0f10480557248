using Modules.Contexts.Application.Purchases;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.Events;
using Modules.Infrastructure;
using Newtonsoft.Json;

namespace Modules.Contexts.Home.EndlessPortal;

public sealed class EndlessOfferConfigModel
{
    public bool IsEnable { get; set; }

    [Bounds(0, 100_000)]
    public int FirstLevelToShow { get; set; }

    public int EventType { get; set; }

    /// <summary>The road, unless the backend sends one of its own.</summary>
    public List<EndlessPortalRewardStepModel> FallbackSteps { get; set; } = [];

    /// <summary>Every product that any road may sell, with what it brings when its step is no longer known.</summary>
    public List<EndlessPortalRewardStepModel> FallbackStepsForUniqueInApps { get; set; } = [];
}

/// <summary>One, two or three rewards, or a chest.</summary>
public sealed class EndlessPortalRewardStepModel
{
    public List<RewardModel> RewardModels { get; set; } = [];

    /// <summary>None: it is free.</summary>
    [JsonProperty("IAPModel")]
    public IAPConfigModel? IAPConfigModel { get; set; }
}

public sealed class EndlessPortalRequestModel : EventRequestModel;

public sealed class EndlessPortalResponse : EventResponse
{
    [JsonProperty("steps")]
    public List<EndlessPortalRewardStepModel> Steps { get; set; } = [];
}

public sealed class EndlessPortalSyncableDataModel
{
    /// <summary>How many steps were taken.</summary>
    [Bounds(0, 1_000_000)]
    public int CurrentStepIndex { get; set; }

    /// <summary>Of this run. Another one begins at the first step.</summary>
    public string EventId { get; set; } = "";
}

public sealed class EndlessPortalDataModel
{
    public EndlessPortalSyncableDataModel EndlessPortalSyncableDataModel { get; set; } = new();

    /// <summary>It has shown itself in this run.</summary>
    public bool ForceShownAtEventStart { get; set; }

    public EndlessPortalResponse? EndlessPortalResponse { get; set; }
}
