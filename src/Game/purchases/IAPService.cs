using System.Diagnostics.CodeAnalysis;
using Modules.Contexts.Application.Reward;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Purchases;

/// <summary>All that the game sells, and the way to buy it.</summary>
public sealed class IAPService(IAPManager manager, InAppPurchaseHistoryService history) : IDataInitializable
{
    private readonly IAPHandler _handler = new(manager);

    /// <summary>No money is taken.</summary>
    public bool IsForTesting => manager.IsForTesting;

    /// <summary>Not earlier: what was bought before the last end is given now, and a copy from the backend would take it back.</summary>
    public void InitializeData()
    {
        GiveOwed();
        manager.InitializePurchasing([.. CollectIAPConfigModels().Values]);
    }

    /// <summary>Gives what was paid for in another saved game of the player.</summary>
    public void GiveOwed() => history.GiveOwed(ContextsContainer.Get<RewardService>());

    /// <summary>True when it was bought and given; what has to be said about it was said. Touches are blocked meanwhile.</summary>
    /// <param name="productId">As in the configuration.</param>
    /// <param name="iapOrigin">Where it is bought.</param>
    /// <param name="iapReason">Why the player is there.</param>
    /// <param name="giveRewardsWithoutAnimation">Otherwise the rewards wait in their queue for somebody to show them.</param>
    public Task<bool> ProcessPurchase(string? productId, IAPOrigin iapOrigin, IAPReason iapReason, bool giveRewardsWithoutAnimation) =>
        _handler.OnClickButton(productId, iapOrigin, iapReason, giveRewardsWithoutAnimation);

    public bool TryGetIAPModel(string productId, [NotNullWhen(true)] out IAPModel? iapModel) => manager.IAPModels.TryGetValue(productId, out iapModel);

    private static Dictionary<string, IAPConfigModel> CollectIAPConfigModels()
    {
        var products = new Dictionary<string, IAPConfigModel>();
        foreach (var seller in ISeller.All)
            foreach (var product in seller.Products)
                products[product.ProductId] = product;
        return products;
    }
}
