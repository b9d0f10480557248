using Engine.Animation;
using Engine.Hosting;
using Engine.Time;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.BetweenLevels;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.KeyBlaze;

/// <summary>What the event has to show: gifts that were won on the way, and itself, at length to who has never seen it.</summary>
public abstract class KeyBlazeStep : HomeStep
{
    protected KeyBlazeController Controller { get; } = ContextsContainer.Get<KeyBlazeController>();

    protected KeyBlazeService Lane { get; } = ContextsContainer.Get<KeyBlazeService>();

    /// <summary>As home saw it when the player came.</summary>
    protected KeyBlazeViewCache Picture => Controller.KeyBlazeViewCache;

    public override bool IsSkippable() => !Picture.ShouldIntroduce && !Picture.ShouldFirstShow && !Lane.HasGifts;

    public override void OnMissed() => Controller.DisposeAnimations();

    protected override void CleanUp() => Controller.DisposeAnimations();

    /// <summary>Gifts of earlier doors, or of an event that has ended since, come before a new one shows its closed doors.</summary>
    protected async Task ShowNews()
    {
        if (Lane.IsGrandPrizeWaiting)
            await GiveSoloReward();
        await GiveGifts();
        if (Picture.ShouldIntroduce || Picture.ShouldFirstShow)
            await Show(Controller.PopUpArguments(isIntroduced: !Picture.ShouldIntroduce, isFirstShown: !Picture.ShouldFirstShow));
    }

    /// <summary>It comes from the bar, which goes on to the next door, waits for a tap, and flies on.</summary>
    protected async Task GiveSoloReward()
    {
        bool isLast = Lane.IsGrandPrizeWaiting;
        if (Lane.TakeLatestGift() is not { } reward)
            return;
        try
        {
            var start = Controller.TakeReward();
            if (!isLast)
                Controller.PlayNextStep();
            await Show(new RewardPopupArguments([reward.Reward], EarnReason.LevelWinCauldron)
            {
                Title = isLast ? "Grand Prize!" : "Reward!",
                Sentence = isLast ? "You have opened every door!" : null,
                Start = start,
            });
            await ContextsContainer.Get<RewardAnimationService>().Fly(reward, Controller.Transform.Position).Wait();
        }
        finally
        {
            reward.LandRest();
        }
    }

    protected Task GiveGifts()
    {
        if (!Lane.HasGifts || CancellationToken.IsCancellationRequested)
            return Task.CompletedTask;
        var chest = Picture.KeyBlazeStepViewModels.FirstOrDefault(step =>
            step is { OpensDoor: true, RewardModel.CurrencyType: CurrencyType.Chest })?.RewardModel;
        return Show(ContextsContainer.Get<RewardService>()
            .GiveBulkRewards(CurrencyEarnReason.KeyBlaze, chest is null ? null : RewardShow.FromChest(chest.ChestType)));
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
        await ShowNews();
    }
}

/// <summary>After a lost level.</summary>
public sealed class TryPlayKeyBlazeTutorialCommand : KeyBlazeStep
{
    public override Task ExecuteAsync(bool areRemainingCommandsSkippable) => ShowNews();
}

/// <summary>After a won level: its keys come to be, fill the bar and open doors, and the streak goes on.</summary>
public sealed class TryPlayKeyBlazeProgressBarAnimationOnLobbyReturnCommand : KeyBlazeStep
{
    public override bool IsSkippable() => base.IsSkippable() && !Picture.ShouldPlayRewardAnimation();

    public override async Task ExecuteAsync(bool areRemainingCommandsSkippable)
    {
        if (Picture.ShouldPlayAnimation())
            await PlayWin();
        await ShowNews();
    }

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
}
