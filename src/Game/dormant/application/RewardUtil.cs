/*
 * Merges rewards so that a currency type appears once in the result, in two ways that differ in
 * ownership. RewardUtil builds new models and leaves its input as it was; its chest variant swaps
 * chests for their contents, one level deep, before the same merge. RewardModelUtil adds into the
 * first model it meets of a currency, so the caller's objects change.
 */
using Modules.Contexts.Application.Inventory;

namespace Modules.Contexts.Application.Reward;

/// <summary>Adds up rewards of one currency.</summary>
public static class RewardUtil
{
    /// <summary>
    /// Currencies keep the order of their first appearance. Nested rewards are joined, not merged
    /// among themselves, and a null list counts as empty.
    /// </summary>
    public static List<RewardModel> MergeRewards(IEnumerable<RewardModel> rewards) =>
        [.. rewards.GroupBy(reward => reward.CurrencyType).Select(group => new RewardModel
        {
            CurrencyType = group.Key,
            Amount = group.Sum(reward => reward.Amount),
            TimeSpan = group.Aggregate(TimeSpan.Zero, (sum, reward) => sum + reward.TimeSpan),
            Rewards = [.. group.SelectMany(reward => reward.Rewards ?? [])],
        })];

    /// <summary>Replaces chests by what is in them.</summary>
    public static List<RewardModel> MergeRewardsWithChests(IReadOnlyList<RewardModel> rewards) =>
        MergeRewards(rewards.Where(reward => reward.CurrencyType != CurrencyType.Chest)
            .Concat(rewards.Where(reward => reward.CurrencyType == CurrencyType.Chest).SelectMany(chest => chest.Rewards ?? [])));
}

public static class RewardModelUtil
{
    /// <summary>Adds later rewards of a currency to the first one, which is changed in place.</summary>
    public static List<RewardModel> MergeRewards(IEnumerable<RewardModel> rewards)
    {
        List<RewardModel> merged = [];
        // Two rewards of 50 in one currency leave the first at 100; running this again over the
        // same objects makes it 150.
        foreach (var reward in rewards)
            if (merged.Find(first => first.CurrencyType == reward.CurrencyType) is not { } known)
                merged.Add(reward);
            else if (known.IsDurationBased())
                known.TimeSpan += reward.TimeSpan;
            else
                known.Amount += reward.Amount;
        return merged;
    }
}
