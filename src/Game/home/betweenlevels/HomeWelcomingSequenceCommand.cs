using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.Sound;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.BetweenLevels;

/// <summary>Greets a player who starts at home: with what features have to show.</summary>
public sealed class HomeWelcomingSequenceCommand : ICommand
{
    public Task ExecuteAsync()
    {
        SignalBus.Get<PlayMusic>().Invoke(SoundType.HomeMusic);
        return new StepSequence(ContextsContainer.Get<GameFeatures>().Welcoming).Run();
    }
}
