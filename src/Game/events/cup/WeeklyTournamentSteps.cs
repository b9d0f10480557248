using Engine.Hosting;
using Modules.Contexts.Home.BetweenLevels;
using Modules.Contexts.Home.Pages;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.WeeklyTournament;

/// <summary>The tournament shows itself: with a result, and with its explanation when it is new to the player. Nothing follows it.</summary>
public abstract class ShowWeeklyTournament : HomeStep
{
    private bool _shouldTerminateTheFlow;

    protected static WeeklyTournamentStateService State => ContextsContainer.Get<WeeklyTournamentStateService>();

    protected abstract bool IsDue { get; }

    public override bool IsSkippable() => !IsDue;

    public override bool ShouldTerminateTheFlow() => _shouldTerminateTheFlow;

    public override async Task ExecuteAsync(bool areRemainingCommandsSkippable)
    {
        _shouldTerminateTheFlow = IsDue;
        if (!_shouldTerminateTheFlow)
            return;
        SignalBus.Get<SelectWeeklyTournamentTabSignal>().Invoke();
        await WeeklyTournamentSteps.GoTo(PageType.Leaderboard);
        if (State.IsNotIntroducedAndVisible())
            await Show(new PopUpArguments { Name = nameof(WeeklyTournamentInfoPopup) });
    }
}

/// <summary>For a player who starts at home.</summary>
public sealed class WelcomeToWeeklyTournament : ShowWeeklyTournament
{
    protected override bool IsDue => State.ShouldOpenAutomaticallyOnSessionStart();
}

/// <summary>After a won level.</summary>
public sealed class TryOpenWeeklyTournamentCommand : ShowWeeklyTournament
{
    protected override bool IsDue => State.ShouldOpenAutomaticallyOnLobbyReturn();
}

internal static class WeeklyTournamentSteps
{
    private const float SwipeSeconds = 0.6f;

    /// <summary>Ends when the page has arrived.</summary>
    public static Task GoTo(PageType page)
    {
        SignalBus.Get<SwipeScreenToIndexSignal>().Invoke(page);
        return World.Current.Time.Delay(SwipeSeconds);
    }
}
