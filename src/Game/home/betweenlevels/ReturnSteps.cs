using Engine.Animation;
using Engine.Hosting;
using Modules.Contexts.Application.Reward;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.BetweenLevels;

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

/// <summary>The coins of all levels that were won since the last way home fly to their counter.</summary>
public sealed class GiveCoinRewardsCommand : HomeStep
{
    private Tween? _flight;

    public override bool IsSkippable() => true;

    public override Task ExecuteAsync(bool areRemainingCommandsSkippable)
    {
        _flight = ContextsContainer.Get<RewardService>().GiveLevelCoinRewards();
        return _flight.Wait();
    }

    /// <summary>Coins that are still on their way are paid at once.</summary>
    protected override void CleanUp() => _flight?.Kill();
}

/// <summary>
/// What events gave in levels that led straight to the next one: in hand long ago, and still to be seen. After a won level their own steps
/// come first.
/// </summary>
public sealed class GiveEarlierRewardsCommand : HomeStep
{
    private readonly RewardService _rewards = ContextsContainer.Get<RewardService>();

    public override bool IsSkippable() => !_rewards.IsAnythingLeft();

    public override Task ExecuteAsync(bool areRemainingCommandsSkippable) =>
        _rewards.IsAnythingLeft() ? Show(_rewards.GiveWhatIsLeft()) : Task.CompletedTask;

    public override void OnMissed() => _rewards.PayBeforeShown();
}
