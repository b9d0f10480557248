using System.Numerics;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Reward;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Leaderboards;

/// <summary>
/// The way from the button of a result to the coins in the counter. Touches are off all the way, but for the pop-ups that wait for one, and
/// return however it ends. An event says how it claims and where its coins land.
/// </summary>
public abstract class ClaimLeaderboardCommand : ICommand
{
    /// <summary>What the result showed. None: the claim only leads to the next tournament.</summary>
    public RewardModel? ShownReward { get; init; }

    /// <summary>From where the coins fly.</summary>
    public Vector3 CoinEmergePosition { get; init; }

    protected abstract CurrencyEarnReason PaidFor { get; }

    protected abstract EarnReason ShownFor { get; }

    public async Task ExecuteAsync()
    {
        using var block = new InputBlock();
        if (!await ClaimWithWheel())
        {
            SignalBus.Get<ShowNoConnectionTextSignal>().Invoke();
            return;
        }

        if (ShownReward is { } reward)
            await Pay(reward, block);
        await ShowNext(block);
    }

    /// <summary>True: the prize is queued under <see cref="PaidFor"/>. <c>RunService.Claim</c> does that.</summary>
    protected abstract Task<bool> Claim();

    /// <summary>For a result that stands where no coin counter is.</summary>
    protected virtual Task GoToCounter() => Task.CompletedTask;

    /// <summary>Whatever follows, also without a prize.</summary>
    protected virtual Task ShowNext(InputBlock block) => Task.CompletedTask;

    /// <summary>Shows the prize and lets it fly. What is queued is paid later if this fails.</summary>
    protected virtual async Task Pay(RewardModel reward, InputBlock block)
    {
        await block.LiftFor(ContextsContainer.Get<IPopUpService>().OpenPopupAsync(new RewardPopupArguments([reward], ShownFor)));
        await GoToCounter();
        await ContextsContainer.Get<RewardService>().GiveCoinRewardWithAnimation(CoinEmergePosition, PaidFor).Wait();
    }

    private async Task<bool> ClaimWithWheel()
    {
        SignalBus.Get<StartLoadingAnimationSignal>().Invoke();
        try
        {
            return await Claim();
        }
        finally
        {
            SignalBus.Get<StopLoadingAnimationSignal>().Invoke();
        }
    }
}
