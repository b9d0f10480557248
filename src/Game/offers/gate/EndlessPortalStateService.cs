/*
 * Judges how the offer stands from configuration, level, cached run and clock, and draws from it
 * the answers for lobby, popup and requests. Steps and end date come from EndlessPortalService,
 * which in turn asks here whether and what to request.
 */
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Home.Events;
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

public sealed class EndlessPortalStateService(
    EndlessPortalService portal, EndlessPortalDataService data, IPlayerService playerService, RemoteConfigs remoteConfigs, IPopUpService popUpService)
    : RunStateService<EndlessPortalStateType, EndlessPortalStateChangedSignal>
{
    /// <summary>
    /// Each check relies on those before it, and only a run that passes them all is split by the
    /// shown flag. A player exactly on FirstLevelToShow passes.
    /// </summary>
    public override EndlessPortalStateType GetState()
    {
        var config = remoteConfigs.FirebaseRemoteConfigs.EndlessOfferConfigModel;
        if (!config.IsEnable || portal.GetSteps().Count == 0)
            return EndlessPortalStateType.Disable;
        if (playerService.GetLevel() < config.FirstLevelToShow)
            return EndlessPortalStateType.ProgressNotEnough;
        if (data.GetCachedBackendResponse() is not { } run)
            return EndlessPortalStateType.NoCache;
        // The end itself counts as over, and a finished mark ends the run before its date.
        if (run.IsFinished || portal.GetEndDate() <= TimeProvider.UtcNow)
            return EndlessPortalStateType.TimeIsUp;
        return data.GetForceShownAtEventStart() ? EndlessPortalStateType.InProgress : EndlessPortalStateType.WaitingIntroduce;
    }

    public bool ShouldShowLobbyIcon() => GetState() is EndlessPortalStateType.InProgress or EndlessPortalStateType.WaitingIntroduce;

    public bool ShouldForceOpenPopup() => GetState() == EndlessPortalStateType.WaitingIntroduce;

    /// <summary>Never while the player looks at it: the road doesn't change under him.</summary>
    public bool ShouldSendGetRequest() => !IsPopupOpen() && GetState() is (EndlessPortalStateType.NoCache or EndlessPortalStateType.InProgress);

    /// <summary>
    /// A run that ends while the popup is open is claimed only after it has closed.
    /// </summary>
    public bool ShouldSendClaimRequest() => !IsPopupOpen() && GetState() == EndlessPortalStateType.TimeIsUp;

    /// <summary>
    /// Must match the Name that EndlessPortalPopupArguments sets.
    /// </summary>
    private bool IsPopupOpen() => popUpService.IsPopUpOpen(nameof(EndlessPortalPopup));
}
