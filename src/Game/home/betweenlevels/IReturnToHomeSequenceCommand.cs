using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.Home.BetweenLevels;

/// <summary>
/// One step of what the player sees after a level, before the home screen is theirs: rewards, results, offers. The sequence runs
/// such steps itself, one by one; they are never queued as commands.
/// </summary>
public interface IReturnToHomeSequenceCommand : IDisposable
{
    void Initialize(CancellationToken cancellationToken, LevelAndLevelConfigModel? lastWinLevelAndLevelConfigModel);

    /// <summary>The player may start the next level instead of watching it.</summary>
    bool IsSkippable();

    /// <summary>Asked after the step ran: nothing follows it.</summary>
    bool ShouldTerminateTheFlow();

    Task ExecuteAsync(bool areRemainingCommandsSkippable);
}
