using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Home.Events;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.MagicLab;

public enum MagicLabStateType
{
    NoCachedEvent = 0,

    /// <summary>The player has never seen the lab.</summary>
    NotIntroduced = 1,

    InProgress = 2,

    /// <summary>Chests may be left, and the player hasn't looked yet.</summary>
    TimeIsUp = 3,

    /// <summary>All chests were paid before its end.</summary>
    Claimed = 4,

    ClaimedAndTimeIsUp = 5,
    InsufficientLevel = 6,
    Disable = 7,
}

/// <summary>What the pop-up shows.</summary>
public enum MagicLabPopUpState
{
    FirstShowEver = 0,
    FirstShow = 1,
    InProgress = 2,

    /// <summary>Once it is closed, the chests that are left are paid.</summary>
    Result = 3,
}

public sealed class MagicLabStateService(MagicLabService lab, MagicLabDataService data, IPlayerService playerService, RemoteConfigs remoteConfigs)
    : RunStateService<MagicLabStateType, MagicLabEventStateChangedSignal>
{
    public override MagicLabStateType GetState()
    {
        var config = remoteConfigs.FirebaseRemoteConfigs.MagicLabConfigModel;
        if (!config.IsEnabled)
            return MagicLabStateType.Disable;
        if (playerService.GetLevel() < config.FirstLevelToShow)
            return MagicLabStateType.InsufficientLevel;
        if (data.GetCachedEventInfo() is not { } run)
            return MagicLabStateType.NoCachedEvent;
        bool isKnown = data.IsEventIntroducedEverInLifeTime();
        if (lab.GetRemainingSeconds() <= 0)
            return run.IsClaimed || !isKnown && !data.HasAnyEligibleRewardInStages() ? MagicLabStateType.ClaimedAndTimeIsUp : MagicLabStateType.TimeIsUp;
        if (run.IsClaimed)
            return MagicLabStateType.Claimed;
        return isKnown ? MagicLabStateType.InProgress : MagicLabStateType.NotIntroduced;
    }

    public MagicLabPopUpState GetPopUpState() => GetState() switch
    {
        MagicLabStateType.NotIntroduced => MagicLabPopUpState.FirstShowEver,
        MagicLabStateType.InProgress when data.IsAllTasksCompletedInAllStages() => MagicLabPopUpState.Result,
        MagicLabStateType.TimeIsUp => MagicLabPopUpState.Result,
        _ => MagicLabPopUpState.InProgress,
    };

    public bool ShouldFetchCurrentEvent() => GetState() is MagicLabStateType.NoCachedEvent or MagicLabStateType.ClaimedAndTimeIsUp;

    public bool CanIncreaseTaskProgress() => GetState() is MagicLabStateType.NotIntroduced or MagicLabStateType.InProgress;

    /// <summary>The first event of all introduces itself; only then there is a button.</summary>
    public bool IsLobbyIconVisible() => GetState() is MagicLabStateType.InProgress or MagicLabStateType.TimeIsUp;

    public bool IsNotIntroduced() => GetState() == MagicLabStateType.NotIntroduced;

    /// <summary>It begins, or there is something to see in the stage that the player knows.</summary>
    public bool ShouldOpenAutomaticallyOnLobbyReturn() => IsNotIntroduced()
        || IsLobbyIconVisible() && (data.IsStageRewardsEligible(data.GetLastSeenStage()) || data.ShouldShowTwoTasksCompletedForcePopUp());

    public bool ShouldShowAlertView() => IsLobbyIconVisible()
        && (GetState() == MagicLabStateType.TimeIsUp || data.HasAnyEligibleRewardInStages() || data.HasAnyTaskCompletedInLastSeenStage());
}
