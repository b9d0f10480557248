using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Attribution;
using Modules.Contexts.Application.Sync;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Purchases;

/// <summary>Gives the player one purchase, once, wherever it was made. Fails when nobody sells the product.</summary>
public sealed class ApplyPurchaseSuccessCommand : ICommand
{
    public required StorePurchase Purchase { get; init; }

    public string ProductId => Purchase.ProductId;

    public IAPOrigin IAPOrigin { get; init; }

    public IAPReason IAPReason { get; init; }

    public bool GiveRewardsWithoutAnimation { get; init; }

    /// <summary>The shop told of it unasked: it was bought before the game ended last time.</summary>
    public bool IsWithoutRequest { get; init; }

    /// <summary>The player gets it at once, without a show.</summary>
    public bool IsDirect => IsWithoutRequest || GiveRewardsWithoutAnimation;

    public Task ExecuteAsync()
    {
        var container = ContextsContainer.ApplicationContext!.Container;
        var history = container.GetInstance<InAppPurchaseHistoryService>()!;
        if (history.IsGranted(Purchase.TransactionId))
            return Task.CompletedTask;
        if (!ISeller.All.Exists(seller => seller.TryGrant(this)))
            throw new InvalidOperationException($"Nobody sells \"{ProductId}\".");
        history.KeepGranted(Purchase.TransactionId);
        // From here on the player has it, whatever else goes wrong.
        container.GetInstance<IAPService>()!.TryGetIAPModel(ProductId, out var product);
        if (product is not null)
            Guard.Run(() => container.GetInstance<AdjustStatSender>()!.SendIAPStat(product));
        Guard.Run(() => container.GetInstance<SyncService>()!.TrySyncAllData(shouldFetchSegment: true));
        if (product is not null)
            Guard.Run(() => EventSender.Instance.SendInAppPurchaseEvent(
                product, ISeller.All.Max(seller => seller.GetRank(ProductId)), IAPOrigin, IAPReason));
        return Task.CompletedTask;
    }
}
