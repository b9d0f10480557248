using Engine.Animation;
using Engine.Hosting;
using Engine.Time;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.BetweenLevels;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.KeyBlaze;

/// <summary>The event presents itself: at length to who has never seen it, shortly when a new one has begun.</summary>
public abstract class KeyBlazeStep : HomeStep
{
    protected KeyBlazeController Controller { get; } = ContextsContainer.Get<KeyBlazeController>();

    /// <summary>As home saw it when the player came.</summary>
    protected KeyBlazeViewCache Picture => Controller.KeyBlazeViewCache;

    public override bool IsSkippable() => !Picture.ShouldIntroduce && !Picture.ShouldFirstShow;

    protected async Task<bool> TryOpenPopup()
    {
        if (!Picture.ShouldIntroduce && !Picture.ShouldFirstShow)
            return false;
        await Show(Controller.PopUpArguments(isIntroduced: !Picture.ShouldIntroduce, isFirstShown: !Picture.ShouldFirstShow));
        return true;
    }
}

/// <summary>When the game starts.</summary>
public sealed class KeyBlazeHomeWelcomingCommand : KeyBlazeStep
{
    private const double Pause = 1.2;

    public override async Task ExecuteAsync(bool areRemainingCommandsSkippable)
    {
        if (IsSkippable())
            return;
        await World.Current.Time.Delay(Pause);
        await TryOpenPopup();
    }
}

/// <summary>After a lost level.</summary>
public sealed class TryPlayKeyBlazeTutorialCommand : KeyBlazeStep
{
    public override Task ExecuteAsync(bool areRemainingCommandsSkippable) => TryOpenPopup();
}

/// <summary>After a won level: its keys come to be, fill the bar and open doors, and the streak goes on.</summary>
public sealed class TryPlayKeyBlazeProgressBarAnimationOnLobbyReturnCommand : KeyBlazeStep
{
    private readonly RewardService _rewards = ContextsContainer.Get<RewardService>();

    private bool HasGifts => _rewards.HasBulkRewardByCurrencyEarnReason(CurrencyEarnReason.KeyBlaze);

    public override bool IsSkippable() => base.IsSkippable() && !Picture.ShouldPlayRewardAnimation() && !HasGifts;

    public override async Task ExecuteAsync(bool areRemainingCommandsSkippable)
    {
        if (!await TryOpenPopup() && Picture.ShouldPlayAnimation())
            await PlayWin();
        // Of doors before the last one, or of an event that has ended since.
        await GiveGifts();
    }

    protected override void CleanUp() => Controller.DisposeAnimations();

    private async Task PlayWin()
    {
        Controller.SetFrontSortingOrder();
        if (!await Controller.PlayKeyMultiplyAnimation().Wait() || !await Controller.PlayStepIncreaseAnimation().Wait())
            return;
        if (Picture.KeyBlazeAnimationType == KeyBlazeAnimationType.SoloReward)
            await GiveSoloReward();
        else
            await GiveGifts();
        if (Picture.ShouldPlayStreakMultiplierStepAnimation() && !CancellationToken.IsCancellationRequested)
            await Controller.PlayMultiplierChange().Wait();
    }

    /// <summary>It comes from the bar, waits for a tap, and flies on.</summary>
    private async Task GiveSoloReward()
    {
        if (_rewards.TakeLatestBulkReward(CurrencyEarnReason.KeyBlaze) is not { } reward)
            return;
        try
        {
            bool isLast = Picture.IsAllStepsAreClaimed;
            await Show(new RewardPopupArguments([reward.Reward], EarnReason.LevelWinCauldron)
            {
                Title = isLast ? "Grand Prize!" : "Reward!",
                Sentence = isLast ? "You have opened every door!" : null,
                Start = Controller.TakeReward(),
            });
            await ContextsContainer.Get<RewardAnimationService>().Fly(reward, Controller.Transform.Position).Wait();
            if (!isLast)
                await Controller.PlayNextStep().Wait();
        }
        finally
        {
            reward.LandRest();
        }
    }

    private Task GiveGifts()
    {
        if (!HasGifts || CancellationToken.IsCancellationRequested)
            return Task.CompletedTask;
        var chest = Picture.KeyBlazeStepViewModels.FirstOrDefault(step => step is { OpensDoor: true, RewardModel.CurrencyType: CurrencyType.Chest })?.RewardModel;
        return Show(_rewards.GiveBulkRewards(CurrencyEarnReason.KeyBlaze, chest is null ? null : RewardShow.FromChest(chest.ChestType)));
    }
}
