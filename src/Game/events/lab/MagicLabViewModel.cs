using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.Events;

namespace Modules.Contexts.Home.MagicLab;

/// <summary>The event as it was when the player looked, with what he hadn't seen before.</summary>
public sealed class MagicLabViewModel
{
    public MagicLabViewModel(MagicLabCacheModel run, MagicLabPopUpState state)
    {
        (CurrentStageId, MagicLabPopUpState) = (run.CurrentStage, state);
        // Of a stage that will never be finished there is nothing more to tell.
        if (state == MagicLabPopUpState.Result && CurrentStageId > 1 && !run.Stages[CurrentStageId - 1].IsComplete())
            CurrentStageId--;
        LastSeenStageId = Math.Min(run.LastSeenStage, CurrentStageId);
        FinishTime = DateTimeOffset.FromUnixTimeSeconds(run.FinishTime).UtcDateTime;
        // Only in the stage that the player knows. Later ones that are done, too, just offer their chests.
        MagicLabStages = run.Stages.ConvertAll(stage => new MagicLabStageViewModel(
            stage, tellsNews: stage.Id == LastSeenStageId && state != MagicLabPopUpState.FirstShowEver));
    }

    public IReadOnlyList<MagicLabStageViewModel> MagicLabStages { get; }

    /// <summary>Its page is shown first.</summary>
    public int LastSeenStageId { get; }

    /// <summary>After the end it is the last one that was finished.</summary>
    public int CurrentStageId { get; }

    public DateTime FinishTime { get; }

    public MagicLabPopUpState MagicLabPopUpState { get; }

    public bool ShouldPlayStageCompleteAnimation => MagicLabStages.Any(stage => stage.ShouldPlayStageCompleteAnimation);

    public bool ShouldPlayTaskCompleteAnimation =>
        MagicLabStages.Any(stage => stage.MagicLabTaskModels.Any(task => task.ShouldPlayTaskCompleteAnimation));
}

public sealed class MagicLabStageViewModel(MagicLabStage stage, bool tellsNews)
{
    public int Id { get; } = stage.Id;

    /// <summary>The chest.</summary>
    public RewardModel RewardModel { get; } = stage.RewardModel;

    public bool IsClaimed { get; } = stage.IsClaimed;

    public bool IsEligible { get; } = stage.IsEligible();

    public bool ShouldPlayStageCompleteAnimation { get; } = tellsNews && stage.IsEligible() && !stage.CompletedSeen;

    public IReadOnlyList<MagicLabTaskViewModel> MagicLabTaskModels { get; } =
        stage.MagicLabTaskModels.ConvertAll(task => new MagicLabTaskViewModel(task, tellsNews));

    public bool IsComplete => IsEligible || IsClaimed;
}

public sealed class MagicLabTaskViewModel(MagicLabTaskModel task, bool tellsNews)
{
    public MagicLabTaskType MagicLabTaskType { get; } = task.MagicLabTaskType;

    public int RequiredAmount { get; } = task.RequiredAmount;

    public int CurrentAmount { get; } = task.CurrentAmount;

    public bool IsCompleted { get; } = task.IsComplete();

    public bool ShouldPlayTaskCompleteAnimation { get; } = tellsNews && task.IsComplete() && !task.CompletedSeen;
}
