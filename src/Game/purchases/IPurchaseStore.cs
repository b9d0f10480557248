namespace Modules.Contexts.Application.Purchases;

/// <summary>Something paid for. The shop tells of it at every start until it is confirmed.</summary>
public sealed record StorePurchase(string TransactionId, string ProductId);

/// <summary>Whoever takes the money. It answers in its own time, through the listener.</summary>
public interface IPurchaseStore
{
    /// <summary>No money is taken here, and the store must say so.</summary>
    bool IsForTesting { get; }

    /// <summary>Opens the shop. Purchases that were never confirmed are told right after that.</summary>
    void Start(IReadOnlyCollection<IAPConfigModel> products, IPurchaseListener listener);

    void Buy(string productId);

    /// <summary>The player has it, and that is saved.</summary>
    void Confirm(StorePurchase purchase);

    /// <summary>Tells again of all that belongs to the player.</summary>
    void RestorePurchases();
}

public interface IPurchaseListener
{
    void OnInitialized(IReadOnlyCollection<IAPModel> products);

    void OnInitializeFailed(PurchaseFailureDescription failure);

    /// <summary>Something was bought, now or before the game ended last time.</summary>
    void ProcessPurchase(StorePurchase purchase);

    void OnPurchaseFailed(string productId, PurchaseFailureReason reason);

    void OnPurchaseFailed(string productId, PurchaseFailureDescription description);
}
