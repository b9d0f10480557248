using Modules.Contexts.Application.Features;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.BetweenLevels;

/// <summary>The player goes into a level. What greets at home ends, because the way there waits for it.</summary>
public sealed class PlayPressedSignal : Signal;

/// <summary>Greets a player who starts at home: with what features have to show.</summary>
public sealed class HomeWelcomingSequenceCommand : ICommand
{
    public async Task ExecuteAsync()
    {
        SignalBus.Get<PlayMusic>().Invoke(SoundType.HomeMusic);
        var sequence = new StepSequence(ContextsContainer.Get<GameFeatures>().Welcoming);
        SignalBus.Get<PlayPressedSignal>().Subscribe(sequence.CutShort);
        try
        {
            await sequence.Run();
        }
        finally
        {
            SignalBus.Get<PlayPressedSignal>().Unsubscribe(sequence.CutShort);
        }
    }
}
