/*
 * Holds what one purchase brought in a form that can be saved and given again. The constructor
 * flattens the rewards into amounts by currency and one duration, and GetContents turns these back
 * into rewards when the purchase is owed to another saved game.
 */
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Reward;
using Modules.Infrastructure;
using Newtonsoft.Json;

namespace Modules.Contexts.Application.Purchases;

/// <summary>One purchase and all that it brought, whatever its product brings by now.</summary>
public sealed class GrantedPurchase
{
    /// <summary>
    /// Json.NET then starts from an empty object and fills the properties, without running the loop
    /// below.
    /// </summary>
    [JsonConstructor]
    public GrantedPurchase()
    {
    }

    public GrantedPurchase(string transactionId, float dollars, List<RewardModel> contents)
    {
        (TransactionId, Dollars) = (transactionId, dollars);
        // Merged first, because the assignments replace: 50 and 100 of one currency, left apart,
        // would end as 100.
        foreach (var reward in RewardUtil.MergeRewardsWithChests(contents))
            if (reward.IsDurationBased())
                LimitlessLives = reward.TimeSpan;
            else
                Amounts[(int)reward.CurrencyType] = reward.Amount;
    }

    public string TransactionId { get; set; } = "";

    [Bounds(0, 1000)]
    public float Dollars { get; set; }

    /// <summary>By currency number.</summary>
    [Bounds(0, InventoryModel.MostOfAnything)]
    public Dictionary<int, int> Amounts { get; set; } = [];

    public TimeSpan LimitlessLives { get; set; }

    public List<RewardModel> GetContents() =>
    [
        .. Amounts.Select(amount => new RewardModel { CurrencyType = (CurrencyType)amount.Key, Amount = amount.Value }),
        .. LimitlessLives > TimeSpan.Zero ? [new() { CurrencyType = CurrencyType.Life, TimeSpan = LimitlessLives }] : (List<RewardModel>)[],
    ];
}
