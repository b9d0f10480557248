using Modules.Contexts.Application.Backend;
using Modules.Contexts.Home.BroomStreak;
using Modules.Contexts.Home.Events;

namespace Modules.Contexts.Home.TowerWinStreak;

/// <summary>"Bell Tower": Moon Ride without flags. A loss drops the cat to the ground, and the chests are only looked at.</summary>
public sealed class TowerWinStreakService(TowerWinStreakDataService data, TowerWinStreakRemoteService remote, TowerWinStreakStateService state)
    : RunService<BroomStreakEventInfoResponse>
{
    private const int EventType = 1;

    public override BroomStreakCache? Run => data.GetCachedEventInfo();

    public TowerWinStreakStateService StateService => state;

    protected override float AskingInterval => 120;

    public void TryStartNewEvent(BroomStreakEventInfoResponse response)
    {
        if (state.ShouldFetchCurrentEvent())
            data.StartNewEvent(response, state.GetConfig());
    }

    public void MarkEventIntroduced() => data.MarkEventIntroduced();

    public void TryIncreaseWinStreak()
    {
        if (!state.CanIncreaseScore())
            return;
        data.IncreaseWinCount();
        CacheFillRatio(GetWinCount() - 1);
    }

    public bool TryResetWinStreak()
    {
        if (!state.CanResetScore())
            return false;
        data.ResetWinStreak();
        return true;
    }

    /// <summary>The player has seen the cat where she is. Nothing is paid.</summary>
    public void GiveRewardsAndCacheLastSeenWinCount() => data.SetLastSeenWinCount(GetWinCount());

    /// <summary>The ring at home was seen to fill.</summary>
    public void MarkShowedCurrentCircleProgressBarFillRatio() => data.SetCircleProgressBarFillRatio(GetCurrentMainStepFillRatio());

    /// <summary>The same where the player sees the cat stand on her ledge: from there on the ring begins anew.</summary>
    public void MarkShowedCurrentCircleProgressBarFillRatioAndOpenedPopUp() => CacheFillRatio(GetWinCount());

    public void ClaimEvent() => data.ClaimEvent();

    public int GetWinCount() => data.GetWinCount();

    public int GetLastSeenWinCount() => data.GetLastSeenWinCount();

    public int GetLastSeenWinCountBeforeReset() => data.GetLastSeenWinCountBeforeReset();

    public float GetCachedLastSeenCircleProgressBarFillRatio() => data.GetCachedCircleProgressBarFillRatio();

    public float GetCurrentMainStepFillRatio() => BroomStreakLadder.FillRatio(data.Ladder, GetWinCount());

    public bool IsWinStreakIncreasedSinceLastSeen() => GetWinCount() > GetLastSeenWinCount();

    public bool IsReachedMaxWinCount() => GetWinCount() >= data.MaxStep;

    /// <summary>She stands on the ground, fallen or not.</summary>
    public bool IsPlayerFallDown() => Run is not null && GetWinCount() == 0;

    public bool IsCurrentWinCountHasChest() => data.Ladder.Skip(1).Any(step => step.Step == GetWinCount());

    public int GetNextMainStepButReturnMaxIfPlayerReached() => data.Ladder.FirstOrDefault(step => step.Step > GetWinCount())?.Step ?? data.MaxStep;

    public List<BroomStreakStepViewModel> GetLastSeenViewModels() => BroomStreakLadder.Describe(
        data.Ladder, [.. state.GetConfig().Steps.OrderBy(step => step.Step).Select(step => step.RewardModel)],
        GetLastSeenWinCount(), isOpen: step => step <= GetLastSeenWinCount());

    protected override bool ShouldAsk() => state.ShouldFetchCurrentEvent();

    protected override Task<ApiResponse<BroomStreakEventInfoResponse>> Ask() => remote.GetEventInfo(EventType);

    protected override void Keep(BroomStreakEventInfoResponse? answer, bool isNew)
    {
        if (answer is not null && isNew)
            TryStartNewEvent(answer);
    }

    protected override void UpdateState()
    {
    }

    private void CacheFillRatio(int winCount) => data.SetCircleProgressBarFillRatio(BroomStreakLadder.FillRatio(data.Ladder, winCount) % 1);
}
