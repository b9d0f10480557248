/*
 * Shows the no-ads offer with its price, time left and rewards, whose tiles nod now and then.
 * Build makes a Nod animation for each tile and hands them to one CollaborativeAnimationPlayer,
 * which picks among them by chance. Buy only starts the purchase; PurchaseCompletedSignal, heard
 * between OnShow and OnHide, closes the pop-up on success.
 */
using System.Diagnostics.CodeAnalysis;
using Engine.Animation;
using Engine.Scenes;
using Engine.Time;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Purchases;
using Modules.Contexts.Application.Reward;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.NoAdsOffer;

public sealed class NoAdsOfferPopupArguments : PopUpArguments
{
    /// <summary>
    /// The attribute tells the compiler that the required members are set here, so callers need no
    /// initializer.
    /// </summary>
    [SetsRequiredMembers]
    public NoAdsOfferPopupArguments() => Name = nameof(NoAdsOfferPopUp);
}

public sealed class NoAdsOfferPopUp(NoAdsOfferService offer, IAPService purchases) : PopUp
{
    /// <summary>
    /// Longer than the 0.8 second clip, so a nod ends 1.7 seconds before the next begins.
    /// </summary>
    private const float SecondsBetweenNods = 2.5f;

    /// <summary>
    /// The turn swings to 7, back to -5, then to 2, and settles at 0. It starts and ends at 0, so
    /// the tile doesn't jump and is left straight.
    /// </summary>
    private static readonly Clip Nodding = new Clip("Nod", 0.8f)
        .Part("", ClipValue.Turn, Curve.Smooth((0, 0), (0.15f, 7), (0.38f, -5), (0.6f, 2), (0.8f, 0)));

    protected override UIElement Build()
    {
        var (button, price) = IAPPriceView.Create(ButtonLook.Buy, Buy);
        // A product must be configured by now, as null isn't checked here.
        price.Show(offer.Product!);
        var tiles = offer.GetRewards().Select(reward => RewardTile(CurrencyPictures.Of(reward), CurrencyPictures.AmountOf(reward), 2.1f)).ToArray();
        // Without tiles the player would throw at its first interval: it asks for 1 number out of
        // the range 0 to -1, which holds none.
        if (tiles.Length > 0)
            Object.Add(new CollaborativeAnimationPlayer { Animations = [.. tiles.Select(Nod)], IntervalAsSeconds = SecondsBetweenNods });
        return Panel("Quiet siesta",
            Stage(Icon("icons/no-ads", 2.9f), HeroCar("yellow", 2.35f, isAsleep: true), HeroCar("blue", 2.35f, isAsleep: true)),
            Text("No more ads between levels."),
            Row(0.5f, tiles),
            button).WithClose(Close).WithTimer(TimeLeft(offer.GetEndDate()));
    }

    protected override void OnShow()
    {
        SignalBus.Get<PurchaseCompletedSignal>().Subscribe(ClosePopupAfterPurchase);
        EventSender.Instance.SendNoAdsOfferImpressionStat();
    }

    /// <summary>
    /// Undoes the subscription of OnShow, so that a hidden pop-up doesn't react to later purchases.
    /// </summary>
    protected override void OnHide() => SignalBus.Get<PurchaseCompletedSignal>().Unsubscribe(ClosePopupAfterPurchase);

    private static AnimationPlayer Nod(UIElement tile)
    {
        var clips = new ClipPlayer(Nodding);
        var nod = new AnimationPlayer { Animation = clips, AnimationName = Nodding.Name };
        // Both players must be on the tile's object; the one returned is what the pop-up's random
        // player starts.
        tile.Object.With(clips).Add(nod);
        return nod;
    }

    /// <summary>At home the rewards are shown once this is closed.</summary>
    private void Buy(IAPConfigModel product) => purchases.ProcessPurchase(
        product.ProductId, IAPOrigin.NoAdsOffer, IAPReason.NoAdsOffer, giveRewardsWithoutAnimation: !ContextsContainer.IsHomeContext).Forget();

    private void ClosePopupAfterPurchase(bool isSuccess)
    {
        // A failed purchase leaves the pop-up open for another try.
        if (isSuccess)
            Close();
    }
}
