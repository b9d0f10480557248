using Engine.Rendering;
using Modules.Contexts.Application.Startup;
using Modules.Infrastructure;

namespace Game.Tests.Application;

public sealed class StartupTests : GameRun
{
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
    public void A_restart_builds_home_anew_and_leaves_services_and_play_as_they_are()
    {
        Start(24);
        var (home, play, player) = (ContextsContainer.HomeContext, ContextsContainer.GamePlayContext, Player);

        CommandExecutor.QueueCommand(new RestartGameCommand());
        Host.Run(2);
        Settle();

        Assert.NotSame(home, ContextsContainer.HomeContext);
        Assert.Same(play, ContextsContainer.GamePlayContext);
        Assert.Same(player, Player);
        Assert.True(ContextsContainer.IsHomeContext);
        Assert.Equal(ContextsContainer.Get<CameraService>().HomeContextCamera, ContextsContainer.Get<CameraService>().CurrentCamera);
        var drawn = World.Scenes.Loaded.SelectMany(scene => scene.Roots).SelectMany(root => root.GetAllBelow<SortingGroup>());
        Assert.DoesNotContain(drawn, group => group.Object.Name == "Loading circle");
    }
}
