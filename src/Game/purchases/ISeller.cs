namespace Modules.Contexts.Application.Purchases;

/// <summary>
/// A service that sells something. It is found by this interface, in the order of registration: of two that sell the same product the
/// first one gives it, and the last one says what it is.
/// </summary>
public interface ISeller
{
    IEnumerable<IAPConfigModel> Products { get; }

    /// <summary>
    /// Gives the player what was bought, and records it in the <see cref="InAppPurchaseHistoryService"/>. False: it is somebody else's
    /// product, and nothing has happened.
    /// </summary>
    bool TryGrant(ApplyPurchaseSuccessCommand purchase);
}
