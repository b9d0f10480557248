/*
 * Turns a successful purchase into rewards. TryGrant looks the product up among the coin, special
 * and permanent bundles in turn, lists the contents with GetRewards, and hands them to Give, which
 * pays them out directly or queues them. For purchases made on the store's page, ShowRewards then
 * moves to the home page and asks RewardService to give the rewards under the same Shop reason.
 */
using Engine.Hosting;
using Engine.Time;
using Modules.Contexts.Application.Ads;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Purchases;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.Pages;
using Modules.Contexts.Home.Play;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Store;

/// <summary>Gives what was bought in the store: at once, or queued for whoever shows it.</summary>
public sealed class StoreSeller(
    StoreModelService store, RewardService rewards, InventoryService inventory, AdService ads, InAppPurchaseHistoryService history) : ISeller
{
    private const double SecondsToHome = 0.5;

    public IEnumerable<IAPConfigModel> Products => store.GetCoinBundles().Concat(store.GetSpecialBundles()).Concat(store.GetPermanentBundles())
        .Select(bundle => bundle.IAPConfigModel);

    /// <summary>
    /// The first kind of bundle that knows the product wins. When none does, the result is false
    /// and nothing has been granted, recorded or written to the command.
    /// </summary>
    public bool TryGrant(ApplyPurchaseSuccessCommand purchase)
    {
        if (store.TryGetCoinStoreBundle(purchase.ProductId, out var coins))
        {
            Give(purchase, GetRewards(coins));
            history.RecordInAppPurchase(coins.IAPConfigModel.DollarEquivalent, bundleContainsNoAds: false);
        }
        else if (store.TryGetSpecialStoreBundle(purchase.ProductId, out var special))
        {
            store.SaveCurrentOfferRank(special.Rank);
            Give(purchase, GetRewards(special));
            history.RecordInAppPurchase(special.IAPConfigModel.DollarEquivalent, bundleContainsNoAds: false);
        }
        else if (store.TryGetPermanentStoreBundle(purchase.ProductId, out var permanent))
        {
            var contents = GetRewards(permanent);
            // The no-ads entry joins a queued purchase alone, and just while ads are configured
            // and not yet removed. HasNoAds is asked before this purchase is recorded below, so it
            // answers for earlier purchases.
            if (!purchase.IsDirect && !history.HasNoAds() && ads.IsAnyAdsEnabledFromConfigExceptRewarded())
                contents.Add(new RewardModel { CurrencyType = CurrencyType.NoAds, Amount = 1 });
            Give(purchase, contents);
            history.RecordInAppPurchase(permanent.IAPConfigModel.DollarEquivalent, bundleContainsNoAds: true);
        }
        else
        {
            return false;
        }

        return true;
    }

    public int GetRank(string productId) => store.GetRank(productId);

    /// <summary>Those of the store's page fly at home, where their counters are.</summary>
    public async Task ShowRewards(IAPOrigin origin)
    {
        // From any other origin nothing is given here, and queued rewards stay queued.
        if (origin is not (IAPOrigin.StorePreview or IAPOrigin.StoreExpanded))
            return;
        // Held until the method ends, even by an exception, so input stays blocked through the
        // swipe, the delay and the giving of the rewards.
        using var block = new InputBlock();
        SignalBus.Get<SwipeScreenToIndexSignal>().Invoke(PageType.Home);
        await World.Current.Time.Delay(SecondsToHome);
        // Lives that are still in the air don't count yet, and nobody shall be offered some right after buying them.
        if (inventory.DoesEnoughVisibleCurrency(CurrencyType.Life, 1))
            block.AllowOnly<PlayButton>();
        await rewards.GiveAllRewards(CurrencyEarnReason.Shop);
    }

    /// <summary>What is in a bundle, in the order in which it is shown.</summary>
    public static List<RewardModel> GetRewards(StoreBundleModel bundle)
    {
        List<RewardModel> all = [new() { CurrencyType = CurrencyType.Coin, Amount = bundle.CoinAmount }];
        if (bundle is MixedBundleModel mixed)
            all.AddRange(
            [
                new() { CurrencyType = CurrencyType.Life, TimeSpan = TimeSpan.FromHours(mixed.LifeDurationInHours) },
                new() { CurrencyType = CurrencyType.Undo, Amount = mixed.UndoAmount },
                new() { CurrencyType = CurrencyType.Shuffle, Amount = mixed.ShuffleAmount },
                new() { CurrencyType = CurrencyType.Magnet, Amount = mixed.MagnetAmount },
                new() { CurrencyType = CurrencyType.SuperUndo, Amount = mixed.SuperUndoAmount },
            ]);
        // Drops what the bundle doesn't contain: 500 coins, 2 undos and 0 shuffles leave coins and
        // undos but no shuffle entry. The life entry sets a TimeSpan and no Amount, so it relies
        // on IsDurationBased to stay.
        return all.FindAll(reward => reward.Amount > 0 || reward.IsDurationBased());
    }

    private void Give(ApplyPurchaseSuccessCommand purchase, List<RewardModel> contents)
    {
        // The command gets the very list that is given or queued, so its holder can read what was
        // granted.
        purchase.Contents = contents;
        if (purchase.IsDirect)
            rewards.GiveDirectlyRewards(CurrencyEarnReason.Shop, contents);
        else
            rewards.QueueRewards(CurrencyEarnReason.Shop, contents);
    }
}
