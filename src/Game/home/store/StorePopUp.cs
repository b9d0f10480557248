using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Purchases;
using Modules.Infrastructure;
using Modules.Infrastructure.Lists;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.Store;

/// <summary>The store over whatever the player was doing: five things at first, and all on demand. It closes once something was bought.</summary>
public sealed class StorePopUp(StoreViewService store, InventoryService inventory) : PopUp<StorePopUpArguments>
{
    private const int PreviewCount = 5;
    private const float TitleY = 6.9f, ListTop = 6.4f, ListEnd = -9.3f;

    private readonly GameObject _cards = new("Cards");
    private List<UIElement> _preview = [];

    public StorePopUpSource StorePopUpSource => Arguments.StorePopUpSource;

    /// <summary>What brought the player to what is bought now.</summary>
    public static IAPReason GetIAPReason() => ContextsContainer.Get<IPopUpService>().GetPopUp<StorePopUp>() is { } store
        ? (IAPReason)store.StorePopUpSource
        : IAPReason.Navigation;

    /// <summary>All that the store has, in place of the preview.</summary>
    public void ShowMore()
    {
        foreach (var child in _cards.Children.ToArray())
            child.Destroy();
        ScrollItemsEnterAnimator.AnimateItems(Sequence.On(Object), ShowList());
    }

    protected override UIElement Build()
    {
        var views = store.GetPreviewStoreModelViews();
        _preview = views.Count == PreviewCount ? ShowPreview(views) : ShowList();
        return new GameObject("Store").Add(
            _cards,
            new GameObject("Title").At(0, TitleY).With(Plate("Store")),
            new GameObject("Close").At(4.55f, TitleY + 0.1f).With(CloseButton(Close)),
            CurrencyCounters.Coins().Object.At(CurrencyCounters.CoinsX, CurrencyCounters.Y)).Add(new BasicUIElement(View));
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
        if (StorePopUpSource == StorePopUpSource.Refill && !inventory.HasVisibleLimitlessCurrencyByType(CurrencyType.Life))
            SignalBus.Get<OpenPopUpSignal>().Invoke(new RefillPopupArguments(RefillPopUpOpenReason.StoreClosed));
    }

    protected override Sequence Come(GameObject panel) => ScrollItemsEnterAnimator.AnimateItems(Sequence.On(panel), _preview);

    private void OnPurchaseCompleted(bool isBought)
    {
        if (isBought)
            Close();
    }

    private List<UIElement> ShowPreview(List<StoreViewModel> views)
    {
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
        _cards.Add(column.Object.At(0, TitleY - 1.15f - column.Size.Y / 2));
        return parts;
    }

    private List<UIElement> ShowList()
    {
        var list = StoreList.Create(ListTop - ListEnd, 0.3f, growsWithWindow: false);
        _cards.Add(new GameObject("Place").At(0, (ListTop + ListEnd) / 2).Add(list.Object));
        List<StoreViewModel[]> rows = [.. StoreList.RowsOf(store.GetPopupStoreViews())];
        list.Fill(rows);
        return [.. Enumerable.Range(0, Math.Min(PreviewCount, rows.Count)).Select(list.ElementAt).OfType<UIElement>()];
    }
}
