using Modules.Contexts.Application.Features;
using Modules.Contexts.GamePlay.UI;
using Modules.Contexts.Home.BetweenLevels;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.CanyonRoad;

/// <summary>The race shows itself when it has something to show.</summary>
public abstract class CanyonRoadStep : HomeStep
{
    protected CanyonRoadStateService State { get; } = ContextsContainer.Get<CanyonRoadStateService>();

    protected bool IsShowed { get; private set; }

    public sealed override bool IsSkippable() => !IsDue(out _);

    public sealed override async Task ExecuteAsync(bool areRemainingCommandsSkippable)
    {
        if (CancellationToken.IsCancellationRequested || !IsDue(out var source))
            return;
        if (source == CanyonRoadImpressionSource.EventJoin)
            ContextsContainer.Get<CanyonRoadService>().TryMarkForceShowedJoinPopUpForSession();
        var sequence = new ShowCanyonRoadPopupSequenceAutoCommand(source);
        await Show(sequence.ExecuteAsync());
        IsShowed = sequence.IsShowed;
    }

    protected abstract bool IsDue(out CanyonRoadImpressionSource source);
}

/// <summary>After a won level: the player hops on.</summary>
public sealed class TryShowCanyonRoadStepIncreasedOnLobbyReturnCommand : CanyonRoadStep
{
    protected override bool IsDue(out CanyonRoadImpressionSource source) => State.ShouldOpenStepIncreasedOnLobbyReturn(out source);
}

/// <summary>After a won level: the race is over.</summary>
public sealed class TryShowCanyonRoadResultOnLobbyReturn : CanyonRoadStep
{
    protected override bool IsDue(out CanyonRoadImpressionSource source) => State.ShouldOpenResultOnLobbyReturn(out source);
}

/// <summary>After a won level: the next race can be joined. Nothing else follows it.</summary>
public sealed class TryShowCanyonRoadJoinPopUpOnLobbyReturnCommand : CanyonRoadStep
{
    public override bool ShouldTerminateTheFlow() => IsShowed;

    protected override bool IsDue(out CanyonRoadImpressionSource source) => State.ShouldOpenJoinPopUpAutomaticallyOnLobbyReturn(out source);
}

/// <summary>At the start of a session.</summary>
public sealed class TryShowCanyonRoadHomeWelcomingCommand : CanyonRoadStep
{
    protected override bool IsDue(out CanyonRoadImpressionSource source) => State.ShouldOpenAutomaticallyOnSessionStart(out source);
}

/// <summary>After a lost level, in play: the player falls into the sea.</summary>
public sealed class CanyonRoadTryAgainCommand : ITryAgainCommand
{
    private bool _didPopupOpen;

    public void Initialize() => _didPopupOpen = false;

    public int GetPriority() => Places.BeforeTryAgain.RockHop;

    public bool ShouldTerminateTheFlow() => _didPopupOpen;

    public async Task ExecuteAsync()
    {
        var race = ContextsContainer.Get<CanyonRoadService>();
        if (race.StateService.GetPopUpState() != CanyonRoadPopUpState.Result || !race.DidPlayerLost())
            return;
        _didPopupOpen = true;
        await ContextsContainer.Get<IPopUpService>().OpenPopupAsync(new CanyonRoadPopUpArguments(CanyonRoadImpressionSource.EventEnd));
        race.ClaimLocally(didWin: false);
        race.SendClaimRequest();
    }
}
