using Modules.Infrastructure;

namespace Modules.Contexts.Application.Purchases;

/// <summary>
/// A service that sells something. It is found by this interface, in the order of registration: of two that sell the same product the
/// first one gives it, and the last one says what it is.
/// </summary>
public interface ISeller
{
    const int NoRank = -1;

    static List<ISeller> All => ContextsContainer.ApplicationContext!.Container.GetInstancesByInterfaceType<ISeller>();

    IEnumerable<IAPConfigModel> Products { get; }

    /// <summary>
    /// Gives the player what was bought, and records it in the <see cref="InAppPurchaseHistoryService"/>. False: it is somebody else's
    /// product, and nothing has happened.
    /// </summary>
    bool TryGrant(ApplyPurchaseSuccessCommand purchase);

    /// <summary>For reports: where the product stands in a row of offers, if it does.</summary>
    int GetRank(string productId) => NoRank;

    /// <summary>After a purchase whose rewards were only queued: shows them, if it was made with this seller and nobody else does.</summary>
    Task ShowRewards(IAPOrigin origin) => Task.CompletedTask;
}
