using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.Player;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.BetweenLevels;

/// <summary>A level that was in play when the game ended is over: features settle it before home opens.</summary>
public sealed class PreBootstrapHomeContextCommand : ICommand
{
    public Task ExecuteAsync()
    {
        var player = ContextsContainer.Get<IPlayerService>();
        if (!player.GetIsLevelInProgress())
            return Task.CompletedTask;
        ContextsContainer.Get<GameFeatures>().LevelAbandoned.Tell();
        player.SetIsLevelInProgress(false);
        return Task.CompletedTask;
    }
}
