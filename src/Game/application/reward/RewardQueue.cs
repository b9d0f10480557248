using Modules.Contexts.Application.Inventory;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Reward;

public sealed record RewardQueueModel(RewardModel RewardModel, CurrencyEarnReason CurrencyEarnReason);

/// <summary>Granted rewards that still wait to be shown one by one, oldest first.</summary>
public sealed class RewardQueue
{
    private readonly List<RewardQueueModel> _rewards = [];

    /// <summary>For which reasons something waits.</summary>
    public IReadOnlyList<CurrencyEarnReason> Reasons => [.. _rewards.Select(waiting => waiting.CurrencyEarnReason).Distinct()];

    public int Coins => _rewards.Sum(waiting => waiting.RewardModel.CurrencyType == CurrencyType.Coin ? waiting.RewardModel.Amount : 0);

    public void AddReward(CurrencyEarnReason reason, RewardModel reward) => _rewards.Add(new RewardQueueModel(reward, reason));

    public int Count(CurrencyEarnReason reason) => _rewards.Count(waiting => waiting.CurrencyEarnReason == reason);

    /// <summary>The oldest of those that were earned for this reason.</summary>
    public RewardModel GetNextReward(CurrencyEarnReason reason)
    {
        int index = _rewards.FindIndex(waiting => waiting.CurrencyEarnReason == reason);
        if (index < 0)
        {
            var failure = new InvalidOperationException("RewardQueue is empty");
            FirebaseCrashlyticsWrapper.LogExceptionImportant(failure);
            throw failure;
        }

        var next = _rewards[index].RewardModel;
        _rewards.RemoveAt(index);
        return next;
    }

    /// <summary>Newest first.</summary>
    public List<RewardModel> GetAndRemoveRewardsByEarnReasons(params ReadOnlySpan<CurrencyEarnReason> reasons)
    {
        List<RewardModel> taken = [];
        for (int i = _rewards.Count - 1; i >= 0; i--)
        {
            if (!reasons.Contains(_rewards[i].CurrencyEarnReason))
                continue;
            taken.Add(_rewards[i].RewardModel);
            _rewards.RemoveAt(i);
        }

        return taken;
    }

    public void Clear() => _rewards.Clear();
}

/// <summary>Granted rewards that are shown together, by the reason they were earned for.</summary>
public sealed class BulkRewardQueue
{
    private readonly Dictionary<CurrencyEarnReason, List<RewardModel>> _rewards = [];

    public void AddReward(CurrencyEarnReason reason, RewardModel reward) => AddRewards(reason, [reward]);

    public void AddRewards(CurrencyEarnReason reason, List<RewardModel> rewards)
    {
        if (!_rewards.TryGetValue(reason, out var list))
            _rewards[reason] = list = [];
        list.AddRange(rewards);
    }

    public IReadOnlyList<CurrencyEarnReason> Reasons => [.. _rewards.Where(waiting => waiting.Value.Count > 0).Select(waiting => waiting.Key)];

    public bool HasReward(CurrencyEarnReason reason) => _rewards.ContainsKey(reason);

    public int CoinsExceptFor(CurrencyEarnReason reason) => _rewards.Where(waiting => waiting.Key != reason)
        .Sum(waiting => waiting.Value.Sum(reward => reward.CurrencyType == CurrencyType.Coin ? reward.Amount : 0));

    /// <summary>The one that was added last, or none.</summary>
    public RewardModel? TakeLatest(CurrencyEarnReason reason)
    {
        if (!_rewards.TryGetValue(reason, out var list))
            return null;
        var latest = list[^1];
        list.RemoveAt(list.Count - 1);
        if (list.Count == 0)
            _rewards.Remove(reason);
        return latest;
    }

    public List<RewardModel> GetAndRemoveRewardsByEarnReason(CurrencyEarnReason reason) =>
        _rewards.Remove(reason, out var list) ? list : [];

    public void Clear() => _rewards.Clear();
}
