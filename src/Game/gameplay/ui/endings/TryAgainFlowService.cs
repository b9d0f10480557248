using Engine.Time;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.UI;

public enum TryAgainPopupOpenPlace
{
    Quit = 0,
    Stuck = 1,
}

/// <summary>
/// What a lost or quit level leads to on the screen: the steps that features have added for this loss, and then always the question
/// whether to try again.
/// </summary>
public sealed class TryAgainFlowService : IService
{
    private List<ITryAgainCommand> _preTryAgainCommands = null!;
    private TryAgainPopupOpenPlace _tryAgainPopupOpenPlace;

    public void Initialize() => _preTryAgainCommands = [];

    public void Dispose() => Clear();

    public void SetTryAgainOpenPlace(TryAgainPopupOpenPlace openPlace) => _tryAgainPopupOpenPlace = openPlace;

    /// <summary>For the loss that is being settled; the next one begins without steps.</summary>
    public void Add(ITryAgainCommand command) => _preTryAgainCommands.Add(command);

    public void Clear() => _preTryAgainCommands.Clear();

    public void Execute() => ExecuteAsync(_preTryAgainCommands).Forget();

    public async Task ExecuteAsync(List<ITryAgainCommand> commands)
    {
        var steps = commands.ToArray();
        commands.Clear();
        try
        {
            await Run(steps);
        }
        catch (Exception e)
        {
            FirebaseCrashlyticsWrapper.LogExceptionImportant(
                new HandledException("PreTryAgainService Execute " + e.Message, "PreTryAgainService  " + e.StackTrace));
        }

        if (ContextsContainer.IsGamePlayContext) // play may have been left meanwhile
            SignalBus.Get<OpenPopUpSignal>().Invoke(new TryAgainPopupArguments(_tryAgainPopupOpenPlace));
    }

    private static async Task Run(ITryAgainCommand[] steps)
    {
        foreach (var step in steps)
            step.Initialize();
        foreach (var step in steps.OrderBy(step => step.GetPriority()))
        {
            using (step)
                await step.ExecuteAsync();
            if (step.ShouldTerminateTheFlow())
                return;
        }
    }
}
