using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Reward;

namespace Modules.Contexts.Application.Analytics;

/// <summary>The seven amounts in which events report rewards; chests count by what is in them.</summary>
internal static class RewardAmounts
{
    /// <summary>For reports that are also sent where nothing is given.</summary>
    public static IEnumerable<KeyValuePair<string, object>> IfAny(List<RewardModel>? rewards) => rewards is { Count: > 0 } ? Of(rewards) : [];

    public static IEnumerable<KeyValuePair<string, object>> Of(List<RewardModel> rewards)
    {
        var all = rewards.SelectMany(reward => reward.CurrencyType == CurrencyType.Chest ? reward.Rewards ?? [] : [reward]).ToList();
        yield return Amount("coin", CurrencyType.Coin);
        yield return Amount("undo", CurrencyType.Undo);
        yield return Amount("shuffle", CurrencyType.Shuffle);
        yield return Amount("super_undo", CurrencyType.SuperUndo);
        yield return Amount("magnet", CurrencyType.Magnet);
        yield return new("life_in_seconds", Lives(timed: true).Sum(reward => (int)reward.TimeSpan.TotalSeconds));
        yield return new("life", Lives(timed: false).Sum(reward => reward.Amount));

        KeyValuePair<string, object> Amount(string name, CurrencyType type) =>
            new(name, all.Where(reward => reward.CurrencyType == type).Sum(reward => reward.Amount));

        IEnumerable<RewardModel> Lives(bool timed) =>
            all.Where(reward => reward.CurrencyType == CurrencyType.Life && reward.IsDurationBased() == timed);
    }
}
