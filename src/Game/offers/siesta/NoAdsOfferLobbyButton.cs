/*
 * Shows or hides the offer's button at home. Each signal, each enabling and the end of the
 * countdown lead to UpdateState, which asks the service afresh and keeps no state of its own. A
 * tap runs the command that opens the pop-up and then gives the queued rewards.
 */
using Engine.Scenes;
using Engine.Time;
using Modules.Contexts.Home.Lobby;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.NoAdsOffer;

/// <summary>Stands at home while the offer is on sale.</summary>
public sealed class NoAdsOfferLobbyButton(LobbyButton button) : Component
{
    private readonly NoAdsOfferService _offer = ContextsContainer.Get<NoAdsOfferService>();

    public static LobbyButton Create()
    {
        var button = new LobbyButton("Quiet siesta", Kit.Icon("icons/no-ads", 1.2f), () => new ShowNoAdsOfferPopupCommand().ExecuteAsync().Forget());
        button.Object.Add(new NoAdsOfferLobbyButton(button));
        return button;
    }

    protected override void OnCreated()
    {
        SignalBus.Get<NoAdsOfferStateChangedSignal>().Subscribe(UpdateState);
        SignalBus.Get<PurchaseCompletedSignal>().Subscribe(OnPurchaseCompleted);
        SignalBus.Get<AdsDisabledFromBackendSignal>().Subscribe(OnAdsDisabledFromBackend);
    }

    protected override void OnEnabled() => UpdateState();

    /// <summary>
    /// The result is ignored, since UpdateState reads the present state in any case.
    /// </summary>
    private void OnPurchaseCompleted(bool isSuccess) => UpdateState();

    private void OnAdsDisabledFromBackend(bool areAdsDisabled) => UpdateState();

    private void UpdateState()
    {
        if (!_offer.CanShowLobbyButton())
        {
            button.Hide();
            return;
        }

        button.Open();
        // When the countdown ends UpdateState runs again; with the run over the offer is no longer
        // active, and the button hides.
        button.CountDown(_offer.GetEndDate(), UpdateState);
    }
}
