using Modules.Contexts.Application.Sync;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.BroomStreak;

/// <summary>Remembers the event, its ladder and where the cat is on it.</summary>
public sealed class BroomStreakDataService(ISaveLoad<BroomStreakModel> saveLoad)
    : SavedService<BroomStreakModel>(saveLoad, "BroomStreakModel"), IInitializable
{
    /// <summary>From the ground up.</summary>
    public IReadOnlyList<BroomStreakStepConfigModelCache> Ladder => GetCachedEventInfo()?.BroomStreakConfigModel.Steps ?? [];

    public void StartNewEvent(BroomStreakEventInfoResponse response, BroomStreakConfigModel config)
    {
        Model.BroomStreakCache = new BroomStreakCache
        {
            EventId = response.EventId,
            StartTime = response.StartTime,
            FinishTime = response.FinishTime,
            BroomStreakConfigModel = new BroomStreakConfigModelCache { Steps = [.. config.Steps.OrderBy(step => step.Step).Select(Copy)] },
        };
        (Model.MaxWinCount, Model.WinCount, Model.LastSeenWinCount) = (0, 0, 0);
        (Model.MaxClaimedStepIndex, Model.LastSeenMaxClaimedStepIndex, Model.MaxClaimedCheckPointStepIndex) = (0, 0, 0);
        Mark();
    }

    public BroomStreakCache? GetCachedEventInfo() => Model.BroomStreakCache;

    public void ClaimEvent() => Change(() => Model.BroomStreakCache!.IsClaimed = true);

    public void IncreaseWinCount() => Change(() =>
    {
        Model.WinCount++;
        Model.MaxWinCount = Math.Max(Model.MaxWinCount, Model.WinCount);
        Model.MaxWinCountRecord = Math.Max(Model.MaxWinCountRecord, Model.WinCount);
    });

    /// <summary>What the player hasn't seen of the way up to there is still news.</summary>
    public void FallDownTo(int checkPointWinCount) => Change(() =>
    {
        Model.LastSeenWinCountBeforeFallDown = Model.WinCount;
        Model.WinCount = checkPointWinCount;
        Model.LastSeenWinCount = Math.Min(Model.LastSeenWinCount, checkPointWinCount);
        Model.CircleProgressBarFillRatio = 0;
    });

    public void SetCircleProgressBarFillRatio(float ratio) => Change(() => Model.CircleProgressBarFillRatio = ratio);

    public int GetWinCount() => Model.WinCount;

    public int GetMaxWinCount() => Model.MaxWinCount;

    public int GetMaxWinCountRecord() => Model.MaxWinCountRecord;

    public int GetLastSeenWinCount() => Model.LastSeenWinCount;

    public int GetLastSeenWinCountBeforeFallDown() => Model.LastSeenWinCountBeforeFallDown;

    public int GetMaxClaimedStepIndex() => Model.MaxClaimedStepIndex;

    public void SetMaxClaimedStepIndex(int index) => Change(() =>
    {
        Model.MaxClaimedStepIndex = index;
        if (Ladder[index].IsCheckpoint)
            Model.MaxClaimedCheckPointStepIndex = index;
    });

    /// <summary>The player sees the cat where she is, and all chests that were paid open.</summary>
    public void SetAllSeen() => Change(() =>
        (Model.LastSeenWinCount, Model.LastSeenMaxClaimedStepIndex) = (Model.WinCount, Model.MaxClaimedStepIndex));

    public int GetMaxClaimedCheckPointWinCount() => StepAt(Model.MaxClaimedCheckPointStepIndex);

    public int GetMaxClaimedStepWinCount() => StepAt(Model.MaxClaimedStepIndex);

    public int GetLastSeenMaxClaimedStepWinCount() => StepAt(Model.LastSeenMaxClaimedStepIndex);

    public void MarkEventIntroduced() => Change(() => Model.IsEventIntroducedEverInLifeTime = Model.BroomStreakCache!.IsEventIntroduced = true);

    public bool IsEventIntroducedEverInLifeTime() => Model.IsEventIntroducedEverInLifeTime;

    private static BroomStreakStepConfigModelCache Copy(BroomStreakStepConfigModel step) =>
        new() { Step = step.Step, IsCheckpoint = step.IsCheckpoint, ChestViewType = step.ChestViewType };

    private int StepAt(int index) => index < Ladder.Count ? Ladder[index].Step : 0;

    private void Change(Action change)
    {
        change();
        Mark();
    }
}
