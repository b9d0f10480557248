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
    private const float SpeedOfSeveral = 1.45f;

    private static readonly CurrencyEarnReason[] LevelCoins = [CurrencyEarnReason.LevelWin, CurrencyEarnReason.Rewarded2XCoin];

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

    /// <summary>In hand at once, and still to be seen on the next way home, which pays nothing more.</summary>
    public void GiveDirectlyAndShowLater(CurrencyEarnReason reason, List<RewardModel> rewards)
    {
        GiveDirectlyRewards(reason, rewards);
        _bulkRewardQueue.AddRewards(reason, [.. Opened(rewards)]);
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

    /// <summary>Lets the oldest reward that waits for this reason fly to its counter.</summary>
    /// <param name="position">A place in the world; by default where wins are shown.</param>
    public Tween GiveNextReward(CurrencyEarnReason reason, Vector3? position = null) =>
        rewardAnimationService.PlayRewardAnimationAndEarnOnAnimationComplete(_rewardQueue.GetNextReward(reason), position);

    public Task GiveNextRewardAsync(CurrencyEarnReason reason) => GiveNextReward(reason).Wait();

    public Task GiveNextRewardFromPosition(Vector3 position, CurrencyEarnReason reason) => GiveNextReward(reason, position).Wait();

    /// <summary>
    /// All that wait for this reason, the oldest first, each after the one before has landed. What is queued meanwhile waits for the next
    /// time.
    /// </summary>
    public async Task GiveAllRewards(CurrencyEarnReason reason)
    {
        var rewards = _rewardQueue.GetAndRemoveRewardsByEarnReasons(reason);
        rewards.Reverse();
        float speed = rewards.Count > 1 ? SpeedOfSeveral : 1;
        // All are taken at once: whoever leaves in the middle has the rest, and nothing more flies.
        foreach (var reward in rewards.ConvertAll(rewardAnimationService.Take))
            if (!reward.HasLanded)
                await rewardAnimationService.Fly(reward).AtSpeed(speed).Wait();
    }

    /// <summary>The coins of all levels that were won since the last way home, and those that a video added, in one flight.</summary>
    public Tween GiveLevelCoinRewards() => GiveTogether(null, LevelCoins);

    /// <summary>All that wait for this reason, at the same time.</summary>
    public Tween GiveCoinRewardWithAnimation(Vector3 position, CurrencyEarnReason reason) => GiveTogether(position, reason);

    /// <summary>Ends when the player has collected all that waits for this reason, and it has landed.</summary>
    /// <param name="show">Where the rewards stand and what they come out of.</param>
    public async Task GiveBulkRewards(CurrencyEarnReason reason, RewardShow? show = null)
    {
        if (_bulkRewardQueue.GetAndRemoveRewardsByEarnReason(reason) is { Count: > 0 } rewards)
            await bulkRewardAnimationService.ShowRewards(RewardUtil.MergeRewards(rewards), reason, show);
    }

    /// <summary>
    /// Takes the latest of those that would be shown together, for a feature that shows it alone and then lets it fly. None: nothing waits.
    /// </summary>
    public RewardInAir? TakeLatestBulkReward(CurrencyEarnReason reason) =>
        _bulkRewardQueue.TakeLatest(reason) is { } reward ? rewardAnimationService.Take(reward) : null;

    /// <summary>Whether <see cref="GiveWhatIsLeft"/> has something to show. The coins of the level never wait for it.</summary>
    public bool IsAnythingLeft() => _bulkRewardQueue.Reasons.Count > 0 || _rewardQueue.Reasons.Except(LevelCoins).Any();

    /// <summary>Everything that nobody else has shown, reason by reason.</summary>
    public async Task GiveWhatIsLeft()
    {
        foreach (var reason in _bulkRewardQueue.Reasons)
            await GiveBulkRewards(reason);
        foreach (var reason in _rewardQueue.Reasons)
            await GiveAllRewards(reason);
    }

    /// <summary>
    /// For a player who plays on without going home: all that was won can be spent at once. It is still shown on the next way home, and then
    /// pays nothing more.
    /// </summary>
    public void PayBeforeShown()
    {
        rewardAnimationService.LandAll();
        inventory.ApplyAllPending();
    }

    /// <summary>
    /// On the way home: coins that were paid before they were shown are owed once more, so that their counter rises when they land. What a
    /// player paid for stays in his hand, and what he has spent meanwhile isn't there to be shown.
    /// </summary>
    public void OweUnseenCoins()
    {
        int unseen = _bulkRewardQueue.CoinsExceptFor(CurrencyEarnReason.Shop) + _rewardQueue.Coins
            - inventory.GetPendingCurrencyAmountByType(CurrencyType.Coin);
        if (Math.Min(unseen, inventory.GetVisibleCurrencyAmountByType(CurrencyType.Coin)) is var coins and > 0)
            inventory.Postpone(CurrencyType.Coin, coins);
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

    private Tween GiveTogether(Vector3? position, params ReadOnlySpan<CurrencyEarnReason> reasons)
    {
        var flights = RewardUtil.MergeRewards(_rewardQueue.GetAndRemoveRewardsByEarnReasons(reasons))
            .ConvertAll(reward => rewardAnimationService.PlayRewardAnimationAndEarnOnAnimationComplete(reward, position));
        if (flights.Count == 1)
            return flights[0];
        var together = Sequence.Free().Lasting();
        foreach (var flight in flights)
            together.Insert(0, flight);
        return together;
    }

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
