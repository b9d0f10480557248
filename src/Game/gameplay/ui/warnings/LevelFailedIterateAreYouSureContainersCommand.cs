using Modules.Contexts.GamePlay.Loop;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.UI;

/// <summary>
/// Warns a player who gives up of each thing that would be lost, three at most. Every warning offers to play on instead. Waits for taps,
/// so nothing that it opens may be queued as a command.
/// </summary>
public sealed class LevelFailedIterateAreYouSureContainersCommand : ICommand
{
    public List<AreYouSureContainer> AreYouSureContainers { get; set; } = [];

    public async Task ExecuteAsync()
    {
        var popUps = ContextsContainer.Get<IPopUpService>();
        var states = ContextsContainer.Get<GamePlayStateManager>();
        if (await AreYouSureChain.AnswerOf(Ask(), otherwise: false) is not { } isPlayOnUsed)
            return;
        if (popUps.GetPopUp<StuckAreYouSurePopup>() is { } popUp)
            await (isPlayOnUsed ? popUp.HideWithMoveUp() : popUp.HideWithMoveDown());
        await popUps.ClosePopUpAsync();
        if (isPlayOnUsed)
            states.ActivePlayState();
        else
            states.TryAgainState();
    }

    private async Task<bool> Ask()
    {
        var playOn = ContextsContainer.Get<PlayOnLogicHandler>();
        AreYouSureContainer? last = null;
        foreach (var container in AreYouSureChain.ToShow(AreYouSureContainers))
        {
            // The last one stays to be seen while the pop-up slides away.
            last?.GiveWayTo(container);
            last = container;
            while (await container.Show())
                if (playOn.TryUse())
                    return true;
        }

        return false;
    }
}
