/*
 * Makes the cards that the store's list and pop-up show: one wide card for a bundle of several
 * things, and a row of up to three small ones for coins. Each method builds its pictures and
 * labels once and returns them as a RowOf, together with a function that writes a view into them.
 * Since cards are reused, that function has to set everything that differs between views,
 * including what is to be hidden, or traces of the previous bundle would stay.
 */
using System.Numerics;
using Engine.Content;
using Engine.Scenes;
using Engine.Time;
using Modules.Contexts.Application.Purchases;
using Modules.Contexts.Application.Reward;
using Modules.Infrastructure;
using Modules.Infrastructure.Lists;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.Store;

/// <summary>The cards of the store. Each is made once and then shows one bundle after another.</summary>
public static class StoreCards
{
    /// <summary>
    /// Slots made per card. A bundle's seventh reward and later ones would not be shown.
    /// </summary>
    private const int MostContents = 6;

    private static readonly TextLook Title = new(0.66f, TextLook.Plain(0x7A3A12));
    private static readonly TextLook Amount = new(0.5f, TextLook.Plain(0x4B3A78));

    /// <summary>A picture, what is in it, and its price.</summary>
    public static RowOf<StoreViewModel> Bundle(IAPOrigin origin)
    {
        var plate = Sliced("ui/row", PageRowWidth, 3.7f);
        var chest = Icon("chests/chest-1-open", 2.5f);
        var noAds = Icon("icons/no-ads", 1);
        var title = Text("", Title, 4.3f);
        var tray = Tray(4.1f, 2.5f, isOnCream: true);
        var contents = Enumerable.Range(0, MostContents).Select(_ => new Content()).ToArray();
        foreach (var content in contents)
            tray.With(content);
        var seal = Seal("");
        seal.Object.Scaled(1.25f);
        var tag = Tag("Best value");
        var (button, price) = BuyButton(origin);
        plate.With(chest, -3.35f, -0.08f).With(noAds, -2.4f, -0.95f).With(title, 0.3f, 1.3f).With(tray, 0.25f, -0.4f)
            .With(seal, 3.55f, 0.5f).With(tag, 3.45f, 1.55f).With(button, 3.5f, -1.05f);
        return new(plate, Show);

        void Show(StoreViewModel view)
        {
            // Only views with a mixed bundle may come here; the cast throws for one of plain
            // coins. A special bundle leaves "permanent" null, which hides the tag below.
            var bundle = (MixedBundleModel)view.Bundle!;
            var permanent = bundle as StorePermanentBundleModel;
            plate.Sprite = Art.Get(view.StoreViewType == StoreViewType.SpecialBundle ? "ui/row-own" : "ui/row");
            chest.Sprite = Art.Get(ChestSpriteConfig.Default.GetOpenSprite(bundle.PictureId));
            noAds.Object.SetActive(view.StoreViewType == StoreViewType.BasicBundleWithNoAds);
            title.Text = view.HeaderText;
            var rewards = StoreSeller.GetRewards(bundle);
            // Rounded up, so that an odd reward gets a row of its own: 5 rewards make 3 rows.
            int rows = (rewards.Count + 1) / 2;
            for (int i = 0; i < MostContents; i++)
            {
                // Slots past the last reward get null and hide themselves.
                contents[i].Show(rewards.ElementAtOrDefault(i));
                // Fills two columns, at x -1.6 and 0.48, with the rows centred on the tray. "i /
                // 2" is meant as whole division: with 3 rows, slots 0 and 1 lie at y 0.76, 2 and 3
                // at 0, 4 and 5 at -0.76.
                contents[i].Transform.LocalPosition = new Vector3(i % 2 * 2.08f - 1.6f, ((rows - 1) / 2f - i / 2) * 0.76f, 0);
            }

            // The seal has room for the number only: "-30% off" becomes "-30%". Text without a
            // percent sign is shown whole.
            int end = bundle.DiscountText.IndexOf('%');
            seal.Object.SetActive(bundle.DiscountText.Length > 0);
            // The seal may just have been switched off, so the search for its label must include
            // inactive objects.
            seal.Object.GetBelow<Label>(includeInactive: true)!.Text = end < 0 ? bundle.DiscountText : bundle.DiscountText[..(end + 1)];
            // A bundle that is both best and popular is tagged "Best value".
            tag.Object.SetActive(permanent is { IsBest: true } or { IsPopular: true });
            tag.Text = permanent is { IsBest: true } ? "Best value" : "Popular";
            price.Show(bundle.IAPConfigModel);
        }
    }

