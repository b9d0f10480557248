using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.Events;
using Modules.Infrastructure;
using Newtonsoft.Json;

namespace Modules.Contexts.Home.MagicLab;

public sealed class MagicLabEventInfoRequestModel
{
    [JsonProperty("event_type")]
    public int TournamentType { get; set; }
}

public sealed class MagicLabEventInfoResponse : IRun
{
    public const int MostStages = 5, MostTasks = 4;

    public string EventId { get; set; } = "";

    public int TournamentType { get; set; }

    public long StartTime { get; set; }

    public long FinishTime { get; set; }

    public string Segment { get; set; } = "";

    public List<MagicLabRemoteStageModel> Stages { get; set; } = [];

    /// <summary>The kitchen has room for it, and its stages count from 1.</summary>
    public bool IsPlayable() => Stages is { Count: >= 1 and <= MostStages }
        && Stages.Select((stage, i) => stage?.Id == i + 1 && stage.IsPlayable()).All(isRight => isRight);
}

public sealed class MagicLabRemoteStageModel
{
    public int Id { get; set; }

    public List<RewardModel> RewardModels { get; set; } = [];

    public List<MagicLabRemoteTaskModel> MagicLabTaskModels { get; set; } = [];

    /// <summary>Lists of an answer may have holes.</summary>
    public bool IsPlayable() =>
        MagicLabTaskModels.Count <= MagicLabEventInfoResponse.MostTasks && !MagicLabTaskModels.Contains(null!) && !RewardModels.Contains(null!);
}

public sealed class MagicLabRemoteTaskModel
{
    public MagicLabTaskType MagicLabTaskType { get; set; }

    [Bounds(1, int.MaxValue)]
    public int RequiredAmount { get; set; }
}
