/*
 * Answers what the store sells, from the remote config, and keeps the one thing that has to be
 * saved: the rank of the special bundles already bought. The offer on sale follows from both, as
 * the first special bundle whose rank lies above the saved one. Saving a rank is thus what moves
 * the player on to the next offer.
 */
using System.Diagnostics.CodeAnalysis;
using Modules.Contexts.Application.Purchases;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Application.Sync;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Store;

public sealed class StoreModel
{
    /// <summary>Of the special bundle that was bought last.</summary>
    [Bounds(0, 1_000_000)]
    public int CurrentSpecialOfferRank { get; set; }
}

/// <summary>What the store sells, and which special bundle is next.</summary>
public sealed class StoreModelService(ISaveLoad<StoreModel> saveLoad, RemoteConfigs remoteConfigs)
    : SavedService<StoreModel>(saveLoad, "StoreModel"), IInitializable
{
    /// <summary>
    /// Looked up at each call and not kept, so a config that is replaced later counts at once.
    /// </summary>
    private StoreConfigModel Config => remoteConfigs.FirebaseRemoteConfigs.StoreConfigModel;

    public List<StoreBundleModel> GetCoinBundles() => Config.StoreBundles;

    public List<StoreSpecialBundleModel> GetSpecialBundles() => Config.StoreSpecialBundles;

    public List<StorePermanentBundleModel> GetPermanentBundles() => Config.StorePermanentBundles;

    /// <summary>
    /// The preview needs exactly five ids; any other number counts as no preview, and gives null.
    /// The same goes for the four below.
    /// </summary>
    public List<string>? GetPreview5BundlesV2() => Config.Preview5BundlesV2 is { Count: 5 } ids ? ids : null;

    public List<string>? GetPreview4BundlesV2() => Config.Preview4BundlesV2 is { Count: 4 } ids ? ids : null;

    public bool TryGetCoinStoreBundle(string productId, [NotNullWhen(true)] out StoreBundleModel? bundle) =>
        TryGetBundle(GetCoinBundles(), productId, out bundle);

    public bool TryGetSpecialStoreBundle(string productId, [NotNullWhen(true)] out StoreSpecialBundleModel? bundle) =>
        TryGetBundle(GetSpecialBundles(), productId, out bundle);

    public bool TryGetPermanentStoreBundle(string productId, [NotNullWhen(true)] out StorePermanentBundleModel? bundle) =>
        TryGetBundle(GetPermanentBundles(), productId, out bundle);

    /// <summary>The first one that is still ahead of the player.</summary>
    public bool TryGetCurrentSpecialOffer([NotNullWhen(true)] out StoreSpecialBundleModel? bundle) =>
        (bundle = GetSpecialBundles().Find(special => special.Rank > LoadCurrentOfferRank())) is not null;

    /// <summary>A purchase that arrives late opens nothing again.</summary>
    public void SaveCurrentOfferRank(int rank)
    {
        // The rank only rises: after 20 was bought, a late 10 leaves it at 20.
        Model.CurrentSpecialOfferRank = Math.Max(rank, Model.CurrentSpecialOfferRank);
        Mark();
    }

    /// <summary>
    /// 0 until something was bought, so a special bundle needs a rank of at least 1 to be offered.
    /// The first match in the config's order wins, not the lowest rank, so the list should be
    /// sorted by rank: with 10, 20, 30 and a saved 10 it is 20, and with a saved 30 there is none.
    /// </summary>
    public int LoadCurrentOfferRank() => Model.CurrentSpecialOfferRank;

    /// <summary>For reports: -1 for all but special bundles.</summary>
    public int GetRank(string productId) => TryGetSpecialStoreBundle(productId, out var special) ? special.Rank : ISeller.NoRank;

    /// <summary>
    /// Ids must match exactly, case included. If two bundles share an id, the first one is found.
    /// </summary>
    private static bool TryGetBundle<T>(List<T> bundles, string productId, [NotNullWhen(true)] out T? bundle)
        where T : StoreBundleModel =>
        (bundle = bundles.Find(each => each.IAPConfigModel.ProductId == productId)) is not null;
}
