using Modules.Contexts.Application.Economy;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Notification;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Application.Reward;
using Modules.Infrastructure;

namespace Game.Tests.Application;

public sealed class RewardTests : GameTest
{
    private readonly RemoteConfigs _configs = new();
    private InventoryService _inventory = null!;
    private RewardService _rewards = null!;

    public RewardTests()
    {
        _configs.FirebaseRemoteConfigs.GameEconomyModel = new GameEconomyModel { MaxLifeAmount = 5, RefillDurationAsMinutes = 30 };
        Start();
    }

    [Fact]
    public void A_reward_that_was_never_shown_is_there_at_the_next_start()
    {
        _rewards.QueueReward(CurrencyEarnReason.LevelWin, Coins(50));
        Assert.Equal((0, 50), (Visible(CurrencyType.Coin), _inventory.GetCurrencyAmountByTypeIncludingPending(CurrencyType.Coin)));
        _inventory.LateFrameUpdate();

        Start();

        Assert.Equal(50, Visible(CurrencyType.Coin));
        Assert.Equal(0, _inventory.GetPendingCurrencyAmountByType(CurrencyType.Coin));
    }

    [Fact]
    public void A_chest_gives_what_is_in_it_once_whichever_way_it_is_granted()
    {
        var chest = new RewardModel { CurrencyType = CurrencyType.Chest, Rewards = [Coins(100), Amount(CurrencyType.Undo, 2), Hour()] };

        _rewards.GiveDirectlyReward(CurrencyEarnReason.Shop, chest);
        _rewards.QueueReward(CurrencyEarnReason.Shop, chest);
        _rewards.QueueBulkRewards(CurrencyEarnReason.Shop, [chest]);
        _rewards.ApplyAllPending();
        _rewards.ApplyAllPending();

        Assert.Equal((300, 6, 0), (Visible(CurrencyType.Coin), Visible(CurrencyType.Undo), Visible(CurrencyType.Chest)));
        Assert.Equal(Clock.UtcNow.AddHours(3), _inventory.GetVisibleLimitlessCurrencyEndDateByType(CurrencyType.Life));
        Assert.False(_rewards.HasBulkRewardByCurrencyEarnReason(CurrencyEarnReason.Shop));
    }

    [Fact]
    public void Limitless_lives_are_not_spent()
    {
        _rewards.GiveDirectlyReward(CurrencyEarnReason.Shop, Hour());
        _inventory.Spend(CurrencySpendReason.None, CurrencyType.Life, 1);
        Assert.Equal(5, Visible(CurrencyType.Life));

        Clock.Advance(TimeSpan.FromHours(2));
        _inventory.Spend(CurrencySpendReason.None, CurrencyType.Life, 1);
        Assert.Equal(4, Visible(CurrencyType.Life));
    }

    [Fact]
    public void An_empty_economy_still_refills_lives()
    {
        _configs.FirebaseRemoteConfigs.GameEconomyModel = new GameEconomyModel { RefillDurationAsMinutes = 0 };
        Start();

        _inventory.Spend(CurrencySpendReason.None, CurrencyType.Life, 1);

        Assert.InRange(_inventory.GetSecondsToFillOneLife(), 0, 60);
    }

    [Fact]
    public void Merging_replaces_chests_by_their_contents()
    {
        var chest = new RewardModel { CurrencyType = CurrencyType.Chest, Rewards = [Coins(20), Amount(CurrencyType.Magnet, 1)] };

        var merged = RewardUtil.MergeRewardsWithChests([Coins(50), chest, Amount(CurrencyType.Magnet, 1), Hour()]);

        Assert.Equal(
            [(CurrencyType.Coin, 70, 0), (CurrencyType.Magnet, 2, 0), (CurrencyType.Life, 0, 60)],
            merged.Select(reward => (reward.CurrencyType, reward.Amount, (int)reward.TimeSpan.TotalMinutes)));
    }

    [Fact]
    public void Two_lives_and_an_hour_of_lives_are_two_gifts()
    {
        List<RewardModel> rewards = [Amount(CurrencyType.Life, 2), Hour(), Amount(CurrencyType.Life, 1), Hour()];
        foreach (var merged in (List<RewardModel>[])[RewardUtil.MergeRewards(rewards), RewardModelUtil.MergeRewards(rewards)])
            Assert.Equal([(3, 0), (0, 2)], merged.Select(reward => (reward.Amount, (int)reward.TimeSpan.TotalHours)));
        Assert.Equal((2, TimeSpan.FromHours(1)), (rewards[0].Amount, rewards[1].TimeSpan)); // as they were
    }

    [Theory]
    [InlineData(7, 3)]
    [InlineData(20, 4)]
    [InlineData(1_000_000, 40)]
    public void Boosters_fly_in_as_many_icons_as_can_be_shown(int amount, int icons)
    {
        var shares = RewardSplit.Of(CurrencyType.Undo, amount, new());
        Assert.Equal((amount, icons), (shares.Sum(), shares.Count));
    }

    [Fact]
    public void A_prize_from_outside_takes_nothing_away() =>
        Assert.Equal(0, Json.Read<RewardModel>("""{"currencyType":1,"amount":-300}""")!.Amount);

    private static RewardModel Coins(int amount) => Amount(CurrencyType.Coin, amount);

    private static RewardModel Amount(CurrencyType type, int amount) => new() { CurrencyType = type, Amount = amount };

    private static RewardModel Hour() => new() { CurrencyType = CurrencyType.Life, TimeSpan = TimeSpan.FromHours(1) };

    private int Visible(CurrencyType type) => _inventory.GetVisibleCurrencyAmountByType(type);

    private void Start()
    {
        Json.UseAsDefault();
        var notifications = new NotificationService(new SaveLoad<NotificationModel>("NotificationModel"), new ReminderBoard(), new(), Clock);
        _inventory = new InventoryService(new SaveLoad<InventoryModel>("InventoryModel"), _configs, notifications, Clock);
        _inventory.Initialize();
        _inventory.InitializeData();
        _rewards = TestRewards.Of(_inventory);
    }
}
