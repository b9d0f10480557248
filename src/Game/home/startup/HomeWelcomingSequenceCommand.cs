using Modules.Contexts.Application.Sound;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Startup;

/// <summary>Greets a player who starts at home.</summary>
public sealed class HomeWelcomingSequenceCommand : ICommand
{
    public Task ExecuteAsync()
    {
        SignalBus.Get<PlayMusic>().Invoke(SoundType.HomeMusic);
        return Task.CompletedTask;
    }
}
