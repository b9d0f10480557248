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

    /// <summary>
    /// Given to the player, but the shop may not know that yet. Saved together with what was given: a purchase that the shop tells of once
    /// more is not given twice.
    /// </summary>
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

    public bool IsGranted(string transactionId) => Model.GrantedTransactions.Contains(transactionId);

    public void KeepGranted(string transactionId)
    {
        Model.GrantedTransactions.Add(transactionId);
        Mark();
    }

    /// <summary>The shop knows it now and will not tell of it again.</summary>
    public void ForgetGranted(string transactionId)
    {
        if (Model.GrantedTransactions.Remove(transactionId))
            Mark();
    }

    private void OnAdsDisabledFromBackend(bool isAdsDisabled) => SetAdsDisabledState(isAdsDisabled);
}
