using Engine.Animation;
using Engine.Hosting;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Contexts.Home.UI;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Returning;

/// <summary>After a won level: the play button shows the next one.</summary>
public sealed class InitializeReturnToHomeCommand : ReturnStep
{
    public override Task ExecuteAsync(bool areRemainingCommandsSkippable)
    {
        Home?.HomeController.PrepareHomeUi();
        return Task.CompletedTask;
    }
}

/// <summary>After a lost level: the play button shows the same one again.</summary>
public sealed class InitializeReturnToHomeForLevelQuitCommand : ReturnStep
{
    private const double Pause = 0.4;

    public override Task ExecuteAsync(bool areRemainingCommandsSkippable)
    {
        Home?.HomeController.PrepareHomeUiForQuit();
        return World.Current.Time.Delay(Pause);
    }
}

/// <summary>Pays what was won: the coins one by one, the rest at once.</summary>
public sealed class GiveCoinRewardsCommand : ReturnStep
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

    public override void Dispose()
    {
        _flight.CompleteActiveTween();
        base.Dispose();
    }
}

/// <summary>A step that must be seen, ends by itself and lets the others follow, unless it says otherwise.</summary>
public abstract class ReturnStep : IReturnToHomeSequenceCommand
{
    protected CancellationToken CancellationToken { get; private set; }

    protected static HomeOrthoUIRoot? Home => ContextsContainer.Get<IUIRoot>() as HomeOrthoUIRoot;

    public virtual void Initialize(CancellationToken cancellationToken, LevelAndLevelConfigModel? lastWinLevelAndLevelConfigModel) =>
        CancellationToken = cancellationToken;

    public virtual bool IsSkippable() => false;

    public virtual bool ShouldTerminateTheFlow() => false;

    public abstract Task ExecuteAsync(bool areRemainingCommandsSkippable);

    public virtual void Dispose()
    {
    }
}
