using Engine.Content;
using Engine.Scenes;
using Engine.Time;
using Modules.Contexts.Home.Lobby;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.SpecialOffer;

/// <summary>Stands at home while the offer is on sale.</summary>
public sealed class SpecialOfferLobbyButton(LobbyButton button, Image icon) : Component
{
    private readonly SpecialOfferService _offers = ContextsContainer.Get<SpecialOfferService>();
    private readonly SpecialOfferStateService _state = ContextsContainer.Get<SpecialOfferStateService>();

    public static LobbyButton Create()
    {
        var icon = Kit.Icon("offers/special/swim-ring", 1.2f);
        var word = Kit.Tag("Sale");
        word.Object.Scaled(0.7f).Add(new RestlessWord());
        var button = new LobbyButton(
            "Special offer", icon, () => new ShowSpecialOfferPopupCommand(SpecialOfferPopupImpressionSource.LobbyIcon).ExecuteAsync().Forget(), word);
        button.Object.Add(new SpecialOfferLobbyButton(button, icon));
        return button;
    }

    protected override void OnCreated() => SignalBus.Get<SpecialOfferStateChangedSignal>().Subscribe(UpdateState);

    protected override void OnEnabled() => UpdateState();

    private void UpdateState()
    {
        if (!_state.CanShowSpecialOffer())
        {
            button.Hide();
            return;
        }

        icon.Sprite = Art.Get(SpecialOfferLook.Of(_offers.GetSpecialOfferPopupType()).Sign);
        button.Open();
        button.CountDown(_offers.GetEndDate(), () => { }); // the service tells when it is over
    }
}
