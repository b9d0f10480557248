using Modules.Contexts.Application.Sync;
using Modules.Contexts.Home.BroomStreak;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.TowerWinStreak;

/// <summary>Remembers the event, its ledges and where the cat is.</summary>
public sealed class TowerWinStreakDataService(ISaveLoad<TowerWinStreakModel> saveLoad)
    : SavedService<TowerWinStreakModel>(saveLoad, "TowerWinStreakModel"), IInitializable
{
    /// <summary>From the ground up.</summary>
    public IReadOnlyList<BroomStreakStepConfigModelCache> Ladder => GetCachedEventInfo()?.BroomStreakConfigModel.Steps ?? [];

    public int MaxStep => Ladder is [.., var top] ? top.Step : 0;

    public void StartNewEvent(BroomStreakEventInfoResponse response, TowerWinStreakConfigModel config) => Change(() =>
    {
        Model.TowerWinStreakCache = new BroomStreakCache
        {
            EventId = response.EventId,
            StartTime = response.StartTime,
            FinishTime = response.FinishTime,
            BroomStreakConfigModel = new() { Steps =
                [.. config.Steps.OrderBy(step => step.Step).Select((step, i) => new BroomStreakStepConfigModelCache { Step = step.Step, ChestViewType = i })] },
        };
        (Model.MaxWinCount, Model.WinCount, Model.LastSeenWinCount) = (0, 0, 0);
    });

    public BroomStreakCache? GetCachedEventInfo() => Model.TowerWinStreakCache;

    public void MarkEventIntroduced() => Change(() => Model.IsEventIntroducedEverInLifeTime = Model.TowerWinStreakCache!.IsEventIntroduced = true);

    public bool IsEventIntroducedEverInLifeTime() => Model.IsEventIntroducedEverInLifeTime;

    public void ClaimEvent() => Change(() => Model.TowerWinStreakCache!.IsClaimed = true);

    public void IncreaseWinCount() => Change(() =>
    {
        Model.WinCount++;
        Model.MaxWinCount = Math.Max(Model.MaxWinCount, Model.WinCount);
        Model.MaxWinCountRecord = Math.Max(Model.MaxWinCountRecord, Model.WinCount);
    });

    public void ResetWinStreak() => Change(() =>
    {
        Model.LastSeenWinCountBeforeReset = Model.WinCount;
        (Model.WinCount, Model.LastSeenWinCount, Model.CircleProgressBarFillRatio) = (0, 0, 0);
    });

    public void SetLastSeenWinCount(int winCount) => Change(() => Model.LastSeenWinCount = winCount);

    public void SetCircleProgressBarFillRatio(float ratio) => Change(() => Model.CircleProgressBarFillRatio = ratio);

    public int GetWinCount() => Model.WinCount;

    public int GetLastSeenWinCount() => Model.LastSeenWinCount;

    public int GetLastSeenWinCountBeforeReset() => Model.LastSeenWinCountBeforeReset;

    public float GetCachedCircleProgressBarFillRatio() => Model.CircleProgressBarFillRatio;

    private void Change(Action change)
    {
        change();
        Mark();
    }
}
