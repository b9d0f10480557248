using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Application.Sync;
using Modules.Contexts.Home.Events;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.MagicLab;

/// <summary>Remembers the event, and has the rules by which its tasks, stages and chests change.</summary>
public sealed class MagicLabDataService(ISaveLoad<MagicLabModel> saveLoad) : SavedService<MagicLabModel>(saveLoad, "MagicLabModel"), IInitializable
{
    private List<MagicLabStage> Stages => GetCachedEventInfo()?.Stages ?? [];

    public MagicLabCacheModel? GetCachedEventInfo() => Model.CacheModel;

    public void StartNewEvent(MagicLabEventInfoResponse response)
    {
        Model.CacheModel = new MagicLabCacheModel
        {
            EventId = response.EventId,
            Segment = response.Segment,
            StartTime = response.StartTime,
            FinishTime = response.FinishTime,
            CurrentStage = 1,
            LastSeenStage = 1,
            Stages = response.Stages.ConvertAll(stage => new MagicLabStage
            {
                Id = stage.Id,
                RewardModel = new RewardModel { CurrencyType = CurrencyType.Chest, Rewards = stage.RewardModels },
                TwoTasksCompletedForcePopUpShowed = stage.Id <= 2,
                MagicLabTaskModels = stage.MagicLabTaskModels.ConvertAll(task => new MagicLabTaskModel
                {
                    MagicLabTaskType = task.MagicLabTaskType,
                    RequiredAmount = task.RequiredAmount,
                }),
            }),
        };
        Mark();
    }

    public void ClaimEvent()
    {
        Model.CacheModel!.IsClaimed = true;
        Mark();
    }

    public void MarkEventIntroducedEverInLifeTime()
    {
        Model.IsEventIntroducedEverInLifeTime = true;
        Mark();
    }

    public bool IsEventIntroducedEverInLifeTime() => Model.IsEventIntroducedEverInLifeTime;

    public int GetCurrentStage() => GetCachedEventInfo()?.CurrentStage ?? 0;

    public int GetLastSeenStage() => GetCachedEventInfo()?.LastSeenStage ?? 0;

    /// <summary>The player looks at the lab: what is done is no news any more.</summary>
    public void SyncLastSeen()
    {
        if (GetCachedEventInfo() is not { } run)
            return;
        run.LastSeenStage = run.CurrentStage;
        foreach (var stage in run.Stages)
        {
            stage.TwoTasksCompletedForcePopUpShowed |= stage.MagicLabTaskModels.Count(task => task.IsComplete()) > 1;
            stage.CompletedSeen |= stage.IsComplete();
            stage.MagicLabTaskModels.ForEach(task => task.CompletedSeen |= task.IsComplete());
        }

        Mark();
    }

    /// <summary>Adds to all open tasks of this kind, in every stage.</summary>
    /// <param name="stageIdOfCompletedTask">The last stage in which one was completed; -1: none was.</param>
    public bool IncreaseTaskProgressAndGetStageIfCompleted(MagicLabTaskType magicLabTaskType, int increaseAmount, out int stageIdOfCompletedTask) =>
        Change(magicLabTaskType, task => task.CurrentAmount + increaseAmount, out stageIdOfCompletedTask);

    /// <summary>Raises all open tasks of this kind, in every stage. Nothing ever falls.</summary>
    /// <param name="stageIdOfCompletedTask">The last stage in which one was completed; -1: none was.</param>
    public bool ReachTaskProgressAndGetStageIfCompleted(MagicLabTaskType magicLabTaskType, int reachedProgress, out int stageIdOfCompletedTask) =>
        Change(magicLabTaskType, task => Math.Min(Math.Max(reachedProgress, task.CurrentAmount), task.RequiredAmount), out stageIdOfCompletedTask);

    /// <summary>Moves past all that are complete. The last one stays.</summary>
    public void UpdateCurrentStage()
    {
        if (GetCachedEventInfo() is not { Stages.Count: > 0 } run)
            return;
        while (run.CurrentStage < run.Stages.Count && IsAllTasksCompletedInStage(run.CurrentStage))
            run.CurrentStage++;
        Mark();
    }

    public bool IsAllTasksCompletedInStage(int stageId) => Find(stageId)?.IsComplete() ?? false;

    public bool IsAllTasksCompletedInAllStages() => Stages.Count > 0 && Stages.TrueForAll(stage => stage.IsComplete());

    public bool IsStageRewardsEligible(int stageId) => Find(stageId)?.IsEligible() ?? false;

    public bool HasAnyEligibleRewardInStages() => Stages.Exists(stage => stage.IsEligible());

    /// <summary>The stages whose chests can be claimed.</summary>
    public List<int> GetClaimableStages() => [.. Stages.Where(stage => stage.IsEligible()).Select(stage => stage.Id)];

    /// <summary>A task that the player doesn't know to be done.</summary>
    public bool HasAnyTaskCompletedInLastSeenStage() =>
        Find(GetLastSeenStage()) is { } stage && stage.MagicLabTaskModels.Exists(task => task.IsComplete() && !task.CompletedSeen);

    public bool ShouldShowTwoTasksCompletedForcePopUp() =>
        Find(GetLastSeenStage()) is { TwoTasksCompletedForcePopUpShowed: false } stage && GetCompletedTaskCountInStage(stage.Id) >= 2;

    public int GetRemainingTaskInStage(int stageId) => Find(stageId)?.MagicLabTaskModels.Count(task => !task.IsComplete()) ?? 0;

    public int GetCompletedTaskCountInStage(int stageId) => Find(stageId)?.MagicLabTaskModels.Count(task => task.IsComplete()) ?? 0;

    public int GetCompletedStageCount() => Stages.Count(stage => stage.IsComplete());

    public int GetClaimedChestCount() => Stages.Count(stage => stage.IsClaimed);

    /// <summary>What its chest brings, which the caller then owes the player; none when it can't be claimed, or was already.</summary>
    public List<RewardModel>? TryClaimStage(int stageId)
    {
        if (Find(stageId) is not { } stage || !stage.IsEligible())
            return null;
        stage.IsClaimed = true;
        Mark();
        EventSender.Instance.SendMagicLabStageClaimedEvent(stageId);
        return stage.RewardModel.Rewards ?? [];
    }

    private MagicLabStage? Find(int stageId) => Stages.Find(stage => stage.Id == stageId);

    private bool Change(MagicLabTaskType type, Func<MagicLabTaskModel, int> amount, out int stageIdOfCompletedTask)
    {
        stageIdOfCompletedTask = -1;
        foreach (var stage in Stages)
            foreach (var task in stage.MagicLabTaskModels.Where(task => task.MagicLabTaskType == type && !task.IsComplete()))
            {
                task.CurrentAmount = amount(task);
                if (task.IsComplete())
                    stageIdOfCompletedTask = stage.Id;
                Mark();
            }

        return stageIdOfCompletedTask != -1;
    }
}
