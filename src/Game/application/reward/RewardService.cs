using System.Numerics;
using Engine.Animation;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Inventory;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Reward;

/// <summary>
/// Grants rewards: at once, or queued, to be shown later. A queued reward is in the inventory as pending from the same moment, so
/// that it survives when the game ends before it was shown. Whoever shows it takes its entry out of the queue, by the reason it was earned
/// for.
/// </summary>
public sealed class RewardService(
    InventoryService inventory, RewardAnimationService rewardAnimationService, BulkRewardAnimationService bulkRewardAnimationService)
    : IRestartableService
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

    /// <summary>Chests are opened here, so that what is shown is what was pended.</summary>
    public void QueueRewards(CurrencyEarnReason reason, List<RewardModel> rewards)
    {
        foreach (var reward in Pended(rewards))
            _rewardQueue.AddReward(reason, reward);
        EventSender.Instance.SendEarnedEvent(reason, rewards);
    }

    public void QueueBulkReward(CurrencyEarnReason reason, RewardModel reward) => QueueBulkRewards(reason, [reward]);

    /// <summary>They are shown together, on a screen of their own.</summary>
    public void QueueBulkRewards(CurrencyEarnReason reason, List<RewardModel> rewards)
    {
        _bulkRewardQueue.AddRewards(reason, Pended(rewards));
        EventSender.Instance.SendEarnedEvent(reason, rewards);
    }

    public bool HasBulkRewardByCurrencyEarnReason(CurrencyEarnReason reason) => _bulkRewardQueue.HasReward(reason);

    /// <summary>Lets the oldest queued reward fly to its counter.</summary>
    public Tween GiveNextReward() => rewardAnimationService.PlayRewardAnimationAndEarnOnAnimationComplete(_rewardQueue.GetNextReward());

    public Task GiveNextRewardAsync() => GiveNextReward().Wait();

    public Task GiveNextRewardFromPosition(Vector3 position) =>
        rewardAnimationService.PlayRewardAnimationAndEarnOnAnimationComplete(_rewardQueue.GetNextReward(), position).Wait();

    /// <summary>One after another. What is queued meanwhile waits for the next time.</summary>
    public async Task GiveAllRewards()
    {
        for (int left = _rewardQueue.Count(); left > 0 && _rewardQueue.Count() > 0; left--)
            await GiveNextRewardAsync();
    }

    /// <summary>The coins of the last won level, and those that a video added, in one flight.</summary>
    public Tween GiveLevelCoinRewards() => GiveCoins(null, CurrencyEarnReason.LevelWin, CurrencyEarnReason.Rewarded2XCoin);

    public Tween GiveCoinRewardWithAnimation(Vector3 position, CurrencyEarnReason reason) => GiveCoins(position, reason);

    /// <summary>Ends when the player has collected all that waits for this reason, and it has landed.</summary>
    /// <param name="show">Where the rewards stand and what they come out of.</param>
    public async Task GiveBulkRewards(CurrencyEarnReason reason, RewardShow? show = null)
    {
        if (_bulkRewardQueue.GetAndRemoveRewardsByEarnReason(reason) is { Count: > 0 } rewards)
            await bulkRewardAnimationService.ShowRewards(rewards, reason, show);
    }

    /// <summary>
    /// Adds everything that waits to be shown, without showing it, and what is on its way. The queues forget it, or it would be paid twice.
    /// </summary>
    public void ApplyAllPending()
    {
        rewardAnimationService.LandAll();
        _rewardQueue.Clear();
        _bulkRewardQueue.Clear();
        inventory.ApplyAllPending();
    }

    private Tween GiveCoins(Vector3? position, params ReadOnlySpan<CurrencyEarnReason> reasons) =>
        rewardAnimationService.PlayRewardAnimationAndEarnOnAnimationComplete(
            new RewardModel
            {
                CurrencyType = CurrencyType.Coin,
                Amount = _rewardQueue.GetAndRemoveRewardsByEarnReasons(reasons).Sum(reward => reward.Amount),
            },
            position);

    private List<RewardModel> Pended(List<RewardModel> rewards)
    {
        List<RewardModel> opened = [.. Opened(rewards)];
        foreach (var reward in opened)
            if (reward.IsDurationBased())
                inventory.PendingLimitless(reward.CurrencyType, reward.TimeSpan);
            else
                inventory.Pending(reward.CurrencyType, reward.Amount);
        return opened;
    }

    /// <summary>The rewards with chests replaced by what is in them. An empty chest gives nothing.</summary>
    private static IEnumerable<RewardModel> Opened(List<RewardModel> rewards) =>
        rewards.SelectMany(reward => reward.Rewards is { Count: > 0 } contents ? Opened(contents)
            : reward.CurrencyType == CurrencyType.Chest ? [] : [reward]);
}
