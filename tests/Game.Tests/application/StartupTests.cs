using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Startup;
using Modules.Infrastructure;

namespace Game.Tests.Application;

public sealed class StartupTests : GameTest
{
    [Fact]
    public void The_first_coins_survive_a_kill_right_after_the_first_start()
    {
        Start();
        Assert.Equal(LaunchStatus.Regular, LaunchStatusDeterminer.GetLaunchStatus());
        int coins = ContextsContainer.Get<InventoryService>().GetVisibleCurrencyAmountByType(CurrencyType.Coin);

        Assert.True(coins > 0);
        Assert.Contains($"\"1\":{coins}", World.Settings.GetText("InventoryModel"));
    }

    private void Start()
    {
        World.Settings.SetInt("TermsAndConditionsAccepted", 1);
        World.Scenes.Register(SceneNames.Application, ApplicationScene.Build);
        World.Scenes.Register(SceneNames.Home, _ => { });
        World.Scenes.Load(SceneNames.Application);
        Host.RunUntil(() => LaunchStatusDeterminer.GetLaunchStatus() == LaunchStatus.Regular, 5);
    }
}
