using System.Numerics;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Home.Journey;
using Modules.Contexts.Home.Leaderboards;
using Modules.Contexts.Home.Screen;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.Pages;

/// <summary>The pages as they are until a feature opens them: what will be there, and a way on.</summary>
public static class ClosedPages
{
    private const float PodiumY = 0.9f;

    /// <summary>Three who wait for a race.</summary>
    /// <param name="firstLevel">Of the races; none: there are none at the moment.</param>
    public static GameObject Leaderboard(int? firstLevel)
    {
        string text = firstLevel is { } level ? $"The races begin at level {level}.\nWarm up until then!" : "Nobody is racing now.\nWarm up with a level!";
        var podium = Picture("scene/podium", 9.6f);
        var page = PageLook.Wall().Add(
            new GameObject("Title").At(0, PageLook.TitleY).With(Plate("Leaderboard")),
            new GameObject("Rays").At(0, PodiumY + 2.4f).With(Rays(8.5f)));
        foreach (var (paint, width, top) in ((string, float, Vector2)[])
                 [("turquoise", 2.2f, LeaderboardPodium.Second), ("red", 2.6f, LeaderboardPodium.First), ("yellow", 2.2f, LeaderboardPodium.Third)])
        {
            var car = HeroCar(paint, width, isAsleep: true);
            page.Add(car.Object.At(top.X, PodiumY + top.Y + car.Size.Y / 2 - 0.25f));
        }

        return page.Add(podium.Object.At(0, PodiumY), PageLook.FromTop(Panel("", Text(text), PlayFirst()), PodiumY - 1.6f));
    }

    /// <summary>Begins the next level, by way of home: there the player will be afterwards.</summary>
    private static Button PlayFirst() => OfferButton("Play", () =>
    {
        SignalBus.Get<SwipeScreenToIndexSignal>().Invoke(PageType.Home);
        ((HomeOrthoUIRoot)ContextsContainer.Get<IUIRoot>()).HomeController.PlayButtonContainer.EnterLevel();
    });
}
