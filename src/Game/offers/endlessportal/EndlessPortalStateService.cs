/*
 * Works out afresh, on each call, how the offer stands, from the remote configuration, the
 * player's level, the cached run and the clock. The Should methods put their questions to that one
 * answer, so lobby icon, popup and requests follow the same rules. UpdateState compares it with
 * the state last announced.
 */
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.EndlessPortal;

public enum EndlessPortalStateType
{
    Disable = 0,
    ProgressNotEnough = 1,
    NoCache = 2,
    InProgress = 3,
    TimeIsUp = 4,

    /// <summary>It runs and hasn't shown itself yet.</summary>
    WaitingIntroduce = 5,
}

/// <summary>Says how things stand at this moment. Only <see cref="UpdateState"/> tells others, and only of a change.</summary>
public sealed class EndlessPortalStateService(EndlessPortalService portal, EndlessPortalDataService data, IPlayerService playerService, RemoteConfigs remoteConfigs)
{
    /// <summary>
    /// Starts as Disable, the zero value, so a first look that finds Disable announces nothing.
    /// </summary>
    private EndlessPortalStateType _lastState;

    /// <summary>
    /// The first case that holds wins: on level 9, with FirstLevelToShow at 10, the answer is
    /// ProgressNotEnough even if a finished run is cached.
    /// </summary>
    public EndlessPortalStateType GetState()
    {
        var config = remoteConfigs.FirebaseRemoteConfigs.EndlessOfferConfigModel;
        if (!config.IsEnable || portal.GetSteps().Count == 0)
            return EndlessPortalStateType.Disable;
        if (playerService.GetLevel() < config.FirstLevelToShow)
            return EndlessPortalStateType.ProgressNotEnough;
        if (data.GetCachedBackendResponse() is not { } run)
            return EndlessPortalStateType.NoCache;
        if (run.IsFinished || portal.GetEndDate() <= TimeProvider.UtcNow)
            return EndlessPortalStateType.TimeIsUp;
        return data.GetForceShownAtEventStart() ? EndlessPortalStateType.InProgress : EndlessPortalStateType.WaitingIntroduce;
    }

    public void UpdateState()
    {
        var state = GetState();
        if (state == _lastState)
            return;
        // Kept before the signal goes out, so a listener that calls UpdateState during it finds no
        // change.
        _lastState = state;
        SignalBus.Get<EndlessPortalStateChangedSignal>().Invoke();
    }

    public bool ShouldShowLobbyIcon() => GetState() is EndlessPortalStateType.InProgress or EndlessPortalStateType.WaitingIntroduce;

    public bool ShouldForceOpenPopup() => GetState() == EndlessPortalStateType.WaitingIntroduce;

    public bool ShouldSendGetRequest() => GetState() is EndlessPortalStateType.NoCache or EndlessPortalStateType.InProgress;

    public bool ShouldSendClaimRequest() => GetState() == EndlessPortalStateType.TimeIsUp;
}
