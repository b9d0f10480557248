using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.UI;

public enum TryAgainPopupOpenPlace
{
    Quit = 0,
    Stuck = 1,
}

/// <summary>What a lost or quit level leads to on the screen.</summary>
public sealed class TryAgainFlowService
{
    public TryAgainPopupOpenPlace OpenPlace { get; set; }

    public void Execute() => SignalBus.Get<OpenPopUpSignal>().Invoke(new PopUpArguments { Name = "TryAgainPopup" });
}
