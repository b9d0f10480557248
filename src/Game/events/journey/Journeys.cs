using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.Pages;
using Modules.Contexts.Home.Screen;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Journey;

/// <summary>The road of all levels: a gift every few levels, and now and then another place behind the home page.</summary>
public static class Journeys
{
    public static void Install(GameFeatures game)
    {
        game.Services.RegisterSingleton<JourneyService>();
        foreach (var (id, (thumbnail, create)) in JourneyPosters.All)
        {
            game.Templates.Add(id, create);
            game.Templates.Add(JourneyService.ThumbnailOf(id), () => Kit.Picture(thumbnail, JourneyPosters.ThumbnailWidth));
        }

        game.HomeWaitsFor.Add(() => Journey(game).AwaitLoadingFallbackPoster());
        game.AtHome.Add(home =>
        {
            home.HomeController.Picture.Add(new JourneyHomePosterHandler());
            home.Page(PageType.Journey).Content = JourneyPage.Create;
        });
        game.LevelWon.Add(Places.LevelWon.Journey, won => Give(game, won.Number + 1));
        game.LevelWon.Add(Places.LevelWon.JourneyRoad, _ => Journey(game).OnLevelWin());
        game.AfterWin.Add(Places.AfterWin.Journey, () => new PlayJourneyAnimationsCommand());
        game.Debug.Add(new DebugEntry("Journey", "next poster", () => ShowNextPoster(Journey(game))));
        game.OnStage.Add("journey", new FeatureOnStage(
            () => new { Poster = Journey(game).GetSelectedPosterId() },
            () => (ContextsContainer.Get<IUIRoot>() as HomeOrthoUIRoot)?.Object.GetBelow<NavigationManager>()?.Tabs[(int)PageType.Journey].Button));
    }

    private static JourneyService Journey(GameFeatures game) => game.Services.GetInstance<JourneyService>()!;

    private static void ShowNextPoster(JourneyService journey)
    {
        List<string> all = [.. JourneyPosters.All.Keys];
        journey.SetSelectedPosterId(all[(all.IndexOf(journey.GetSelectedPosterId()) + 1) % all.Count]);
    }

    /// <summary>What stands at the level that the player has just reached.</summary>
    private static void Give(GameFeatures game, int level)
    {
        var journey = Journey(game);
        if (journey.TryGetRewards(level, out var rewards))
        {
            game.Services.GetInstance<RewardService>()!.QueueBulkRewards(CurrencyEarnReason.Journey, rewards);
            EventSender.Instance.SendJourneyRewardGiven(level, journey.GetSelectedPosterId(), rewards);
        }

        if (journey.TryGetPoster(level, out var poster))
        {
            journey.RememberToPresent(poster);
            EventSender.Instance.SendJourneyPosterUnlocked(level, poster.PosterId);
        }
    }
}
