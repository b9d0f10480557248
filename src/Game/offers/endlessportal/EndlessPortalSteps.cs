/*
 * Opens the popup on the way back to the lobby while the run still waits to be introduced.
 */
using Modules.Contexts.Home.Steps;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.EndlessPortal;

/// <summary>After a won level the gate shows itself, once in each run.</summary>
public sealed class TryToShowEndlessPortalLobbyReturnCommand : HomeStep
{
    private readonly EndlessPortalStateService _state = ContextsContainer.Get<EndlessPortalStateService>();

    public override bool IsSkippable() => !_state.ShouldForceOpenPopup();

    public override Task ExecuteAsync(bool areRemainingCommandsSkippable)
    {
        // Asked again, since the run can end between IsSkippable and this call.
        if (!_state.ShouldForceOpenPopup())
            return Task.CompletedTask;
        // Moves the state on from WaitingIntroduce, so the next return finds nothing to open.
        ContextsContainer.Get<EndlessPortalService>().OnForceShownAtEventStart();
        return Show(new EndlessPortalPopupArguments(EndlessPortalPopupImpressionSource.EventStart));
    }
}
