using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.UI;

/// <summary>Something to be seen after a lost level, before the player is asked to try again: the end of a streak, a fall.</summary>
public interface ITryAgainCommand : ICommand
{
    void Initialize();

    /// <summary>Asked after the step ran: the steps behind it are left out.</summary>
    bool ShouldTerminateTheFlow();

    /// <summary>The lowest comes first.</summary>
    int GetPriority();
}
