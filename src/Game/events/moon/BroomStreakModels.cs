using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.Events;
using Modules.Infrastructure;
using Newtonsoft.Json;

namespace Modules.Contexts.Home.BroomStreak;

public sealed class BroomStreakConfigModel
{
    public bool IsEnabled { get; set; }

    public int EventType { get; set; }

    public bool ShouldShowInLevelIcon { get; set; }

    [Bounds(0, 100_000)]
    public int FirstLevelToShow { get; set; }

    public List<BroomStreakStepConfigModel> Steps { get; set; } = [];
}

/// <summary>
/// A stop of the ladder. The lowest is the ground, at 0; it and the highest are checkpoints, and so is one of each two neighbours. Every
/// stop above the ground has a chest.
/// </summary>
public sealed class BroomStreakStepConfigModel
{
    /// <summary>How many wins lead there.</summary>
    [Bounds(0, 1000)]
    public int Step { get; set; }

    /// <summary>Nobody who has reached it falls below it.</summary>
    public bool IsCheckpoint { get; set; }

    public int ChestViewType { get; set; }

    public RewardModel? RewardModel { get; set; }
}

/// <summary>The ladder as it was when the event began. What its chests bring is looked up when they are paid.</summary>
public sealed class BroomStreakConfigModelCache
{
    public List<BroomStreakStepConfigModelCache> Steps { get; set; } = [];
}

public sealed class BroomStreakStepConfigModelCache
{
    [Bounds(0, 1000)]
    public int Step { get; set; }

    public bool IsCheckpoint { get; set; }

    public int ChestViewType { get; set; }
}

/// <summary>The event that is played, or was played last.</summary>
public sealed class BroomStreakCache : IRun
{
    public string EventId { get; set; } = "";

    public long StartTime { get; set; }

    public long FinishTime { get; set; }

    public bool IsEventIntroduced { get; set; }

    /// <summary>The player has closed its result.</summary>
    public bool IsClaimed { get; set; }

    public BroomStreakConfigModelCache BroomStreakConfigModel { get; set; } = new();

    bool IRun.IsSettled => IsClaimed;
}

/// <summary>Indices count the ladder's stops from the ground.</summary>
public sealed class BroomStreakModel
{
    /// <summary>Over all events.</summary>
    public int MaxWinCountRecord { get; set; }

    /// <summary>In this event.</summary>
    public int MaxWinCount { get; set; }

    /// <summary>Where the cat is.</summary>
    public int WinCount { get; set; }

    /// <summary>The highest stop whose chest was paid.</summary>
    public int MaxClaimedStepIndex { get; set; }

    public int LastSeenMaxClaimedStepIndex { get; set; }

    public int MaxClaimedCheckPointStepIndex { get; set; }

    /// <summary>Where the player saw her last.</summary>
    public int LastSeenWinCount { get; set; }

    public int LastSeenWinCountBeforeFallDown { get; set; }

    public bool IsEventIntroducedEverInLifeTime { get; set; }

    public BroomStreakCache? BroomStreakCache { get; set; }

    /// <summary>How much of the way to the next stop the player has seen her cover.</summary>
    public float CircleProgressBarFillRatio { get; set; }
}

public sealed class BroomStreakEventInfoRequestModel
{
    [JsonProperty("tournamentType")]
    public int TournamentType { get; set; }
}

public sealed class BroomStreakEventInfoResponse : IRun
{
    [JsonProperty("tournamentID")]
    public string EventId { get; set; } = "";

    [JsonProperty("tournamentType")]
    public int TournamentType { get; set; }

    [JsonProperty("startTime")]
    public long StartTime { get; set; }

    [JsonProperty("finishTime")]
    public long FinishTime { get; set; }
}
