using Modules.Contexts.Application.Inventory;

namespace Modules.Contexts.Application.Reward;

/// <summary>Adds up rewards of one currency. Amounts and spans of limitless time stay apart, and the rewards themselves as they are.</summary>
public static class RewardUtil
{
    public static List<RewardModel> MergeRewards(IEnumerable<RewardModel> rewards) => [.. Groups(rewards).Select(Sum)];

    /// <summary>Replaces chests by what is in them.</summary>
    public static List<RewardModel> MergeRewardsWithChests(IReadOnlyList<RewardModel> rewards) =>
        MergeRewards(rewards.Where(reward => reward.CurrencyType != CurrencyType.Chest)
            .Concat(rewards.Where(reward => reward.CurrencyType == CurrencyType.Chest).SelectMany(chest => chest.Rewards ?? [])));

    internal static IEnumerable<IGrouping<(CurrencyType Type, bool IsSpan), RewardModel>> Groups(IEnumerable<RewardModel> rewards) =>
        rewards.GroupBy(reward => (reward.CurrencyType, reward.IsDurationBased()));

    internal static RewardModel Sum(IGrouping<(CurrencyType Type, bool IsSpan), RewardModel> group) => new()
    {
        CurrencyType = group.Key.Type,
        Amount = group.Sum(reward => reward.Amount),
        TimeSpan = group.Aggregate(TimeSpan.Zero, (sum, reward) => sum + reward.TimeSpan),
        Rewards = [.. group.SelectMany(reward => reward.Rewards ?? [])],
    };
}

public static class RewardModelUtil
{
    /// <summary>The same, but a reward that is alone in its kind is the very one that was given, with its own chest.</summary>
    public static List<RewardModel> MergeRewards(IEnumerable<RewardModel> rewards) =>
        [.. RewardUtil.Groups(rewards).Select(group => group.Count() == 1 ? group.First() : RewardUtil.Sum(group))];
}
