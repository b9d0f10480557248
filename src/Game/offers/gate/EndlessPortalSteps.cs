/*
 * Opens the endless-portal pop-up as a step at home when the state service says that it must be
 * forced open. That is asked in IsSkippable and again in ExecuteAsync, since the answer may change
 * between the two calls.
 */
using Modules.Contexts.Home.BetweenLevels;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.EndlessPortal;

/// <summary>The gate shows itself, once in each run.</summary>
public abstract class ShowEndlessPortalOnce : HomeStep
{
    private readonly EndlessPortalStateService _state = ContextsContainer.Get<EndlessPortalStateService>();

    public override bool IsSkippable() => !_state.ShouldForceOpenPopup();

    public override Task ExecuteAsync(bool areRemainingCommandsSkippable)
    {
        if (!_state.ShouldForceOpenPopup())
            return Task.CompletedTask;
        // The service is told before the pop-up's arguments are handed to Show.
        ContextsContainer.Get<EndlessPortalService>().OnForceShownAtEventStart();
        return Show(new EndlessPortalPopupArguments(EndlessPortalPopupImpressionSource.EventStart));
    }
}

/// <summary>After a won level.</summary>
public sealed class TryToShowEndlessPortalLobbyReturnCommand : ShowEndlessPortalOnce;
