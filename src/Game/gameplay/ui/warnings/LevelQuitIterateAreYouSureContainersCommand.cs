using Modules.Contexts.GamePlay.Loop;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.UI;

/// <summary>
/// Warns a player who quits of each thing that would be lost, three at most. Whoever refuses once is back in play. Waits for taps, so
/// nothing that it opens may be queued as a command.
/// </summary>
public sealed class LevelQuitIterateAreYouSureContainersCommand : ICommand
{
    public List<AreYouSureContainer> AreYouSureContainers { get; set; } = [];

    public async Task ExecuteAsync()
    {
        var popUps = ContextsContainer.Get<IPopUpService>();
        var states = ContextsContainer.Get<GamePlayStateManager>();
        if (await AreYouSureChain.AnswerOf(Ask(), otherwise: true) is not { } isQuitting)
            return;
        if (popUps.GetPopUp<QuitAreYouSurePopup>() is { } popUp)
            popUp.StaysDark = isQuitting;
        await popUps.ClosePopUpAsync();
        if (isQuitting)
            states.TryAgainState();
        else
            states.ActivePlayState();
    }

    private async Task<bool> Ask()
    {
        AreYouSureContainer? last = null;
        foreach (var container in AreYouSureChain.ToShow(AreYouSureContainers))
        {
            // The last one stays to be seen while the pop-up goes.
            last?.GiveWayTo(container);
            last = container;
            if (!await container.Show())
                return false;
        }

        return true;
    }
}
