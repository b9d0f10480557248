using Modules.Contexts.Application.Inventory;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Reward;

/// <summary>An amount of a currency, a span of limitless time, or a chest with rewards in it.</summary>
public sealed class RewardModel
{
    public CurrencyType CurrencyType { get; set; }

    [Bounds(0, InventoryModel.MostOfAnything)]
    public int Amount { get; set; }

    /// <summary>Length of a limitless period; zero for a reward that is an amount.</summary>
    public TimeSpan TimeSpan { get; set; }

    /// <summary>What a chest holds.</summary>
    public List<RewardModel>? Rewards { get; set; }

    /// <summary>Which chest picture a chest shows.</summary>
    public int ChestType { get; set; }

    public bool IsDurationBased() => TimeSpan != TimeSpan.Zero;
}
