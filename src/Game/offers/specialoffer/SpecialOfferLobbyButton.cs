using System.Numerics;
using Engine.Animation;
using Engine.Content;
using Engine.Hosting;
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
        word.Object.Scaled(0.7f).Add(new SaleWord());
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

    /// <summary>Hops now and then, and rocks on its ends.</summary>
    private sealed class SaleWord : Component
    {
        private const float Height = 0.3f, HopSeconds = 0.4f, RockSeconds = 0.2f, Angle = 7;

        private Vector3 _rest;

        protected override void OnCreated() => _rest = Transform.LocalPosition;

        protected override void OnEnabled() => Sequence.On(Object)
            .AppendInterval(4 + 2 * World.Current.Random.NextSingle())
            .Append(Object.JumpLocalTo(_rest, Height, HopSeconds))
            .Append(Object.TurnTo(new Vector3(0, 0, Angle), RockSeconds))
            .Append(Object.TurnTo(new Vector3(0, 0, -Angle), RockSeconds))
            .Append(Object.TurnTo(Vector3.Zero, RockSeconds))
            .Loop(-1, LoopMode.Restart).Lasting();

        protected override void OnDisabled()
        {
            Tweens.KillAll(Object);
            (Transform.LocalPosition, Transform.LocalEulerAngles) = (_rest, Vector3.Zero);
        }
    }
}
