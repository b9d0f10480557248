using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.Events;
using Modules.Infrastructure;
using Newtonsoft.Json;

namespace Modules.Contexts.Home.DailyMission;

public enum DailyMissionStepState
{
    None = 0,
    InProgress = 1,

    /// <summary>Worked out from the wins; of today's missions it is never saved.</summary>
    Claimable = 2,

    Claimed = 3,
    BonusLocked = 4,
}

public sealed class DailyMissionStepModel
{
    /// <summary>Levels to win; for the bonus in a row.</summary>
    [Bounds(1, 1000)]
    public int NeededWinCount { get; set; } = 1;

    /// <summary>Coins; for the bonus a chest.</summary>
    public RewardModel RewardModel { get; set; } = new();
}

public sealed class DailyMissionConfigModel
{
    public bool IsEnable { get; set; }

    [Bounds(0, 100_000)]
    public int FirstLevelToShow { get; set; }

    public int EventType { get; set; }

    public DailyMissionStepModel FirstMission { get; set; } = new();

    public DailyMissionStepModel SecondMission { get; set; } = new();

    public DailyMissionStepModel ThirdMission { get; set; } = new();

    public DailyMissionStepModel BonusMission { get; set; } = new();
}

/// <summary>The day that the missions belong to.</summary>
public sealed class DailyMissionLiveOpModel : IRun
{
    public string EventId { get; set; } = "";

    public long FinishTime { get; set; }

    public long StartTime { get; set; }
}

public sealed class DailyMissionModel
{
    public DailyMissionLiveOpModel? CachedLiveOpModel { get; set; }

    [Bounds(0, 1_000_000)]
    public int WinCount { get; set; }

    [Bounds(0, 1_000_000)]
    public int PreviousWinCount { get; set; }

    /// <summary>In a row.</summary>
    [Bounds(0, 1_000_000)]
    public int BonusWinCount { get; set; }

    [Bounds(0, 1_000_000)]
    public int PreviousBonusWinCount { get; set; }

    /// <summary>Three missions and the bonus.</summary>
    public List<DailyMissionStepState>? CurrentStepStates { get; set; }

    public List<DailyMissionStepState>? PreviousStepStates { get; set; }

    /// <summary>Empty once what was left of that day has been offered.</summary>
    public string? PreviousEventID { get; set; }

    /// <summary>What was left of this day was offered already: it counts as over.</summary>
    public bool LastChanceShown { get; set; }

    /// <summary>The missions of this day still have to show themselves. Until then no win counts.</summary>
    public bool FirstShow { get; set; }

    public bool IsForceShownOnBonusUnlocked { get; set; }

    public bool IsForceShownOnBonusClaimable { get; set; }
}

public sealed class DailyMissionRequestModel
{
    [JsonProperty("event_type")]
    public int EventType { get; set; }
}

public sealed class DailyMissionResponseModel : IRun
{
    [JsonProperty("event_id")]
    public string EventId { get; set; } = "";

    [JsonProperty("start_epoch")]
    public long StartTime { get; set; }

    [JsonProperty("end_epoch")]
    public long FinishTime { get; set; }
}

/// <summary>One mission as it is shown.</summary>
public readonly record struct DailyMissionStepViewModel(
    int StepIndex, DailyMissionStepState StateType, RewardModel RewardModel, int NeededWinCount, int CurrentProgress);

/// <summary>What one opening of the pop-up shows.</summary>
/// <param name="IsLastChance">Missions of the day before with something to claim.</param>
/// <param name="IsSnapshot">How the day before ended, with nothing left to claim.</param>
/// <param name="EventId">Today's, also then.</param>
public readonly record struct DailyMissionPopUpViewModel(
    bool IsLastChance, bool IsSnapshot, string EventId, List<DailyMissionStepViewModel> StepViewModels)
{
    public DailyMissionStepViewModel Bonus => StepViewModels[^1];

    public int Count(DailyMissionStepState state) => StepViewModels.Count(step => step.StateType == state);
}
