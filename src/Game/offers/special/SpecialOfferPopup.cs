using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Engine.Time;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Purchases;
using Modules.Contexts.Application.Reward;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.SpecialOffer;

/// <summary>Why the offer was shown. The first numbers are those of <see cref="Store.StorePopUpSource"/>.</summary>
public enum SpecialOfferPopupImpressionSource
{
    None = 0,
    Booster = 1,
    LobbyIcon = 2,
    PlayOn = 3,
    Refill = 4,
    FirstShow = 5,
}

public sealed class SpecialOfferPopupArguments : PopUpArguments
{
    [SetsRequiredMembers]
    public SpecialOfferPopupArguments(SpecialOfferPopupImpressionSource source) => (Name, ImpressionSource) = (nameof(SpecialOfferPopup), source);

    public SpecialOfferPopupImpressionSource ImpressionSource { get; }
}

/// <summary>What is in the offer hangs on two lines, and souvenirs dangle below.</summary>
public sealed class SpecialOfferPopup(SpecialOfferService offers, IAPService purchases) : PopUp<SpecialOfferPopupArguments>
{
    private const int InOneLine = 3;
    private const float CardWidth = 2.56f, CardHeight = 2.05f, CardDistance = 2.72f, LineDistance = 2.42f;
    private const float SouvenirDistance = 2.75f, SouvenirSize = 1.6f;

    private readonly List<HangingThing> _cards = [], _souvenirs = [];
    private UIElement _seal = null!;

    public SpecialOfferPopupImpressionSource PopupSource => Arguments.ImpressionSource;

    protected override UIElement Build()
    {
        var look = SpecialOfferLook.Of(offers.GetSpecialOfferPopupType());
        var package = offers.Run?.SegmentedOfferPackage ?? new SegmentedOfferPackage();
        var (button, price) = IAPPriceView.Create(ButtonLook.Buy, Buy);
        if (offers.Product is { } product)
            price.Show(product);
        _seal = Seal(FormattableString.Invariant($"{package.IAPProductDiscountAmount}%"));
        _seal.Object.Scaled(1.5f);
        var panel = Panel(look.Title, Stage(look.Stage, 4.6f, look.Hero(2.8f)), Lines(package.RewardModels), button)
            .WithClose(Close).Hang(_seal, new(-1, 1), new(1.25f, -1.75f));
        for (int i = 0; i < look.Souvenirs.Length; i++)
            panel.Hang(Souvenir(look.Souvenirs[i], i), new(0, -1), new((i - 1) * SouvenirDistance, 0.2f)).Object.Children[^1].SetSiblingIndex(0);
        return panel;
    }

    protected override void OnShow()
    {
        offers.OnPopupOpened();
        EventSender.Instance.SendSpecialOfferPopupImpressionStat(PopupSource);
        SignalBus.Get<PurchaseCompletedSignal>().Subscribe(ClosePopupAfterPurchase);
    }

    protected override void OnHide() => SignalBus.Get<PurchaseCompletedSignal>().Unsubscribe(ClosePopupAfterPurchase);

    protected override Sequence Come(GameObject panel) => SpecialOfferMotion.Add(base.Come(panel), _souvenirs, _cards, _seal);

    /// <summary>At home the rewards are shown once this is closed.</summary>
    private void Buy(IAPConfigModel product) => purchases.ProcessPurchase(
        product.ProductId, IAPOrigin.SpecialOffer, IAPReason.SpecialOffer, giveRewardsWithoutAnimation: !ContextsContainer.IsHomeContext).Forget();

    private void ClosePopupAfterPurchase(bool isSuccess)
    {
        if (isSuccess)
            Close();
    }

    private BasicUIElement Lines(List<RewardModel> rewards)
    {
        var room = Room(ContentWidth, 2 * LineDistance - 0.2f);
        int lines = (rewards.Count + InOneLine - 1) / InOneLine;
        for (int line = 0; line < lines; line++)
        {
            var thread = Thread(ContentWidth);
            thread.Transform.LocalEulerAngles = new Vector3(0, 0, 90);
            thread.SpriteRenderer.Color = Color.Hex(0xC98A62);
            room.With(thread, 0, LineY(line));
        }

        for (int i = 0; i < rewards.Count; i++)
        {
            var card = Sliced("ui/card", CardWidth, CardHeight)
                .With(Icon(CurrencyPictures.Of(rewards[i]), 1.05f), 0, 0.3f)
                .With(Text(CurrencyPictures.AmountOf(rewards[i]), TextLook.Body with { Size = 0.5f }, CardWidth - 0.4f), 0, -0.52f)
                .With(Picture("ui/peg", 0.3f), 0, CardHeight / 2);
            var hanging = new HangingThing(card, -CardHeight / 2, restAngle: (i * 7 % 5 - 2) * 1.4f, Sliced("ui/card-shadow", CardWidth, CardHeight));
            _cards.Add(hanging);
            room.With(hanging, (i % InOneLine - 1) * CardDistance, LineY(i / InOneLine));
        }

        return room;

        static float LineY(int line) => LineDistance - 0.2f - line * LineDistance;
    }

    private HangingThing Souvenir(string icon, int index)
    {
        float length = index == 1 ? 1.3f : 0.95f;
        var thing = Thread(length).With(Icon(icon, SouvenirSize), 0, -length / 2 - SouvenirSize * 0.42f);
        var hanging = new HangingThing(thing, -length / 2, restAngle: 0);
        _souvenirs.Add(hanging);
        return hanging;
    }

    private static Image Thread(float length) => Sliced("ui/thread", 0.16f, length);
}

/// <summary>Swings about the point from which it hangs.</summary>
public sealed class HangingThing : UIElement
{
    public HangingThing(UIElement thing, float y, float restAngle, Image? shadow = null)
    {
        (Thing, RestAngle, Shadow) = (thing, restAngle, shadow?.SpriteRenderer);
        var hanging = new GameObject("Hanging");
        if (shadow is not null)
            hanging.Add(shadow.Object.At(0, y));
        hanging.Add(thing.Object.At(0, y)).Add(this);
        Transform.LocalEulerAngles = new Vector3(0, 0, restAngle);
    }

    public UIElement Thing { get; }

    /// <summary>Lies behind the place of the thing, also before it is there.</summary>
    public SpriteRenderer? Shadow { get; }

    public float RestAngle { get; }

    public override Vector2 Size => Thing.Size;
}
