using System.Numerics;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.GamePlay.Loop;
using Modules.Contexts.Home.BetweenLevels;
using Modules.Infrastructure;

namespace Game.Tests.Application;

/// <summary>Rewards on their way, in the real game: however that ends, the sums are exact and touches work.</summary>
public sealed class RewardShowTests : GameRun
{
    private static RewardService Rewards => ContextsContainer.Get<RewardService>();

    private static int Undos => Inventory.GetVisibleCurrencyAmountByType(CurrencyType.Undo);

    [Fact]
    public void Collected_rewards_land_one_after_another()
    {
        Start(24);
        var (coins, undos) = (Coins, Undos);
        var show = Show();
        Host.Run(2);
        Assert.Equal((coins, undos), (Coins, Undos));

        Game.TapButton("Collect");
        Host.RunUntil(() => Coins > coins, 3);
        Assert.InRange(Coins, coins + 1, coins + 499);
        Assert.False(ContextsContainer.Get<InputService>().IsActive);
        Host.Await(show);
        AssertPaid(coins, undos);
    }

    /// <param name="collectAfter">Seconds; -1: never.</param>
    [Theory]
    [InlineData(0.1, -1)]
    [InlineData(2, -1)]
    [InlineData(0.1, 2)]
    [InlineData(0.7, 2)]
    [InlineData(1.1, 2)]
    [InlineData(1.4, 2)]
    public void Whoever_leaves_in_the_middle_is_paid_all_and_once(double leaveAfter, double collectAfter)
    {
        Start(24);
        var (coins, undos) = (Coins, Undos);
        Show();
        if (collectAfter > 0)
        {
            Host.Run(collectAfter);
            Game.TapButton("Collect");
        }

        Host.Run(leaveAfter);
        SignalBus.Get<CloseAllPopUpsSignal>().Invoke();
        CommandExecutor.QueueCommand(new HomeSceneToGamePlaySceneCommand());
        Settle();
        Host.Run(2);
        AssertPaid(coins, undos);
        ContextsContainer.Get<GamePlayStateManager>().GamePlaySceneToHomeSceneState();
        Settle();
        Host.Run(2);
        AssertPaid(coins, undos);
    }

    [Fact]
    public void Coins_won_in_a_level_wait_for_home_and_others_for_their_own_step()
    {
        Start(24);
        int coins = Coins;
        Rewards.QueueReward(CurrencyEarnReason.LevelWin, new RewardModel { CurrencyType = CurrencyType.Coin, Amount = 50 });
        Rewards.QueueReward(CurrencyEarnReason.DailyMission, new RewardModel { CurrencyType = CurrencyType.Coin, Amount = 7 });
        Host.Await(Rewards.GiveLevelCoinRewards().Wait());
        Assert.Equal(coins + 50, Coins);

        Host.Await(Rewards.GiveAllRewards(CurrencyEarnReason.DailyMission));
        Assert.Equal(coins + 57, Coins);
    }

    [Fact]
    public void Each_reason_is_paid_by_itself_and_with_what_was_won()
    {
        Start(24);
        var (coins, undos) = (Coins, Undos);
        Rewards.QueueReward(CurrencyEarnReason.KeyBlaze, new RewardModel { CurrencyType = CurrencyType.Coin, Amount = 7 });
        foreach (var reason in (CurrencyEarnReason[])[CurrencyEarnReason.DailyMission, CurrencyEarnReason.WeeklyTournament])
            Rewards.QueueRewards(reason,
            [
                new RewardModel { CurrencyType = CurrencyType.Undo, Amount = 2 },
                new RewardModel { CurrencyType = CurrencyType.Coin, Amount = 100 },
            ]);

        Host.Await(Rewards.GiveNextRewardFromPosition(Vector3.Zero, CurrencyEarnReason.DailyMission));
        Assert.Equal((coins, undos + 2), (Coins, Undos));
        Host.Await(Rewards.GiveCoinRewardWithAnimation(Vector3.Zero, CurrencyEarnReason.WeeklyTournament).Wait());
        Assert.Equal((coins + 100, undos + 4), (Coins, Undos));
        Host.Await(Rewards.GiveWhatIsLeft());
        Assert.Equal((coins + 207, undos + 4), (Coins, Undos));
    }

    private static Task Show()
    {
        Rewards.QueueBulkRewards(CurrencyEarnReason.Shop,
        [
            new RewardModel { CurrencyType = CurrencyType.Undo, Amount = 2 },
            new RewardModel { CurrencyType = CurrencyType.Life, TimeSpan = TimeSpan.FromMinutes(30) },
            new RewardModel { CurrencyType = CurrencyType.Coin, Amount = 500 },
        ]);
        return Rewards.GiveBulkRewards(CurrencyEarnReason.Shop);
    }

    private void AssertPaid(int coins, int undos)
    {
        Assert.Equal((coins + 500, undos + 2), (Coins, Undos));
        Assert.InRange((Inventory.GetVisibleLimitlessCurrencyEndDateByType(CurrencyType.Life) - Clock.UtcNow).TotalMinutes, 29, 30);
        Assert.Equal(0, Inventory.GetPendingCurrencyAmountByType(CurrencyType.Coin));
        Assert.True(ContextsContainer.Get<InputService>().IsActive);
    }
}
