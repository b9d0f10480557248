using Modules.Contexts.Application.Player;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Startup;

/// <summary>A level that was in play when the game ended is over; its mark is cleared before home opens.</summary>
public sealed class PreBootstrapHomeContextCommand : ICommand
{
    public Task ExecuteAsync()
    {
        var player = ContextsContainer.Get<IPlayerService>();
        if (player.GetIsLevelInProgress())
            player.SetIsLevelInProgress(false);
        return Task.CompletedTask;
    }
}
