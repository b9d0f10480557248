using System.Numerics;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Home.Leaderboards;
using Modules.Contexts.Home.Pages;
using Modules.Contexts.Home.Screen;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.PermanentLeaderboard;

/// <summary>The page until the races begin for the player: three who wait for one, and a way on.</summary>
internal static class ClosedLeaderboard
{
    private const float PodiumY = 0.9f;

    /// <param name="firstLevel">Of the races; none: there are none at the moment.</param>
    public static GameObject Create(int? firstLevel)
    {
        string text = firstLevel is { } level ? $"The races begin at level {level}.\nWarm up until then!" : "Nobody is racing now.\nWarm up with a level!";
        var podium = Picture("scene/podium", 9.6f);
        var page = PageLook.Wall().Add(
            new GameObject("Title").At(0, PageLook.TitleY).With(Plate("Leaderboard")),
            new GameObject("Rays").At(0, PodiumY + 2.4f).With(Rays(8.5f, isBrief: false)));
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
