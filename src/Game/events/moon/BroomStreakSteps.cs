using Engine.Animation;
using Modules.Contexts.Application.Features;
using Modules.Contexts.GamePlay.UI;
using Modules.Contexts.Home.BetweenLevels;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.BroomStreak;

/// <summary>After a won level: something flies to the event's button.</summary>
public sealed class TryPlayLobbyButtonsCollectibleAnimationsCommand : HomeStep
{
    private Tween? _flight;

    public override bool IsSkippable() => true;

    public override Task ExecuteAsync(bool areRemainingCommandsSkippable)
    {
        if (!ContextsContainer.Get<BroomStreakStateService>().ShouldShowBroomAnimationOnLobbyReturn()
            || Home?.Object.GetBelow<BroomStreakLobbyButton>() is not { } button)
            return Task.CompletedTask;
        _flight = button.PlayCollectableAndProgressAnimation();
        return _flight.Wait();
    }

    protected override void CleanUp() => _flight?.Complete();
}

/// <summary>After a won level: the ride begins, is over, or has reached a stop.</summary>
public sealed class TryShowBroomStreakCommand : HomeStep
{
    private readonly BroomStreakStateService _state = ContextsContainer.Get<BroomStreakStateService>();

    public override bool IsSkippable() => !_state.ShouldOpenAutomaticallyOnLobbyReturn(out _);

    public override Task ExecuteAsync(bool areRemainingCommandsSkippable) => _state.ShouldOpenAutomaticallyOnLobbyReturn(out var source)
        ? Show(new BroomStreakPopUpArguments(source))
        : Task.CompletedTask;
}

/// <summary>At the start of a session: a stop was reached that the player hasn't seen.</summary>
public sealed class BroomStreakHomeWelcomingCommand : HomeStep
{
    public override Task ExecuteAsync(bool areRemainingCommandsSkippable) =>
        ContextsContainer.Get<BroomStreakStateService>().ShouldShowForceHomeWelcoming()
            ? Show(new BroomStreakPopUpArguments(BroomStreakSource.EventClaimRewards))
            : Task.CompletedTask;
}

/// <summary>After a lost level, in play: a deep fall is seen.</summary>
/// <param name="lastScoreBeforeFail">Where the cat was.</param>
public sealed class BroomStreakTryAgainCommand(int lastScoreBeforeFail) : ITryAgainCommand
{
    private bool _didPopupOpen;

    public void Initialize()
    {
    }

    public int GetPriority() => Places.BeforeTryAgain.MoonRide;

    public bool ShouldTerminateTheFlow() => _didPopupOpen;

    public Task ExecuteAsync()
    {
        _didPopupOpen = ContextsContainer.Get<BroomStreakStateService>().ShouldShowFailAnimationOnTryAgain(lastScoreBeforeFail);
        return _didPopupOpen
            ? ContextsContainer.Get<IPopUpService>().OpenPopupAsync(new BroomStreakPopUpArguments(BroomStreakSource.TryAgain))
            : Task.CompletedTask;
    }
}
