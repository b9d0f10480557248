using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.Events;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.BroomStreak;

/// <summary>
/// The rules of the ride: each win lifts the cat a step, a loss drops her to the last flag that she has reached, and the chests on the way
/// are paid once.
/// </summary>
public sealed class BroomStreakService(
    BroomStreakDataService data, BroomStreakRemoteService remote, BroomStreakStateService state, RemoteConfigs remoteConfigs, RewardService rewards)
    : RunService<BroomStreakEventInfoResponse>
{
    public override BroomStreakCache? Run => data.GetCachedEventInfo();

    public BroomStreakStateService BroomStreakStateService => state;

    protected override float AskingInterval => 120;

    private BroomStreakConfigModel Config => remoteConfigs.FirebaseRemoteConfigs.BroomStreakConfigModel;

    /// <summary>A won level.</summary>
    public void TryIncreaseWinStreak()
    {
        if (!state.CanIncreaseScore())
            return;
        data.IncreaseWinCount();
        CacheFillRatio(GetWinCount() - 1);
        SignalBus.Get<LabNewsSignal>().Invoke(MagicLabTaskType.BroomStreakStepReach, GetMaxWinCount());
    }

    /// <summary>A lost level. What was reached before is paid, also if the player never looks at the ladder.</summary>
    public bool TryResetWinStreak()
    {
        if (!state.IsInProgress())
            return false;
        GiveRewards();
        data.FallDownTo(GetCheckPointWinCount());
        return true;
    }

    /// <summary>Pays the chests that were reached and not paid yet. From now on the player has seen them all.</summary>
    public void GiveRewardsAndCacheLastSeenWinCount()
    {
        GiveRewards();
        data.SetAllSeen();
    }

    /// <summary>The player sees how far she is between two stops. From a stop on it begins anew.</summary>
    public void MarkShowedCurrentCircleProgressBarFillRatioAndOpenedPopUp() => CacheFillRatio(GetWinCount());

    public void MarkEventIntroduced()
    {
        data.MarkEventIntroduced();
        state.UpdateState();
    }

    /// <summary>The player closes the result. The same event can't begin again.</summary>
    public void ClaimEvent()
    {
        if (Run is not { IsClaimed: false })
            return;
        if (IsReachedMaxWinCount())
            EventSender.Instance.SendBroomStreakWon();
        EventSender.Instance.SendBroomStreakFinished();
        data.ClaimEvent();
        Settle();
        state.UpdateState();
    }

    public int GetWinCount() => data.GetWinCount();

    public int GetLastSeenWinCount() => data.GetLastSeenWinCount();

    public int GetMaxWinCount() => data.GetMaxWinCount();

    public int GetLastSeenWinCountBeforeFallDown() => data.GetLastSeenWinCountBeforeFallDown();

    public string GetTournamentId() => Run?.EventId ?? "";

    /// <summary>A stop was reached that the player hasn't seen yet.</summary>
    public bool IsMainStepIncreasedSinceLastSeen() => data.Ladder.Any(step => step.Step > GetLastSeenWinCount() && step.Step <= GetWinCount());

    public bool IsCurrentWinCountHasChest() => data.Ladder.Skip(1).Any(step => step.Step == GetWinCount());

    /// <summary>0 when there is none above the cat.</summary>
    public int GetNextMainStep() => GetStopAbove(GetWinCount());

    /// <summary>Where the next chest is that wasn't paid yet; after a fall open ones lie on the way. 0: there is none.</summary>
    public int GetNextChest() => GetStopAbove(Math.Max(GetWinCount(), data.GetMaxClaimedStepWinCount()));

    public int GetNextMainStepButReturnMaxIfPlayerReached() => GetNextMainStep() is > 0 and var next ? next : GetMaxStepStreak();

    /// <summary>The moon.</summary>
    public int GetMaxStepStreak() => data.Ladder is [.., var top] ? top.Step : 0;

    public bool IsReachedMaxWinCount() => GetWinCount() >= GetMaxStepStreak();

    /// <summary>Where a loss would drop the cat.</summary>
    public int GetCheckPointWinCount() => data.Ladder.LastOrDefault(step => step.IsCheckpoint && step.Step <= GetWinCount())?.Step ?? 0;

    public List<BroomStreakStepViewModel> GetLastSeenViewModels() => DescribeFor(GetWinCount());

    /// <summary>The same while she still hangs where the loss met her.</summary>
    public List<BroomStreakStepViewModel> GetViewModelsBeforeFallDown() => DescribeFor(GetLastSeenWinCountBeforeFallDown());

    protected override bool ShouldAsk() => state.ShouldFetchCurrentEvent();

    protected override Task<ApiResponse<BroomStreakEventInfoResponse>> Ask() => remote.GetEventInfo(Config.EventType);

    protected override void Keep(BroomStreakEventInfoResponse? answer, bool isNew)
    {
        if (answer is null || !isNew)
            return; // what the player has reached stays until another event begins
        GiveRewards(); // of one that was cut short
        data.StartNewEvent(answer, Config);
        EventSender.Instance.SendBroomStreakStarted();
    }

    protected override void UpdateState() => state.UpdateState();

    private void CacheFillRatio(int winCount) => data.SetCircleProgressBarFillRatio(BroomStreakLadder.FillRatio(data.Ladder, winCount) % 1);

    private int GetStopAbove(int height) => data.Ladder.FirstOrDefault(step => step.Step > height)?.Step ?? 0;

    private void GiveRewards()
    {
        var chests = Chests();
        for (int i = data.GetMaxClaimedStepIndex() + 1; i < data.Ladder.Count && data.Ladder[i].Step <= GetWinCount(); i++)
            if (chests.ElementAtOrDefault(i)?.Rewards is { } chest)
            {
                rewards.GiveDirectlyRewards(CurrencyEarnReason.BroomStreak, chest);
                data.SetMaxClaimedStepIndex(i);
                EventSender.Instance.SendBroomStreakClaimReward(Json.Write(chest));
            }
    }

    /// <summary>A chest that was paid and lies above her opened while nobody looked.</summary>
    private List<BroomStreakStepViewModel> DescribeFor(int height)
    {
        int seen = data.GetLastSeenMaxClaimedStepWinCount(), paid = data.GetMaxClaimedStepWinCount();
        return BroomStreakLadder.Describe(data.Ladder, Chests(), GetLastSeenWinCount(), step => step <= seen || (step > height && step <= paid));
    }

    /// <summary>By the places of the ladder. The configuration may have changed since the event began, and end earlier.</summary>
    private List<RewardModel?> Chests() => [.. Config.Steps.OrderBy(step => step.Step).Select(step => step.RewardModel)];
}
