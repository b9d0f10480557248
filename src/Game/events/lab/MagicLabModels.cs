using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.Events;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.MagicLab;

public sealed class MagicLabConfigModel
{
    public bool IsEnabled { get; set; }

    public int EventType { get; set; }

    [Bounds(0, 100_000)]
    public int FirstLevelToShow { get; set; }
}

public sealed class MagicLabModel
{
    /// <summary>The player has seen the lab, in any event.</summary>
    public bool IsEventIntroducedEverInLifeTime { get; set; }

    /// <summary>The event that is played, or was played last.</summary>
    public MagicLabCacheModel? CacheModel { get; set; }
}

public sealed class MagicLabCacheModel : IRun
{
    public string EventId { get; set; } = "";

    public string Segment { get; set; } = "";

    public List<MagicLabStage> Stages { get; set; } = [];

    /// <summary>The first one that isn't complete, or the last one.</summary>
    public int CurrentStage { get; set; }

    /// <summary>The current one when the player last looked.</summary>
    public int LastSeenStage { get; set; }

    public long StartTime { get; set; }

    public long FinishTime { get; set; }

    /// <summary>All chests were paid that could be.</summary>
    public bool IsClaimed { get; set; }

    bool IRun.IsSettled => IsClaimed;
}

public sealed class MagicLabStage
{
    /// <summary>Counts from 1.</summary>
    public int Id { get; set; }

    /// <summary>Its chest.</summary>
    public RewardModel RewardModel { get; set; } = new();

    /// <summary>The chest was paid.</summary>
    public bool IsClaimed { get; set; }

    public bool CompletedSeen { get; set; }

    /// <summary>The lab shows itself once in a stage, when two tasks are done; not in the short first ones.</summary>
    public bool TwoTasksCompletedForcePopUpShowed { get; set; }

    public List<MagicLabTaskModel> MagicLabTaskModels { get; set; } = [];

    public bool IsComplete() => MagicLabTaskModels.Count > 0 && MagicLabTaskModels.TrueForAll(task => task.IsComplete());

    /// <summary>Its chest can be claimed.</summary>
    public bool IsEligible() => !IsClaimed && IsComplete();
}

public sealed class MagicLabTaskModel
{
    public MagicLabTaskType MagicLabTaskType { get; set; }

    [Bounds(1, int.MaxValue)]
    public int RequiredAmount { get; set; }

    /// <summary>What is added may go beyond what is required; what is reached never does.</summary>
    public int CurrentAmount { get; set; }

    public bool CompletedSeen { get; set; }

    public bool IsComplete() => CurrentAmount >= RequiredAmount;
}
