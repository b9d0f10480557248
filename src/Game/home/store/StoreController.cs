/*
 * The store as a page of home: a wall with the whole list, an awning over its upper end and the
 * counters. The list is filled when the page starts, and again when the store is initialized or a
 * purchase completes, each time from fresh views.
 */
using Engine.Scenes;
using Modules.Contexts.Home.Pages;
using Modules.Infrastructure;
using Modules.Infrastructure.Lists;

namespace Modules.Contexts.Home.Store;

/// <summary>The store's page at home.</summary>
public sealed class StoreController(ListView<StoreViewModel[]> list) : Component
{
    /// <summary>What the awning covers of a list that begins at its <see cref="Top"/>.</summary>
    public const float AwningRoom = 0.95f;

    public const float Top = 8.2f;

    private const float End = -7.75f;

    public static GameObject Create()
    {
        // The window reaches from Top to End, 15.95 high, so its object sits at their middle,
        // 0.225.
        var list = StoreList.Create(new(Kit.PageRowWidth + 0.3f, Top - End), AwningRoom);
        return PageLook.Wall().With(new StoreController(list)).Add(
            new GameObject("Place").At(0, (Top + End) / 2).Add(list.Object),
            PageLook.Awning(),
            PageLook.Counters());
    }

    protected override void OnStarted()
    {
        Fill();
        SignalBus.Get<StoreInitializedSignal>().Subscribe(Fill);
        SignalBus.Get<PurchaseCompletedSignal>().Subscribe(OnPurchaseCompleted);
    }

    /// <summary>
    /// Refills after a purchase that failed too; the flag is there only to fit the signal.
    /// </summary>
    private void OnPurchaseCompleted(bool isBought) => Fill();

    private void Fill() => list.Fill(StoreList.RowsOf(ContextsContainer.Get<StoreViewService>().GetHomeStoreViews()));
}
