using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Application.Sync;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Purchases;

public sealed class InAppPurchaseHistoryModel
{
    [Bounds(0, 1_000_000)]
    public int InAppCount { get; set; }

    /// <summary>In US dollars.</summary>
    [Bounds(0, 100_000_000)]
    public float InAppLtv { get; set; }

    /// <summary>There are no more adverts between levels, for good.</summary>
    public bool IsAnyNormalBundlePurchased { get; set; }

    /// <summary>All that is in this saved game, and saved together with it: whoever tells of a purchase once more changes nothing.</summary>
    public List<GrantedPurchase> Purchases { get; set; } = [];

    /// <summary>Paid for, but in another saved game of the player, and still to be given in this one.</summary>
    public List<GrantedPurchase> Owed { get; set; } = [];

    /// <summary>From before purchases were kept: the numbers of those that had been given, while the shop might not know it yet.</summary>
    public List<string> GrantedTransactions { get; set; } = [];
}

/// <summary>What the player has bought so far.</summary>
public sealed class InAppPurchaseHistoryService(ISaveLoad<InAppPurchaseHistoryModel> saveLoad)
    : SavedService<InAppPurchaseHistoryModel>(saveLoad, "InAppPurchaseHistoryModel"), IDisposable
{
    public override void Initialize()
    {
        SignalBus.Get<AdsDisabledFromBackendSignal>().Subscribe(OnAdsDisabledFromBackend);
        base.Initialize();
    }

    public void Dispose() => SignalBus.Get<AdsDisabledFromBackendSignal>().Unsubscribe(OnAdsDisabledFromBackend);

    public void RecordInAppPurchase(float dollarEquivalent, bool bundleContainsNoAds)
    {
        Model.InAppCount++;
        Model.InAppLtv += dollarEquivalent;
        SetAdsDisabledState(bundleContainsNoAds);
    }

    public bool HasNoAds() => Model.IsAnyNormalBundlePurchased;

    public int GetInAppCount() => Model.InAppCount;

    public float GetInAppLtv() => Model.InAppLtv;

    public bool IsPayerUser() => Model.InAppCount > 0;

    /// <summary>Once they are off, they stay off.</summary>
    public void SetAdsDisabledState(bool isAdsDisabled)
    {
        Model.IsAnyNormalBundlePurchased |= isAdsDisabled;
        Mark();
    }

    /// <summary>The player has it, or is about to.</summary>
    public bool IsGranted(string transactionId) =>
        Model.Purchases.Concat(Model.Owed).Any(purchase => purchase.TransactionId == transactionId) || Model.GrantedTransactions.Contains(transactionId);

    public void KeepGranted(GrantedPurchase purchase)
    {
        Model.Purchases.Add(purchase);
        Mark();
    }

    /// <summary>A copy takes the place of all that this device has, but what was paid for here goes on.</summary>
    public override void OverwriteModelFromSync(string data)
    {
        var own = Model;
        base.OverwriteModelFromSync(data);
        TakeOver(own);
        SaveNow();
    }

    /// <summary>From a copy whose place this device's models are about to take.</summary>
    public void TakeOver(string copy)
    {
        if (CloudCopy.Read(copy).GetValueOrDefault(GetSyncName()) is { } data)
            TakeOver(Json.Read<InAppPurchaseHistoryModel>(data) ?? new InAppPurchaseHistoryModel());
    }

    /// <summary>Gives what was bought in another saved game of the player.</summary>
    public void GiveOwed(RewardService rewards)
    {
        var owed = Model.Owed;
        Model.Owed = [];
        foreach (var purchase in owed)
        {
            KeepGranted(purchase);
            RecordInAppPurchase(purchase.Dollars, bundleContainsNoAds: false);
            Guard.Run(() => rewards.GiveDirectlyAndShowLater(CurrencyEarnReason.Shop, purchase.GetContents()));
        }
    }

    private void TakeOver(InAppPurchaseHistoryModel other)
    {
        foreach (var purchase in other.Purchases.Concat(other.Owed))
            if (!IsGranted(purchase.TransactionId))
                Model.Owed.Add(purchase);
        SetAdsDisabledState(other.IsAnyNormalBundlePurchased);
    }

    private void OnAdsDisabledFromBackend(bool isAdsDisabled) => SetAdsDisabledState(isAdsDisabled);
}
