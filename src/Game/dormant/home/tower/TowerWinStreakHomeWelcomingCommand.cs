using Modules.Contexts.Home.BetweenLevels;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.TowerWinStreak;

/// <summary>At the start of a session: there is news of the tower.</summary>
public sealed class TowerWinStreakHomeWelcomingCommand : HomeStep
{
    public override Task ExecuteAsync(bool areRemainingCommandsSkippable) =>
        ContextsContainer.Get<TowerWinStreakService>().StateService.ShouldOpenAutomaticallyOnSessionStart(out var source)
            ? Show(new TowerWinStreakPopUpArguments(source))
            : Task.CompletedTask;
}
