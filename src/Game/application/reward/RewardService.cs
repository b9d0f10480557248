using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Inventory;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Reward;

/// <summary>
/// Grants rewards: at once, or queued, to be shown later. A queued reward is in the inventory as pending from the same moment, so
/// that it survives when the game ends before it was shown.
/// </summary>
public sealed class RewardService(InventoryService inventory) : IRestartableService
{
    private RewardQueue _rewardQueue = null!;
    private BulkRewardQueue _bulkRewardQueue = null!;

    public void Initialize()
    {
        _rewardQueue = new RewardQueue();
        _bulkRewardQueue = new BulkRewardQueue();
    }

    public void GiveDirectlyReward(CurrencyEarnReason reason, RewardModel reward) => GiveDirectlyRewards(reason, [reward]);

    public void GiveDirectlyRewards(CurrencyEarnReason reason, List<RewardModel> rewards)
    {
        foreach (var reward in Opened(rewards))
            if (reward.IsDurationBased())
                inventory.EarnLimitless(reward.CurrencyType, reward.TimeSpan);
            else
                inventory.Earn(reward.CurrencyType, reward.Amount);
        EventSender.Instance.SendEarnedEvent(reason, rewards);
    }

    public void QueueReward(CurrencyEarnReason reason, RewardModel reward) => QueueRewards(reason, [reward]);

    public void QueueRewards(CurrencyEarnReason reason, List<RewardModel> rewards)
    {
        foreach (var reward in rewards)
        {
            _rewardQueue.AddReward(reason, reward);
            Pend(reward);
        }

        EventSender.Instance.SendEarnedEvent(reason, rewards);
    }

    public void QueueBulkReward(CurrencyEarnReason reason, RewardModel reward) => QueueBulkRewards(reason, [reward]);

    /// <summary>Chests are opened here, so that what is shown is what was pended.</summary>
    public void QueueBulkRewards(CurrencyEarnReason reason, List<RewardModel> rewards)
    {
        rewards.ForEach(Pend);
        _bulkRewardQueue.AddRewards(reason, [.. Opened(rewards)]);
        EventSender.Instance.SendEarnedEvent(reason, rewards);
    }

    public bool HasBulkRewardByCurrencyEarnReason(CurrencyEarnReason reason) => _bulkRewardQueue.HasReward(reason);

    /// <summary>Adds everything that waits to be shown, without showing it. The queues forget it, or it would be paid twice.</summary>
    public void ApplyAllPending()
    {
        _rewardQueue.Clear();
        _bulkRewardQueue.Clear();
        inventory.ApplyAllPending();
    }

    private void Pend(RewardModel reward)
    {
        if (reward.Rewards is { Count: > 0 } contents)
            contents.ForEach(Pend);
        else if (reward.IsDurationBased())
            inventory.PendingLimitless(reward.CurrencyType, reward.TimeSpan);
        else
            inventory.Pending(reward.CurrencyType, reward.Amount);
    }

    /// <summary>The rewards with chests replaced by what is in them. An empty chest gives nothing.</summary>
    private static IEnumerable<RewardModel> Opened(List<RewardModel> rewards) =>
        rewards.SelectMany(reward => reward.Rewards is { Count: > 0 } contents ? Opened(contents)
            : reward.CurrencyType == CurrencyType.Chest ? [] : [reward]);
}
