using Engine.Animation;
using Engine.Hosting;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.BetweenLevels;
using Modules.Contexts.Home.Pages;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Journey;

/// <summary>A gift was reached, perhaps some levels ago, or a poster: a short look at the road, then what it brings, at home.</summary>
public sealed class PlayJourneyAnimationsCommand : HomeStep
{
    private const double PauseAfterPoster = 0.6;

    private readonly JourneyService _journey = ContextsContainer.Get<JourneyService>();
    private readonly RewardService _rewards = ContextsContainer.Get<RewardService>();
    private Tween? _look;
    private Image? _dusk;

    private bool IsGiftWaiting => _rewards.HasBulkRewardByCurrencyEarnReason(CurrencyEarnReason.Journey);

    public override bool IsSkippable() => !IsGiftWaiting && _journey.UnseenPosters.Count == 0;

    public override async Task ExecuteAsync(bool areRemainingCommandsSkippable)
    {
        if (IsGiftWaiting)
        {
            await LookAtRoad(road => road.PlayRewardClaimAnimations());
            await Show(_rewards.GiveBulkRewards(CurrencyEarnReason.Journey));
        }

        foreach (var poster in _journey.UnseenPosters)
        {
            if (CancellationToken.IsCancellationRequested)
                return;
            if (_journey.IsLastReached(poster))
                await LookAtRoad(road => road.PlayPosterClaimAnimations());
            await Show(new ShowJourneyUnlockPopupCommand(poster).ExecuteAsync());
            await World.Current.Time.Delay(PauseAfterPoster);
        }
    }

    /// <summary>Ends the look at once, also when the player leaves home in the middle of it.</summary>
    protected override void CleanUp()
    {
        _look?.Complete();
        _dusk?.Object.Destroy();
    }

    /// <summary>In the end the road sinks into the dusk in which its gift or poster is shown: home would only flash up between them.</summary>
    private async Task LookAtRoad(Func<JourneyController, Sequence> play)
    {
        _dusk?.Object.Destroy();
        _dusk = RewardsPopUp.CreateDusk();
        InterfacePlane.Add(new GameObject("Dusk").With(new SortingGroup { Layer = Layers.PopUp }).With(_dusk));
        SignalBus.Get<SwipeScreenToIndexImmediatelySignal>().Invoke(PageType.Journey);
        try
        {
            if (Home?.Page(PageType.Journey).Object.GetBelow<JourneyController>() is { } road)
                await (_look = play(road).Append(_dusk.SpriteRenderer.FadeTo(1, PopUpMotion.DimIn))).Wait();
        }
        finally
        {
            SignalBus.Get<SwipeScreenToIndexImmediatelySignal>().Invoke(PageType.Home);
        }

        _dusk.SpriteRenderer.FadeTo(0, PopUpMotion.DimIn).After(2 * PopUpMotion.DimIn);
    }
}

/// <summary>Presents a poster, and ends when the player has seen it.</summary>
public sealed class ShowJourneyUnlockPopupCommand(PosterViewModel poster) : ICommand
{
    public async Task ExecuteAsync()
    {
        var assets = ContextsContainer.Get<AssetManager>();
        await assets.AwaitLoad(poster.PosterId);
        if (assets.Instantiate(poster.PosterId) is { } picture)
            await ContextsContainer.Get<IPopUpService>().OpenPopupAsync(new JourneyUnlockPopupArguments(poster, picture));
        ContextsContainer.Get<JourneyService>().MarkPresented(poster);
    }
}
