/*
 * Turns the store's views into rows of one list, used by both the page and the pop-up. RowsOf
 * groups the views into arrays, KindOf tells from an array what kind of row it is, and Create
 * gives the list a factory for each kind. An empty array stands for the notice, three coin bundles
 * share a row, and all else has a row to itself.
 */
using System.Numerics;
using Engine.Scenes;
using Modules.Contexts.Application.Purchases;
using Modules.Infrastructure;
using Modules.Infrastructure.Lists;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.Store;

/// <summary>The whole store as a list: titles, bundles, and coins three in a row.</summary>
public static class StoreList
{
    private const int InOneRow = 3;
    private const string TestNotice = "Test shop: nothing costs real money";

    /// <summary>
    /// The numbers pick the factory in Create, so both must keep the same order. A new kind needs
    /// its factory at the same position.
    /// </summary>
    private enum Row
    {
        Notice,
        Header,
        Bundle,
        Coins,
    }

    /// <param name="size">Of its window.</param>
    /// <param name="top">Room above the first row, for what hangs over the list.</param>
    public static ListView<StoreViewModel[]> Create(Vector2 size, float top) => List(
        size.X, size.Y, views => (int)KindOf(views), new ListOptions { Gap = 0.22f, GrowsWithWindow = true },
        () => new RowOf<StoreViewModel[]>(Notice(top), _ => { }),
        Header,
        () => Single(StoreCards.Bundle(IAPOrigin.StoreExpanded)),
        () => StoreCards.CoinRow(IAPOrigin.StoreExpanded));

    /// <summary>The first row is the notice.</summary>
    public static IEnumerable<StoreViewModel[]> RowsOf(IEnumerable<StoreViewModel> views)
    {
        // Comes even when there is nothing to sell, as its row also makes the room for what hangs
        // over the list.
        yield return [];
        List<StoreViewModel> coins = [];
        foreach (var view in views)
            if (view.StoreViewType == StoreViewType.CoinBundle)
                coins.Add(view);
            else
                yield return [view];
        // Coins come after all else, wherever they stood among the views, so their header has to
        // be the last of the others. Seven make rows of 3, 3 and 1.
        foreach (var row in coins.Chunk(InOneRow))
            yield return row;
    }

    /// <summary>A price must not frighten anybody who can't be charged.</summary>
    public static UIElement Notice(float top)
    {
        // The upper part stays free for what covers it, and the text is centred in the lowest
        // 0.66, hence half of "top" below the middle.
        var room = Room(PageRowWidth, top + 0.66f);
        return ContextsContainer.Get<IAPService>().IsForTesting ? room.With(AmountOnly(TestNotice, 0.66f), 0, -top / 2) : room;
    }

    /// <summary>
    /// The empty array must be tested first, as there is no views[0] to ask. Later views aren't
    /// looked at, so a row must not mix kinds.
    /// </summary>
    private static Row KindOf(StoreViewModel[] views) => views.Length == 0 ? Row.Notice : views[0].StoreViewType switch
    {
        StoreViewType.CoinBundle => Row.Coins,
        StoreViewType.SpecialHeader or StoreViewType.BasicHeader or StoreViewType.CoinHeader => Row.Header,
        _ => Row.Bundle,
    };

    private static RowOf<StoreViewModel[]> Header()
    {
        var plate = Plate("", height: 1.05f);
        return Single(new(plate, view =>
        {
            plate.Text = view.HeaderText;
            plate.Arrange();
        }));
    }

    private static RowOf<StoreViewModel[]> Single(RowOf<StoreViewModel> row) => new(row.Element, views => row.Show(views[0]));
}
