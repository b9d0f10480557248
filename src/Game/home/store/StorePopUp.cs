/*
 * The store as a pop-up, which shows a short preview or the whole list. Build fills _cards with
 * one of the two and keeps the elements in _preview, from which Come then lets them slide in while
 * the head drops from above. ShowMore replaces the preview with the list. From OnShow to OnHide it
 * listens for purchases, and a successful one closes it.
 */
using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Purchases;
using Modules.Contexts.Home.Pages;
using Modules.Infrastructure;
using Modules.Infrastructure.Lists;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.Store;

/// <summary>The store over whatever the player was doing: five things at first, and all on demand. It closes once something was bought.</summary>
public sealed class StorePopUp(StoreViewService store, InventoryService inventory) : PopUp<StorePopUpArguments>
{
    /// <summary>
    /// Counts views, not rows: three coin bundles are three views but share one row.
    /// </summary>
    private const int PreviewCount = 5;
    private const float TitleHeight = 1.16f; // beside the coins
    private const float HeadHeight = 2.4f, HeadSeconds = 0.25f;
    private const float PreviewY = -0.9f;

    /// <summary>The list passes behind the awning, and goes on to the window's lower edge.</summary>
    private const float ListEnd = -9.6f;

    private readonly GameObject _cards = new("Cards"), _head = new("Head");
    /// <summary>
    /// What Come animates, so Build has to set it first. ShowMore animates its own elements and
    /// leaves this alone.
    /// </summary>
    private List<UIElement> _preview = [];

    /// <summary>
    /// GetIAPReason casts this to IAPReason by number, so the values of the two enums have to
    /// agree.
    /// </summary>
    public StorePopUpSource StorePopUpSource => Arguments.StorePopUpSource;

    /// <summary>What brought the player to what is bought now.</summary>
    public static IAPReason GetIAPReason() => ContextsContainer.Get<IPopUpService>().GetPopUp<StorePopUp>() is { } store
        ? (IAPReason)store.StorePopUpSource
        : IAPReason.Navigation;

    /// <summary>All that the store has, in place of the preview.</summary>
    public void ShowMore()
    {
        // Copied first, as destroying a child may change the collection being walked.
        foreach (var child in _cards.Children.ToArray())
            child.Destroy();
        ScrollItemsEnterAnimator.AnimateItems(Sequence.On(Object), ShowList());
    }

    protected override UIElement Build()
    {
        var views = store.GetPreviewStoreModelViews();
        // With any other number of views there is no preview, and the whole list is shown from the
        // start.
        _preview = views.Count == PreviewCount ? ShowPreview(views) : ShowList();
        var close = CloseButton(Close);
        // Without this the awning, which covers the same place, could take the touches meant for
        // the button.
        close.RaycastOrder = AwningCloth.OrderAbove;
        return new GameObject("Store").Add(
            _cards,
            _head.Add(
                PageLook.Awning(),
                new GameObject("Title").At(0, CurrencyCounters.Y).With(Plate("Store", height: TitleHeight)),
                new GameObject("Close").At(4.55f, CurrencyCounters.Y).With(close),
                CurrencyCounters.Coins().Object.At(CurrencyCounters.CoinsInPlayX, CurrencyCounters.Y))).Add(new BasicUIElement(View));
    }

    protected override void OnShow()
    {
        EventSender.Instance.SendShopOpenedEvent(StorePopUpSource);
        SignalBus.Get<PurchaseCompletedSignal>().Subscribe(OnPurchaseCompleted);
    }

    protected override void OnHide()
    {
        SignalBus.Get<PurchaseCompletedSignal>().Unsubscribe(OnPurchaseCompleted);
        EventSender.Instance.SendShopClosedEvent(StorePopUpSource);
        // Whoever came from the refill pop-up gets it back, unless unlimited lives are running by
        // now and there is nothing left to refill.
        if (StorePopUpSource == StorePopUpSource.Refill && !inventory.HasVisibleLimitlessCurrencyByType(CurrencyType.Life))
            SignalBus.Get<OpenPopUpSignal>().Invoke(new RefillPopupArguments(RefillPopUpOpenReason.StoreClosed));
    }

    /// <summary>
    /// Head and cards both begin at 0. With five parts, the last card starts at 0.36 seconds and
    /// arrives at 0.78, well after the head.
    /// </summary>
    protected override Sequence Come(GameObject panel) => ScrollItemsEnterAnimator.AnimateItems(
        Sequence.On(panel).Insert(0, _head.MoveLocalYTo(0, HeadSeconds).From(HeadHeight).With(Ease.OutQuad)), _preview);

    private void OnPurchaseCompleted(bool isBought)
    {
        if (isBought)
            Close();
    }

    private List<UIElement> ShowPreview(List<StoreViewModel> views)
    {
        // Evaluated lazily, and each pass would make new cards; so it is spread just once, into
        // "parts" below.
        var bundles = views.Where(view => view.StoreViewType != StoreViewType.CoinBundle).Select(view =>
        {
            var card = StoreCards.Bundle(IAPOrigin.StorePreview);
            card.Show(view);
            return card.Element;
        });
        var coins = StoreCards.CoinRow(IAPOrigin.StorePreview);
        coins.Show([.. views.Where(view => view.StoreViewType == StoreViewType.CoinBundle)]);
        List<UIElement> parts = [StoreList.Notice(0), .. bundles, coins.Element, OfferButton("More offers", ShowMore)];
        var column = Column(0.28f, [.. parts]);
        _cards.Add(column.Object.At(0, PreviewY));
        return parts;
    }

    private List<UIElement> ShowList()
    {
        // As wide as the window, or it would cut off the cards that slide in.
        var list = StoreList.Create(new(2 * ScreenMarkers.HalfWindow().X, StoreController.Top - ListEnd), StoreController.AwningRoom);
        _cards.Add(new GameObject("Place").At(0, (StoreController.Top + ListEnd) / 2).Add(list.Object));
        list.Scale(ContextsContainer.Get<IUIRoot>().GetScaleRatio()); // after "More offers" nobody else would
        List<StoreViewModel[]> rows = [.. StoreList.RowsOf(store.GetPopupStoreViews())];
        // Has to come before the elements are asked for. Rows for which the list has no element
        // give null, which OfType drops, so only existing cards are animated.
        list.Fill(rows);
        return [.. Enumerable.Range(0, rows.Count).Select(list.ElementAt).OfType<UIElement>()];
    }
}
