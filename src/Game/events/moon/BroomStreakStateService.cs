using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Home.Events;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.BroomStreak;

public enum BroomStreakStateType
{
    NoCachedEvent = 0,
    NotIntroduced = 1,
    InProgress = 2,

    /// <summary>Its result wasn't closed yet.</summary>
    TimeIsUp = 3,

    /// <summary>The result was closed before the time was over: the cat is on the moon.</summary>
    Claimed = 4,

    /// <summary>Nothing of it is left to be seen.</summary>
    ClaimedAndTimeIsUp = 5,
    InsufficientLevel = 6,
    Disable = 7,
}

/// <summary>What the pop-up shows.</summary>
public enum BroomStreakPopUpState
{
    FirstShowEver = 0,
    FirstShow = 1,
    InProgress = 2,
    Result = 3,
}

/// <summary>Why the pop-up opens; reported.</summary>
public enum BroomStreakSource
{
    None = 0,
    LobbyIcon = 1,
    EventStart = 2,
    EventFinish = 3,
    EventClaimRewards = 4,
    TryAgain = 5,
}

public sealed class BroomStreakStateService(
    BroomStreakService streak, BroomStreakDataService data, IPlayerService playerService, RemoteConfigs remoteConfigs)
    : RunStateService<BroomStreakStateType, BroomStreakEventStateChangedSignal>
{
    /// <summary>A shorter fall isn't worth a pop-up.</summary>
    private const int LeastFall = 3;

    public override BroomStreakStateType GetState()
    {
        var config = remoteConfigs.FirebaseRemoteConfigs.BroomStreakConfigModel;
        return StateOf(config.IsEnabled && config.Steps.Count > 0, playerService.GetLevel() >= config.FirstLevelToShow, data.GetCachedEventInfo());
    }

    /// <summary>How things stand with any climb.</summary>
    public static BroomStreakStateType StateOf(bool isEnabled, bool isLevelReached, BroomStreakCache? run)
    {
        if (!isEnabled)
            return BroomStreakStateType.Disable;
        if (!isLevelReached)
            return BroomStreakStateType.InsufficientLevel;
        if (run is null)
            return BroomStreakStateType.NoCachedEvent;
        bool isOver = DateTimeOffset.FromUnixTimeSeconds(run.FinishTime) <= TimeProvider.UtcNow;
        if (isOver) // who never saw it has no result to close
            return run.IsClaimed || !run.IsEventIntroduced ? BroomStreakStateType.ClaimedAndTimeIsUp : BroomStreakStateType.TimeIsUp;
        if (run.IsClaimed)
            return BroomStreakStateType.Claimed;
        return run.IsEventIntroduced ? BroomStreakStateType.InProgress : BroomStreakStateType.NotIntroduced;
    }

    public bool ShouldFetchCurrentEvent() => GetState() is BroomStreakStateType.NoCachedEvent or BroomStreakStateType.ClaimedAndTimeIsUp;

    public bool IsLobbyIconVisible() =>
        GetState() is BroomStreakStateType.NotIntroduced or BroomStreakStateType.InProgress or BroomStreakStateType.TimeIsUp;

    public bool IsInProgress() => GetState() == BroomStreakStateType.InProgress;

    public bool CanIncreaseScore() => IsInProgress() && !streak.IsReachedMaxWinCount();

    public bool ShouldShowBroomAnimationOnLobbyReturn() => IsInProgress() && data.GetLastSeenWinCount() < data.GetWinCount();

    /// <summary>There is news: it begins, it is over, or a stop was reached. The moon is news until its result is closed.</summary>
    public bool ShouldOpenAutomaticallyOnLobbyReturn(out BroomStreakSource source)
    {
        source = SourceOf(GetState(), isStopReached: streak.IsMainStepIncreasedSinceLastSeen() || streak.IsReachedMaxWinCount());
        return source != BroomStreakSource.None;
    }

    /// <summary>Why any climb opens by itself.</summary>
    public static BroomStreakSource SourceOf(BroomStreakStateType state, bool isStopReached) => state switch
    {
        BroomStreakStateType.NotIntroduced => BroomStreakSource.EventStart,
        BroomStreakStateType.TimeIsUp => BroomStreakSource.EventFinish,
        BroomStreakStateType.InProgress when isStopReached => BroomStreakSource.EventClaimRewards,
        _ => BroomStreakSource.None,
    };

    /// <summary>At the start of a session only a reached stop shows itself; other news wait for the way home after a win.</summary>
    public bool ShouldShowForceHomeWelcoming() => IsInProgress() && streak.IsMainStepIncreasedSinceLastSeen();

    public BroomStreakPopUpState GetPopUpState() =>
        PopUpStateOf(GetState(), data.IsEventIntroducedEverInLifeTime(), streak.IsReachedMaxWinCount());

    /// <summary>What the pop-up of any climb shows.</summary>
    public static BroomStreakPopUpState PopUpStateOf(BroomStreakStateType state, bool wasEverIntroduced, bool isAtTop) => state switch
    {
        BroomStreakStateType.NotIntroduced => wasEverIntroduced ? BroomStreakPopUpState.FirstShow : BroomStreakPopUpState.FirstShowEver,
        BroomStreakStateType.InProgress when isAtTop => BroomStreakPopUpState.Result,
        BroomStreakStateType.TimeIsUp => BroomStreakPopUpState.Result,
        _ => BroomStreakPopUpState.InProgress,
    };

    /// <summary>For a counter in play, if the configuration wants one.</summary>
    public bool ShouldShowInLevelStreakView() => remoteConfigs.FirebaseRemoteConfigs.BroomStreakConfigModel.ShouldShowInLevelIcon
        && GetState() is (BroomStreakStateType.InProgress or BroomStreakStateType.TimeIsUp);

    /// <summary>For reports of levels: 1 while it runs, 2 afterwards.</summary>
    public int GetLiveOpsStateForLevelEvent() => GetState() switch
    {
        BroomStreakStateType.InProgress => 1,
        BroomStreakStateType.TimeIsUp or BroomStreakStateType.Claimed or BroomStreakStateType.ClaimedAndTimeIsUp => 2,
        _ => 0,
    };

    /// <summary>A loss would cost steps.</summary>
    public bool ShouldShowOnAreYouSure() => IsInProgress() && data.GetWinCount() > streak.GetCheckPointWinCount();

    /// <summary>The fall from there was deep enough to be seen.</summary>
    public bool ShouldShowFailAnimationOnTryAgain(int lastScoreBeforeFail) =>
        GetPopUpState() == BroomStreakPopUpState.InProgress && IsInProgress() && lastScoreBeforeFail >= streak.GetCheckPointWinCount() + LeastFall;
}
