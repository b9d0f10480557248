using Engine.Content;
using Engine.Rendering;
using Game.Tests.Play;
using Modules.Contexts.Application.Notification;
using Modules.Contexts.Application.Startup;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Contexts.Home.BetweenLevels;
using Modules.Contexts.Home.Screen;
using Modules.Infrastructure;

namespace Game.Tests.Application;

public sealed class StartupTests : GameRun
{
    private sealed class BrokenReminders : INotificationCenter
    {
        public Task RequestPermission() => Task.CompletedTask;

        public void Schedule(PendingNotification notification) => throw new InvalidOperationException("no reminders today");

        public void Cancel(int id)
        {
        }

        public void CancelAll()
        {
        }

        public void DismissShown()
        {
        }
    }

    [Fact]
    public void The_first_coins_survive_a_kill_right_after_the_first_start()
    {
        Start();
        Assert.Equal(LaunchStatus.Regular, LaunchStatusDeterminer.GetLaunchStatus());
        int coins = Coins;

        Assert.True(coins > 0);
        Assert.Contains($"\"1\":{coins}", World.Settings.GetText("InventoryModel"));
    }

    [Theory]
    [InlineData(1, 1, false)]
    [InlineData(4, 1, false)]
    [InlineData(5, 5, true)]
    [InlineData(120, 120, true)]
    public void Progress_is_kept_from_the_level_on_at_which_home_opens(int saved, int level, bool isAtHome)
    {
        Start(saved);
        Assert.Equal(level, Player.GetLevel());
        Assert.Equal(isAtHome, ContextsContainer.IsHomeContext);
        Assert.Equal(!isAtHome, ContextsContainer.IsGamePlayContext);
    }

    [Fact]
    public void The_pictures_of_home_are_unpacked_while_it_is_still_being_built_and_when_a_level_has_ended()
    {
        HashSet<string> loaded = [];
        World.Backstage.HasHelpers = Host.AwaitsHelpers = true;
        World.Backstage.LoadTexture = texture =>
        {
            loaded.Add(texture.Name);
            return Task.CompletedTask;
        };
        Start(24);
        Host.RunUntil(() => World.Settings.Has("PicturesOfHome"));
        Settle(); // pictures may still come one after the other
        Host.Await(PicturesOfHome.Remember());
        var shown = World.Picture.Commands.ToArray().Select(command => command.Texture).OfType<ArtPage>().Select(page => page.Name).ToArray();
        Assert.NotEmpty(shown);

        foreach (var prepare in (Action[])[PicturesOfHome.Prepare, EndLevel])
        {
            loaded.Clear();
            prepare();
            Assert.Empty(shown.Except(loaded));
        }

        static void EndLevel() =>
            ContextsContainer.HomeContext!.Container.GetInstance<ReturnToHomeSequenceService>()!.LevelLoseOrQuit(new LevelAndLevelConfigModel());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_restart_builds_home_anew_and_leaves_services_and_play_as_they_are(bool isInPlay)
    {
        Start(24);
        AwaitPlayScreen();
        if (isInPlay)
        {
            Game.TapButton("Level 24");
            Game.RunUntil(() => PlayedGame.IsPlaying, "the level begins");
        }

        var (home, play, player) = (ContextsContainer.HomeContext, ContextsContainer.GamePlayContext, Player);

        CommandExecutor.QueueCommand(new RestartGameCommand());
        Host.Run(2);
        Settle();

        Assert.NotSame(home, ContextsContainer.HomeContext);
        Assert.Same(play, ContextsContainer.GamePlayContext);
        Assert.Same(player, Player);
        Assert.True(ContextsContainer.IsHomeContext);
        Assert.False(Player.GetIsLevelInProgress());
        Assert.Equal(ContextsContainer.Get<CameraService>().HomeContextCamera, ContextsContainer.Get<CameraService>().CurrentCamera);
        var drawn = World.Scenes.Loaded.SelectMany(scene => scene.Roots).SelectMany(root => root.GetAllBelow<SortingGroup>());
        Assert.DoesNotContain(drawn, group => group.Object.Name == "Loading circle");
        Game.TapButton("Level 24");
        Game.RunUntil(() => PlayedGame.IsPlaying, "the level begins");
    }

    /// <summary>A second home would lie over the board.</summary>
    [Fact]
    public void Two_restarts_in_a_row_build_one_home()
    {
        Start(24);
        AwaitPlayScreen();

        CommandExecutor.QueueCommand(new RestartGameCommand());
        CommandExecutor.QueueCommand(new RestartGameCommand());
        Host.Run(2);
        Settle();

        Assert.Single(World.Scenes.Loaded, scene => scene.Name == SceneNames.Home);
    }

    [Fact]
    public void A_home_that_fails_to_open_is_tried_again()
    {
        ExpectFailure("no such picture");
        Start(24, () => World.Scenes.Register(SceneNames.Home, scene =>
        {
            World.Scenes.Register(SceneNames.Home, HomeScene.Build);
            throw new InvalidDataException("no such picture");
        }));

        Game.TapButton("Try again");

        Game.TapButton("Level 24");
        Game.RunUntil(() => PlayedGame.IsPlaying, "the level begins");
    }

    [Fact]
    public void Home_opens_although_a_reminder_fails()
    {
        ExpectFailure("no reminders today");
        Start(24);
        var reminders = new NotificationService(new SaveLoad<NotificationModel>("NotificationModel"), new BrokenReminders(), new(), Clock);
        Host.Await(reminders.RequestPermission());
        ContextsContainer.ApplicationContext!.Container.RegisterSingletonUsingInstance(reminders);

        CommandExecutor.QueueCommand(new RestartGameCommand());
        Host.Run(2);
        Settle();

        Game.TapButton("Level 24");
        Game.RunUntil(() => PlayedGame.IsPlaying, "the level begins");
    }

    [Fact]
    public void Home_takes_its_services_along_when_it_ends()
    {
        Start(24);
        AwaitPlayScreen();
        var updater = ContextsContainer.Get<CustomUpdater>();
        int handlers = SignalBus.Bus.HandlerCount, updates = updater.Count;
        for (int i = 0; i < 3; i++)
        {
            CommandExecutor.QueueCommand(new RestartGameCommand());
            Host.Run(2);
            Settle();
        }

        Assert.Equal((handlers, updates), (SignalBus.Bus.HandlerCount, updater.Count));
    }
}
