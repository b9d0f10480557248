using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Home.Events;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.CanyonRoad;

public enum CanyonRoadStateType
{
    Disable = 0,
    ProgressNotEnough = 1,

    /// <summary>The player is in no race, and none is offered.</summary>
    NoCache = 2,

    /// <summary>A race can be joined, now or soon.</summary>
    Join = 3,
    InProgress = 4,

    /// <summary>The player has reached the gate or fallen, or the time is up.</summary>
    FinishedByLocal = 5,
    FinishedByRemote = 6,

    /// <summary>The player has seen the result; the backend doesn't know it yet.</summary>
    ClaimedLocally = 8,
}

/// <summary>What the race has to show.</summary>
public enum CanyonRoadPopUpState
{
    Disabled = 0,
    Join = 1,
    FirstShowEver = 2,
    FirstShow = 3,
    InProgress = 4,
    Result = 5,

    /// <summary>The offer was seen, and declined.</summary>
    JoinIntroduced = 6,
}

public enum CanyonRoadImpressionSource
{
    None = 0,
    LobbyIcon = 1,
    EventJoin = 2,
    EventEnd = 3,
    ScoreIncreased = 4,
}

public sealed class CanyonRoadStateService(
    IPlayerService playerService, RemoteConfigs remoteConfigs, CanyonRoadDataService data, CanyonRoadService race)
    : RunStateService<CanyonRoadStateType, CanyonRoadEventStateChangedSignal>
{
    public CanyonRoadConfigModel GetConfig() => remoteConfigs.FirebaseRemoteConfigs.CanyonRoadConfigModel;

    public override CanyonRoadStateType GetState()
    {
        if (!GetConfig().IsEnabled)
            return CanyonRoadStateType.Disable;
        if (playerService.GetLevel() < GetConfig().FirstLevelToShow)
            return CanyonRoadStateType.ProgressNotEnough;
        if (data.GetCachedRace() is not { } cache)
            return race.IsNextRaceIsAvailable ? CanyonRoadStateType.Join : CanyonRoadStateType.NoCache;
        if (cache.IsClaimedLocally)
            return CanyonRoadStateType.ClaimedLocally;
        if (cache.IsFinished)
            return CanyonRoadStateType.FinishedByRemote;
        return race.IsPlayerReachedMaxScore() || race.DidPlayerFallDown() || race.GetRemainingSeconds() <= 0
            ? CanyonRoadStateType.FinishedByLocal
            : CanyonRoadStateType.InProgress;
    }

    public bool CanJoinTournament() => GetState() == CanyonRoadStateType.Join && race.GetNextTournamentStartTime() <= TimeProvider.UtcNow;

    public bool IsLobbyIconVisible() => GetState() is CanyonRoadStateType.Join or CanyonRoadStateType.InProgress || IsEventFinished();

    /// <summary>A share that was paid is not counted anew.</summary>
    public bool ShouldSendGetRequest() => GetState() is CanyonRoadStateType.NoCache or CanyonRoadStateType.InProgress
        || IsEventFinished() && data.GetCachedRace() is { IsRewardGiven: false };

    public bool ShouldSendClaimRequest() => GetState() == CanyonRoadStateType.ClaimedLocally;

    public bool CanIncreaseScore() => GetState() == CanyonRoadStateType.InProgress;

    public bool CanFall() => GetState() == CanyonRoadStateType.InProgress;

    public bool IsEventFinished() => GetState() is CanyonRoadStateType.FinishedByLocal or CanyonRoadStateType.FinishedByRemote;

    public bool ShouldShowAreYouSure() => GetState() == CanyonRoadStateType.InProgress;

    public CanyonRoadPopUpState GetPopUpState() => GetState() switch
    {
        CanyonRoadStateType.Disable or CanyonRoadStateType.NoCache or CanyonRoadStateType.ClaimedLocally => CanyonRoadPopUpState.Disabled,
        CanyonRoadStateType.Join => data.IsJoinPopupIntroduced() ? CanyonRoadPopUpState.JoinIntroduced : CanyonRoadPopUpState.Join,
        CanyonRoadStateType.InProgress when !data.IsEventIntroducedEverInLifeTime() => CanyonRoadPopUpState.FirstShowEver,
        CanyonRoadStateType.InProgress when data.GetCachedRace() is { IsIntroduced: false } => CanyonRoadPopUpState.FirstShow,
        CanyonRoadStateType.FinishedByLocal or CanyonRoadStateType.FinishedByRemote when race.IsResultKnown() => CanyonRoadPopUpState.Result,
        _ => CanyonRoadPopUpState.InProgress,
    };

    public bool ShouldShowJoinPopup() => GetPopUpState() is CanyonRoadPopUpState.Join or CanyonRoadPopUpState.JoinIntroduced;

    public bool CanShowJoinPopupForce() => GetPopUpState() == CanyonRoadPopUpState.Join;

    /// <summary>For reports of levels: 1 while it runs, 2 when it is over.</summary>
    public int GetLiveOpsStateForLevelEvent() => GetState() switch
    {
        CanyonRoadStateType.InProgress => 1,
        CanyonRoadStateType.FinishedByLocal or CanyonRoadStateType.FinishedByRemote or CanyonRoadStateType.ClaimedLocally => 2,
        _ => 0,
    };

    public bool ShouldOpenAutomaticallyOnSessionStart(out CanyonRoadImpressionSource source)
    {
        if (ShouldOpenResultOnLobbyReturn(out source))
            return true;
        source = GetState() == CanyonRoadStateType.Join && !race.ForceShowedJoinPopUpForThisSession ? CanyonRoadImpressionSource.EventJoin
            : race.IsScoreIncreasedSinceLastSeen() ? CanyonRoadImpressionSource.ScoreIncreased
            : CanyonRoadImpressionSource.None;
        return source != CanyonRoadImpressionSource.None;
    }

    public bool ShouldOpenJoinPopUpAutomaticallyOnLobbyReturn(out CanyonRoadImpressionSource source) => Is(
        CanJoinTournament() && !race.ForceShowedJoinPopUpForThisSession, CanyonRoadImpressionSource.EventJoin, out source);

    public bool ShouldOpenResultOnLobbyReturn(out CanyonRoadImpressionSource source) => Is(
        GetPopUpState() == CanyonRoadPopUpState.Result, CanyonRoadImpressionSource.EventEnd, out source);

    /// <summary>Also a hop to the gate while nobody knows yet who else is there.</summary>
    public bool ShouldOpenStepIncreasedOnLobbyReturn(out CanyonRoadImpressionSource source) => Is(
        race.IsScoreIncreasedSinceLastSeen() && GetPopUpState() is not (CanyonRoadPopUpState.Result or CanyonRoadPopUpState.Disabled),
        CanyonRoadImpressionSource.ScoreIncreased, out source);

    private static bool Is(bool isDue, CanyonRoadImpressionSource cause, out CanyonRoadImpressionSource source)
    {
        source = isDue ? cause : CanyonRoadImpressionSource.None;
        return isDue;
    }
}
