using Engine.Animation;
using Engine.Hosting;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.Steps;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Returning;

/// <summary>After a won level: the play button shows the next one.</summary>
public sealed class InitializeReturnToHomeCommand : HomeStep
{
    public override Task ExecuteAsync(bool areRemainingCommandsSkippable)
    {
        Home?.HomeController.PrepareHomeUi();
        return Task.CompletedTask;
    }
}

/// <summary>After a lost level: the play button shows the same one again.</summary>
public sealed class InitializeReturnToHomeForLevelQuitCommand : HomeStep
{
    private const double Pause = 0.4;

    public override Task ExecuteAsync(bool areRemainingCommandsSkippable)
    {
        Home?.HomeController.PrepareHomeUiForQuit();
        return World.Current.Time.Delay(Pause);
    }
}

/// <summary>Pays what was won: the coins one by one, the rest at once.</summary>
public sealed class GiveCoinRewardsCommand : HomeStep
{
    private Tween? _flight;

    public override bool IsSkippable() => true;

    public override async Task ExecuteAsync(bool areRemainingCommandsSkippable)
    {
        var inventory = ContextsContainer.Get<InventoryService>();
        int coins = inventory.GetPendingCurrencyAmountByType(CurrencyType.Coin);
        if (coins > 0 && Home is { } home)
        {
            var counter = home.HomeController.TopUi.Object.GetAllBelow<CurrencyRewardTarget>().First(target => target.CurrencyType == CurrencyType.Coin);
            _flight = CoinFlight.Play(home.Object, counter, coins, share => inventory.ApplyPending(CurrencyType.Coin, share));
            await _flight.AsyncWaitForCompletionWithCancellationToken(CancellationToken);
        }

        ContextsContainer.Get<RewardService>().ApplyAllPending();
    }

    protected override void CleanUp() => _flight.CompleteActiveTween();
}
