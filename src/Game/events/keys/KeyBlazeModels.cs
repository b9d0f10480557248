using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.Events;
using Modules.Infrastructure;
using Newtonsoft.Json;

namespace Modules.Contexts.Home.KeyBlaze;

public sealed class KeyBlazeConfigModel
{
    public bool IsEnable { get; set; }

    [Bounds(0, 100_000)]
    public int FirstLevelToShow { get; set; }

    public int EventType { get; set; }

    /// <summary>What each win in a row multiplies the keys by. Any other number of them than five, and the usual ones count.</summary>
    public List<int> StreakMultipliers { get; set; } = [];

    /// <summary>The doors, from the first to the grand prize.</summary>
    public List<KeyBlazeRewardStepModel> RewardSteps { get; set; } = [];
}

/// <summary>A door of the lane.</summary>
public sealed class KeyBlazeRewardStepModel
{
    /// <summary>Counted from the door before.</summary>
    [Bounds(1, 100_000)]
    public int NeededKeyCount { get; set; } = 1;

    public RewardModel RewardModel { get; set; } = new();
}

public sealed class KeyBlazeRequestModel
{
    [JsonProperty("event_type")]
    public int EventType { get; set; }
}

/// <summary>Which event runs. No id: none does.</summary>
public sealed class KeyBlazeResponseModel : IRun
{
    [JsonProperty("event_id")]
    public string EventId { get; set; } = "";

    [JsonProperty("start_epoch")]
    public long StartTime { get; set; }

    [JsonProperty("end_epoch")]
    public long FinishTime { get; set; }
}

/// <summary>The event as it is kept.</summary>
public sealed class KeyBlazeLiveOpModel : IRun
{
    public string TournamentId { get; set; } = "";

    public long FinishTime { get; set; }

    public long StartTime { get; set; }

    /// <summary>Every door is open, and that was counted.</summary>
    public bool IsLastRewardClaimed { get; set; }

    string IRun.EventId => TournamentId;
}

public sealed class KeyBlazeModel
{
    public bool IsIntroduced { get; set; }

    /// <summary>Of the current event.</summary>
    public bool FirstShown { get; set; }

    /// <summary>All keys of the current event.</summary>
    [Bounds(0, 100_000_000)]
    public int ProgressBarRewardScore { get; set; }

    /// <summary>The place of the multiplier that the next win uses.</summary>
    [Bounds(0, KeyBlazeService.MultiplierCount - 1)]
    public int StreakMultiplierIndex { get; set; }

    /// <summary>In how many events every door was opened.</summary>
    [Bounds(0, 1_000_000)]
    public int KeyBlazeWinCount { get; set; }

    public KeyBlazeLiveOpModel? CachedLiveOpModel { get; set; }

    /// <summary>
    /// The event to which keys and doors belong while the backend says that none runs. If it comes back, it goes on where it was: otherwise
    /// all doors would be paid once more.
    /// </summary>
    public KeyBlazeLiveOpModel? PausedLiveOpModel { get; set; }
}
