using Engine.Storage;
using Game.Tests.Application;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Notification;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Application.Reward;
using Modules.Infrastructure;

namespace Game.Tests.Play;

/// <summary>A game that is killed finds what was written last. So each write has to agree with itself and with what was seen.</summary>
public sealed class EveryWriteTests : GameRun
{
    private int _kills;

    [Fact]
    public void Ten_thousand_kills_between_any_two_writes_part_nothing_that_belongs_together()
    {
        var player = new PlayerService(new SaveLoad<PlayerModel>("PlayerModel"), World.Settings);
        var configs = new RemoteConfigs();
        var notifications = new NotificationService(new SaveLoad<NotificationModel>("NotificationModel"), new ReminderBoard(), new(), Clock);
        var inventory = new InventoryService(new SaveLoad<InventoryModel>("InventoryModel"), configs, notifications, Clock);
        var updater = new CustomUpdater();
        Scene.Add(new Engine.Scenes.GameObject().With(updater));
        player.Initialize();
        inventory.Initialize();
        inventory.InitializeData();
        var rewards = TestRewards.Of(inventory);
        updater.AddLateUpdate(player);
        updater.AddLateUpdate(inventory);
        Host.Run(0.1);

        // Kept beside the game: the level, coins with those on their way, missing lives, boosters.
        var (level, coins, missing, undos) = (1, 0, 0, 0);
        World.Settings.Written += () => Kill(killed => Assert.Equal((level, coins, undos, missing), killed));
        var chance = new Random(1);
        while (_kills < 10_000)
        {
            switch (chance.Next(5))
            {
                case 0 when missing < 5:
                    inventory.Spend(CurrencySpendReason.None, CurrencyType.Life, 1);
                    player.IncreaseRetryCount();
                    missing++;
                    break;
                case 1 when missing > 0:
                    inventory.Earn(CurrencyType.Life, 1);
                    rewards.QueueReward(CurrencyEarnReason.LevelWin, new RewardModel { CurrencyType = CurrencyType.Coin, Amount = 50 });
                    player.IncreaseLevel();
                    (level, coins, missing) = (level + 1, coins + 50, missing - 1);
                    break;
                case 2 when inventory.DoesEnoughVisibleCurrency(CurrencyType.Coin, 100):
                    inventory.Spend(CurrencySpendReason.Boosters, CurrencyType.Coin, 100);
                    inventory.Earn(CurrencyType.Undo, 1);
                    (coins, undos) = (coins - 100, undos + 1);
                    break;
                case 3:
                    rewards.ApplyAllPending();
                    break;
                case 4 when undos > 0:
                    inventory.Spend(CurrencySpendReason.None, CurrencyType.Undo, 1);
                    undos--;
                    break;
            }

            Clock.Advance(TimeSpan.FromSeconds(-Engine.Time.FrameTime.Step)); // lives would come back meanwhile
            Host.Step();
        }
    }

    [Fact]
    public void Each_write_of_a_played_game_is_what_the_player_sees()
    {
        Start(24);
        World.Settings.Written += () => Kill(killed => Assert.Equal(
            (Player.GetLevel(), Inventory.GetCurrencyAmountByTypeIncludingPending(CurrencyType.Coin),
                Inventory.GetCurrencyAmountByTypeIncludingPending(CurrencyType.Undo), 5 - Lives), killed));
        var bot = new Bot(Game);
        for (int level = 24; level < 27; level++)
        {
            bot.Begin(level);
            bot.Win();
        }

        new Monkey(Game, 1).Play(300);
        EndsWithTouchesBlocked = !ContextsContainer.Get<InputService>().IsActive;
        Assert.InRange(_kills, 10, 100_000);
    }

    private void Kill(Action<(int Level, int Coins, int Undos, int MissingLives)> check)
    {
        _kills++;
        var left = new Settings(Path.Combine(Path.GetDirectoryName(World.Files.Persistent)!, "settings.json"), Assert.Fail);
        var player = Json.ReadFields<PlayerModel>(left.GetText("PlayerModel", "{}"), error => throw error);
        var owned = Json.ReadFields<InventoryModel>(left.GetText("InventoryModel", "{}"), error => throw error);
        check((player.Level, Sum(CurrencyType.Coin), Sum(CurrencyType.Undo),
            (int)Math.Ceiling(Math.Max(0, (owned.LifeFillDate - Clock.UtcNow).TotalMinutes) / 30)));

        int Sum(CurrencyType type) =>
            owned.CurrencyAmountByType.GetValueOrDefault((int)type) + owned.PendingCurrencyAmountByType.GetValueOrDefault((int)type);
    }
}
