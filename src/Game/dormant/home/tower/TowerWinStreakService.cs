using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.Sync;
using Modules.Contexts.Home.BroomStreak;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.TowerWinStreak;

/// <summary>"Bell Tower": Moon Ride without flags. A loss drops the cat to the ground, and the chests are only looked at.</summary>
public sealed class TowerWinStreakService(ISaveLoad<TowerWinStreakModel> saveLoad, IPlayerService player, TowerWinStreakConfigModel config)
    : SavedService<TowerWinStreakModel>(saveLoad, "TowerWinStreakModel"), IInitializable
{
    private IReadOnlyList<BroomStreakStepConfigModelCache> Ladder => Model.TowerWinStreakCache?.BroomStreakConfigModel.Steps ?? [];

    public BroomStreakStateType GetEventState() =>
        BroomStreakStateService.StateOf(config.IsEnabled, player.GetLevel() >= config.FirstLevelToShow, Model.TowerWinStreakCache);

    public void TryStartNewEvent(BroomStreakEventInfoResponse response)
    {
        if (GetEventState() is not (BroomStreakStateType.NoCachedEvent or BroomStreakStateType.ClaimedAndTimeIsUp))
            return;
        Model.TowerWinStreakCache = new BroomStreakCache
        {
            EventId = response.EventId,
            StartTime = response.StartTime,
            FinishTime = response.FinishTime,
            BroomStreakConfigModel = new() { Steps = [.. config.Steps.OrderBy(step => step.Step).Select((step, i) => new BroomStreakStepConfigModelCache { Step = step.Step, ChestViewType = i })] },
        };
        (Model.MaxWinCount, Model.WinCount, Model.LastSeenWinCount) = (0, 0, 0);
        Mark();
    }

    public void MarkEventIntroduced()
    {
        Model.IsEventIntroducedEverInLifeTime = Model.TowerWinStreakCache!.IsEventIntroduced = true;
        Mark();
    }

    public void TryIncreaseWinStreak()
    {
        if (GetEventState() != BroomStreakStateType.InProgress || IsReachedMaxWinCount())
            return;
        Model.CircleProgressBarFillRatio = GetCurrentMainStepFillRatio() % 1; // from a ledge on the ring begins anew
        Model.WinCount++;
        Model.MaxWinCount = Math.Max(Model.MaxWinCount, Model.WinCount);
        Model.MaxWinCountRecord = Math.Max(Model.MaxWinCountRecord, Model.WinCount);
        Mark();
    }

    public bool TryResetWinStreak()
    {
        if (GetEventState() != BroomStreakStateType.InProgress)
            return false;
        Model.LastSeenWinCountBeforeReset = Model.WinCount;
        (Model.WinCount, Model.LastSeenWinCount, Model.CircleProgressBarFillRatio) = (0, 0, 0);
        Mark();
        return true;
    }

    /// <summary>The player has seen the cat where she is. Nothing is paid.</summary>
    public void GiveRewardsAndCacheLastSeenWinCount()
    {
        Model.LastSeenWinCount = Model.WinCount;
        Mark();
    }

    /// <summary>The ring at home was seen to fill. Returns from where.</summary>
    public float MarkShowedCurrentCircleProgressBarFillRatio()
    {
        float seen = Model.CircleProgressBarFillRatio;
        Model.CircleProgressBarFillRatio = GetCurrentMainStepFillRatio();
        Mark();
        return seen;
    }

    public void ClaimEvent()
    {
        Model.TowerWinStreakCache!.IsClaimed = true;
        Mark();
    }

    public int GetWinCount() => Model.WinCount;

    public int GetLastSeenWinCount() => Model.LastSeenWinCount;

    public int GetLastSeenWinCountBeforeReset() => Model.LastSeenWinCountBeforeReset;

    public float GetCachedLastSeenCircleProgressBarFillRatio() => Model.CircleProgressBarFillRatio;

    public float GetCurrentMainStepFillRatio() => BroomStreakLadder.FillRatio(Ladder, Model.WinCount);

    public int GetNextMainStepButReturnMaxIfPlayerReached() =>
        Ladder.FirstOrDefault(step => step.Step > Model.WinCount)?.Step ?? (Ladder is [.., var top] ? top.Step : 0);

    public bool IsReachedMaxWinCount() => Ladder.Count == 0 || Model.WinCount >= Ladder[^1].Step;

    public BroomStreakPopUpState GetPopUpState() =>
        BroomStreakStateService.PopUpStateOf(GetEventState(), Model.IsEventIntroducedEverInLifeTime, IsReachedMaxWinCount());

    public bool IsLobbyIconVisible() =>
        GetEventState() is BroomStreakStateType.NotIntroduced or BroomStreakStateType.InProgress or BroomStreakStateType.TimeIsUp;

    /// <summary>There is news: it begins, it is over, or a ledge was reached.</summary>
    public bool ShouldOpenAutomaticallyOnSessionStart(out BroomStreakSource source)
    {
        source = GetEventState() switch
        {
            BroomStreakStateType.NotIntroduced => BroomStreakSource.EventStart,
            BroomStreakStateType.TimeIsUp => BroomStreakSource.EventFinish,
            BroomStreakStateType.InProgress when Ladder.Any(step => step.Step > Model.LastSeenWinCount && step.Step <= Model.WinCount) =>
                BroomStreakSource.EventClaimRewards,
            _ => BroomStreakSource.None,
        };
        return source != BroomStreakSource.None;
    }

    public bool ShouldShowTowerWinStreakBanner() => GetEventState() == BroomStreakStateType.InProgress;

    public bool ShouldShowInLevelStreakView() =>
        config.ShouldShowInLevelIcon && GetEventState() is (BroomStreakStateType.InProgress or BroomStreakStateType.TimeIsUp);

    public bool ShouldShowOnAreYouSure() => Model.WinCount > 0 && GetEventState() == BroomStreakStateType.InProgress;

    public DateTime GetEndDate() => DateTimeOffset.FromUnixTimeSeconds(Model.TowerWinStreakCache?.FinishTime ?? 0).UtcDateTime;

    public List<BroomStreakStepViewModel> GetLastSeenViewModels() => BroomStreakLadder.Describe(
        Ladder, [.. config.Steps.OrderBy(step => step.Step).Select(step => step.RewardModel)], Model.LastSeenWinCount, isOpen: step => step <= Model.LastSeenWinCount);
}