    /// <summary>Up to three bundles of coins beside each other.</summary>
    public static RowOf<StoreViewModel[]> CoinRow(IAPOrigin origin)
    {
        const int Places = 3;
        const float Width = 3.13f;
        var cards = Enumerable.Range(0, Places).Select(_ => Coins(origin, Width)).ToArray();
        var row = new BasicUIElement(new Vector2(PageRowWidth, 3.6f));
        new GameObject("Coins").Add(row);
        // Puts the outer cards flush with the row's edges and the second in the middle. Places
        // without a view are hidden rather than closed up, so two views leave the right one empty.
        for (int i = 0; i < Places; i++)
            row.With(cards[i].Element, (i - 1) * (PageRowWidth - Width) / 2);
        return new(row, views =>
        {
            for (int i = 0; i < Places; i++)
            {
                cards[i].Element.Object.SetActive(i < views.Length);
                if (i < views.Length)
                    cards[i].Show(views[i]);
            }
        });
    }

    private static RowOf<StoreViewModel> Coins(IAPOrigin origin, float width)
    {
        var plate = Sliced("ui/row", width, 3.6f);
        var coins = new[] { (0f, 0.1f), (-0.42f, -0.12f), (0.42f, -0.12f) }.Select(place => (Icon: Icon("icons/coin", 1.3f), place)).ToArray();
        foreach (var (icon, (x, y)) in coins)
            plate.With(icon, x, 0.9f + y);
        var chest = Icon("chests/chest-1-open", 1.75f);
        var amount = Text("", TextLook.Body with { Size = 0.64f }, width - 0.5f);
        var (button, price) = BuyButton(origin);
        plate.With(chest, 0, 0.8f).With(amount, 0, -0.24f).With(button, 0, -1.1f);
        return new(plate, view =>
        {
            var bundle = view.Bundle!;
            // Pictures up to 3 are shown as that many coins. Higher ones give 0 here, which means
            // a chest, numbered from 1 again: picture 5 shows chest 2.
            int piles = bundle.PictureId <= coins.Length ? bundle.PictureId : 0;
            // One coin stands in the middle, two beside each other, three with one behind.
            for (int i = 0; i < coins.Length; i++)
                coins[i].Icon.Object.SetActive(piles == 1 ? i == 0 : piles == 2 ? i > 0 : piles == 3);
            chest.Object.SetActive(piles == 0);
            chest.Sprite = Art.Get(ChestSpriteConfig.Default.GetOpenSprite(bundle.PictureId - coins.Length));
            amount.Text = Number(bundle.CoinAmount);
            price.Show(bundle.IAPConfigModel);
        });
    }

    /// <summary>Over a page the rewards are shown at home afterwards; in a pop-up they are there at once.</summary>
    private static (Button Button, IAPPriceView Price) BuyButton(IAPOrigin origin) => IAPPriceView.Create(ButtonLook.Price, product =>
        ContextsContainer.Get<IAPService>().ProcessPurchase(
            product.ProductId, origin, StorePopUp.GetIAPReason(), ContextsContainer.Get<IPopUpService>().IsPopUpOpen(nameof(StorePopUp))).Forget());

    /// <summary>One thing in a bundle with its amount.</summary>
    private sealed class Content : UIElement
    {
        private readonly Image _icon = Icon("icons/coin", 0.66f);
        private readonly Label _amount = Text("", Amount, 1.2f, Engine.Rendering.TextAlignment.Left);

        public Content() => new GameObject("Content").Add(_icon.Object, _amount.Object.At(1.02f, 0.01f)).Add(this);

        public override Vector2 Size => new(1.9f, 0.7f);

        /// <summary>
        /// Null empties the slot. It is switched on again by the next reward, as SetActive runs
        /// before the early return.
        /// </summary>
        public void Show(RewardModel? reward)
        {
            Object.SetActive(reward is not null);
            if (reward is null)
                return;
            _icon.Sprite = Art.Get(CurrencyPictures.Of(reward));
            _amount.Text = CurrencyPictures.AmountOf(reward);
        }
    }
}
