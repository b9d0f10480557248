using System.Numerics;
using Engine.Content;
using Engine.Time;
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
        Assert.Empty(InputBlock.Open); // the level has begun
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

    /// <summary>Whoever leaves before the last one has flown has it all the same.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_was_bought_lands_in_its_order(bool leaves)
    {
        Start(24);
        var (coins, undos, magnets) = (Coins, Undos, Inventory.GetVisibleCurrencyAmountByType(CurrencyType.Magnet));
        Rewards.QueueRewards(CurrencyEarnReason.Shop,
        [
            new RewardModel { CurrencyType = CurrencyType.Coin, Amount = 500 },
            new RewardModel { CurrencyType = CurrencyType.Undo, Amount = 2 },
            new RewardModel { CurrencyType = CurrencyType.Magnet, Amount = 1 },
        ]);
        var flights = Rewards.GiveAllRewards(CurrencyEarnReason.Shop);
        Host.RunUntil(() => Coins == coins + 500, 3);
        Assert.Equal(undos, Undos);
        Host.RunUntil(() => Undos == undos + 2, 3);
        Assert.Equal(magnets, Inventory.GetVisibleCurrencyAmountByType(CurrencyType.Magnet));
        if (leaves)
        {
            CommandExecutor.QueueCommand(new HomeSceneToGamePlaySceneCommand());
            Settle();
        }

        Host.Await(flights);
        Host.Run(2);
        Assert.Equal((coins + 500, undos + 2, magnets + 1), (Coins, Undos, Inventory.GetVisibleCurrencyAmountByType(CurrencyType.Magnet)));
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

    public static TheoryData<RewardShow> Shows => [RewardShow.Plain, RewardShow.FromChest(2), RewardShow.FromChest(4) with { ComesFrom = Vector3.Zero }];

    /// <summary>However many there are, each can be seen whole, and so can the words below them.</summary>
    [Theory]
    [MemberData(nameof(Shows), DisableDiscoveryEnumeration = true)]
    public void Rewards_hide_nothing(RewardShow show)
    {
        Start(24);
        for (int count = 1; count <= 8; count++)
        {
            Rewards.QueueBulkRewards(CurrencyEarnReason.Shop,
            [
                .. Enum.GetValues<CurrencyType>()[1..^1].Select(type => new RewardModel { CurrencyType = type, Amount = 1 })
                    .Append(new RewardModel { CurrencyType = CurrencyType.Life, TimeSpan = TimeSpan.FromHours(1) }).Take(count),
            ]);
            Rewards.GiveBulkRewards(CurrencyEarnReason.Shop, show).Forget();
            if (show.ComesFrom is not null)
                Game.TapButton("Anywhere");
            Host.Run(4);
            var popUp = ContextsContainer.Get<IPopUpService>().GetPopUp<RewardsPopUp>()!.Object;
            var tiles = popUp.GetAllBelow<Image>().Where(image => image.Object.Parent?.Name == "Reward").ToList();
            Assert.Equal(count, tiles.Count);
            foreach (var tile in tiles)
            {
                Assert.InRange(Math.Abs(tile.Transform.Position.X), 0, Kit.View.X / 2 - tile.Size.X / 2 + 0.1f);
                Assert.True(tile.Transform.Position.Y - tile.Size.Y / 2 > popUp.Find("Words")!.Transform.Position.Y + 0.5f);
                foreach (var other in tiles.Where(other => other != tile))
                {
                    var apart = Vector3.Abs(tile.Transform.Position - other.Transform.Position);
                    Assert.True(Math.Max(apart.X, apart.Y) > (tile.Size.X + other.Size.X) / 2 - 0.3f, $"{count}: {apart}");
                }
            }

            Game.TapButton(show.ComesFrom is null ? "Collect" : "Anywhere");
            Host.Run(3);
        }
    }

    [Fact]
    public void A_chest_that_stands_there_opens_without_coming_again()
    {
        Start(24);
        var chest = ChestView.Create(1, 2);
        InterfacePlane.Screen!.Add(chest.Object);
        float opens = chest.Open();
        for (double end = World.Time.Now + opens + 0.1; World.Time.Now < end; Host.Step())
            Assert.InRange(chest.Picture.Transform.LocalScale.X, 0.9f, 1.2f);
        Assert.Equal(Art.Get(ChestSpriteConfig.Default.GetOpenSprite(1)), chest.Picture.Sprite);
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
