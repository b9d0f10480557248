using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Attribution;
using Modules.Contexts.Application.Reward;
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

    /// <summary>
    /// What it brings; whoever gives it says so here. It is kept with the purchase, to be given once more where another device's saved game
    /// takes the place of this one.
    /// </summary>
    public List<RewardModel> Contents { get; set; } = [];

    public Task ExecuteAsync()
    {
        var container = ContextsContainer.ApplicationContext!.Container;
        var history = container.GetInstance<InAppPurchaseHistoryService>()!;
        if (history.IsGranted(Purchase.TransactionId))
            return Task.CompletedTask;
        if (!ISeller.All.Exists(seller => seller.TryGrant(this)))
            throw new InvalidOperationException($"Nobody sells \"{ProductId}\".");
        container.GetInstance<IAPService>()!.TryGetIAPModel(ProductId, out var product);
        history.KeepGranted(new GrantedPurchase(Purchase.TransactionId, product?.DollarEquivalent ?? 0, Contents));
        // From here on the player has it, whatever else goes wrong.
        if (product is not null)
            Guard.Run(() => container.GetInstance<AdjustStatSender>()!.SendIAPStat(product));
        Guard.Run(() => container.GetInstance<SyncService>()!.TrySyncAllData(shouldFetchSegment: true));
        if (product is not null)
            Guard.Run(() => EventSender.Instance.SendInAppPurchaseEvent(
                product, ISeller.All.Max(seller => seller.GetRank(ProductId)), IAPOrigin, IAPReason));
        return Task.CompletedTask;
    }
}
