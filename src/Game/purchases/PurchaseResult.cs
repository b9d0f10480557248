namespace Modules.Contexts.Application.Purchases;

/// <summary>Why the shop refused.</summary>
public enum PurchaseFailureReason
{
    PurchasingUnavailable = 0,
    ExistingPurchasePending = 1,
    ProductUnavailable = 2,
    SignatureInvalid = 3,
    UserCancelled = 4,
    PaymentDeclined = 5,
    DuplicateTransaction = 6,
    Unknown = 7,
}

/// <summary>Why the game didn't even ask the shop.</summary>
public enum StorePurchaseFailureReason
{
    NotInitialized = 1,
    NotRequestedInApp = 2,
    ProductIdIsNull = 3,
    ProductIdIsNotAvailableToPurchaseSomehow = 4,
}

/// <summary>A refusal in the shop's own words.</summary>
public sealed record PurchaseFailureDescription(PurchaseFailureReason Reason, string Message);

/// <summary>How one purchase went: what was bought, or one reason why not.</summary>
public sealed class PurchaseResult
{
    private PurchaseResult()
    {
    }

    /// <summary>Paid for, and still to be given to the player.</summary>
    public StorePurchase? Purchase { get; private init; }

    public bool IsSuccess => Purchase is not null;

    public PurchaseFailureDescription? PurchaseFailureDescription { get; private init; }

    public PurchaseFailureReason? PurchaseFailureReason { get; private init; }

    public StorePurchaseFailureReason? StorePurchaseFailureReason { get; private init; }

    public static PurchaseResult Success(StorePurchase purchase) => new() { Purchase = purchase };

    public static PurchaseResult Fail(StorePurchaseFailureReason reason) => new() { StorePurchaseFailureReason = reason };

    public static PurchaseResult Fail(PurchaseFailureDescription description) => new() { PurchaseFailureDescription = description };

    public static PurchaseResult Fail(PurchaseFailureReason reason) => new() { PurchaseFailureReason = reason };

    public string GetFailReason() =>
        PurchaseFailureDescription?.Message ?? PurchaseFailureReason?.ToString() ?? StorePurchaseFailureReason?.ToString() ?? "Unknown";

    public PurchaseFailureReason GetPurchaseFailureReason() =>
        PurchaseFailureDescription?.Reason ?? PurchaseFailureReason ?? Purchases.PurchaseFailureReason.Unknown;
}
