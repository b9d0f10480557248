using Modules.Contexts.Application.Purchases;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Store;

/// <summary>All that the store sells, in the order in which it shows it.</summary>
public sealed class StoreConfigModel
{
    /// <summary>Two permanent bundles and three of coins, for the short store.</summary>
    public List<string> Preview5BundlesV2 { get; set; } = [];

    /// <summary>One permanent bundle and three of coins, beside the special one.</summary>
    public List<string> Preview4BundlesV2 { get; set; } = [];

    /// <summary>Each can be bought once, one after another.</summary>
    public List<StoreSpecialBundleModel> StoreSpecialBundles { get; set; } = [];

    public List<StorePermanentBundleModel> StorePermanentBundles { get; set; } = [];

    public List<StoreBundleModel> StoreBundles { get; set; } = [];
}

/// <summary>Coins. The base of the other two.</summary>
public class StoreBundleModel
{
    [Newtonsoft.Json.JsonProperty("IAPModel")]
    public IAPConfigModel IAPConfigModel { get; set; } = new();

    [Bounds(0, 1_000_000)]
    public int CoinAmount { get; set; }

    public int PictureId { get; set; }
}

/// <summary>Coins with other things.</summary>
public abstract class MixedBundleModel : StoreBundleModel
{
    /// <summary>"-30%": must be true against the store's own prices.</summary>
    public string DiscountText { get; set; } = "";

    [Bounds(0, 24 * 30)]
    public int LifeDurationInHours { get; set; }

    [Bounds(0, 1000)]
    public int ShuffleAmount { get; set; }

    [Bounds(0, 1000)]
    public int MagnetAmount { get; set; }

    [Bounds(0, 1000)]
    public int SuperUndoAmount { get; set; }

    [Bounds(0, 1000)]
    public int UndoAmount { get; set; }

    public string HeaderText { get; set; } = "";
}

public sealed class StoreSpecialBundleModel : MixedBundleModel
{
    /// <summary>On sale until one of this rank or a higher one was bought.</summary>
    [Bounds(0, 1_000_000)]
    public int Rank { get; set; }
}

/// <summary>Whoever buys one sees no more adverts between levels.</summary>
public sealed class StorePermanentBundleModel : MixedBundleModel
{
    public bool IsPopular { get; set; }

    public bool IsBest { get; set; }
}
