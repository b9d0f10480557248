/*
 * Builds the store's lists anew on each call, from what StoreModelService offers at that time. The
 * home and pop-up lists share GetViews and differ in the section titles alone, while the preview
 * follows configured ids. Both ways use ViewOf to choose how a permanent bundle looks.
 */
using Modules.Contexts.Application.Ads;
using Modules.Contexts.Application.Purchases;

namespace Modules.Contexts.Home.Store;

public enum StoreViewType
{
    BasicHeader = 0,
    BasicBundle = 1,
    SpecialHeader = 2,
    SpecialBundle = 3,
    CoinHeader = 4,
    CoinBundle = 5,
    BasicBundleWithNoAds = 6,
}

/// <summary>One thing in the store: a bundle, or the title of a section.</summary>
public sealed record StoreViewModel(StoreViewType StoreViewType, StoreBundleModel? Bundle = null)
{
    public string HeaderText => StoreViewType switch
    {
        StoreViewType.BasicHeader => "Bundles",
        StoreViewType.SpecialHeader => "Special Offers",
        StoreViewType.CoinHeader => "Coins",
        _ => (Bundle as MixedBundleModel)?.HeaderText ?? "",
    };
}

/// <summary>What stands in the store at this moment, from top to bottom.</summary>
public sealed class StoreViewService(StoreModelService store, AdService ads, InAppPurchaseHistoryService history)
{
    public List<StoreViewModel> GetHomeStoreViews() => [.. GetViews(hasHeaders: true)];

    public List<StoreViewModel> GetPopupStoreViews() => [.. GetViews(hasHeaders: false)];

    /// <summary>Five, if the configuration chose them well.</summary>
    public List<StoreViewModel> GetPreviewStoreModelViews()
    {
        List<StoreViewModel> views = [];
        var ids = store.GetPreview5BundlesV2();
        // How many of the leading ids name permanent bundles; the rest name coin bundles. A
        // special offer takes the first place and brings its own id list, with one permanent
        // bundle instead of two.
        int bundles = 2;
        if (store.TryGetCurrentSpecialOffer(out var special))
        {
            views.Add(new(StoreViewType.SpecialBundle, special));
            ids = store.GetPreview4BundlesV2();
            bundles = 1;
        }

        // The index counts ids, not hits: with bundles at 2, ids 0 and 1 are looked up as
        // permanent and those from 2 on as coin bundles. An id unknown to its kind is skipped
        // without shifting the others, so the list gets shorter. A null id list counts as empty.
        foreach (var (index, id) in (ids ?? []).Index())
            if (index < bundles && store.TryGetPermanentStoreBundle(id, out var permanent))
                views.Add(ViewOf(permanent));
            else if (index >= bundles && store.TryGetCoinStoreBundle(id, out var coins))
                views.Add(new(StoreViewType.CoinBundle, coins));
        return views;
    }

    /// <summary>
    /// Without a current offer the special section is left out, title included. The other two
    /// titles appear even above an empty section.
    /// </summary>
    private IEnumerable<StoreViewModel> GetViews(bool hasHeaders)
    {
        if (store.TryGetCurrentSpecialOffer(out var special))
        {
            if (hasHeaders)
                yield return new(StoreViewType.SpecialHeader);
            yield return new(StoreViewType.SpecialBundle, special);
        }

        if (hasHeaders)
            yield return new(StoreViewType.BasicHeader);
        foreach (var permanent in store.GetPermanentBundles())
            yield return ViewOf(permanent);
        if (hasHeaders)
            yield return new(StoreViewType.CoinHeader);
        foreach (var coins in store.GetCoinBundles())
            yield return new(StoreViewType.CoinBundle, coins);
    }

    /// <summary>
    /// Same ad conditions as in StoreSeller.TryGrant, which adds the no-ads reward to queued
    /// purchases; keep the two in step, or the store shows something other than what it gives.
    /// </summary>
    private StoreViewModel ViewOf(StorePermanentBundleModel permanent) => new(
        ads.IsAnyAdsEnabledFromConfigExceptRewarded() && !history.HasNoAds() ? StoreViewType.BasicBundleWithNoAds : StoreViewType.BasicBundle, permanent);
}
