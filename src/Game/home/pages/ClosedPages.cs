using System.Globalization;
using System.Numerics;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Home.UI;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.Pages;

/// <summary>The pages as they are until a feature opens them: what will be there, and a way on.</summary>
public static class ClosedPages
{
    private const float PodiumY = 2.1f;

    public static GameObject Store() => PageLook.Wall().Add(
        new GameObject("Opens soon").At(0, -0.4f).With(Panel("Store",
            Stage(Picture("chests/chest-4", 3.3f), HeroCar("yellow", 2.4f, isAsleep: true), Picture("chests/chest-1", 2.2f)),
            Text("It opens soon.\nUntil then, win levels to earn coins."),
            PlayFirst())),
        PageLook.Awning(),
        Counters(CurrencyCounters.Coins()));

    /// <summary>Coins and lives, at the same place as at home.</summary>
    public static GameObject Counters(CounterView coins) => new GameObject("Counters").At(0, CurrencyCounters.Y).Add(
        coins.Object.At(CurrencyCounters.CoinsAtHomeX, 0), CurrencyCounters.Lives().Object.At(CurrencyCounters.LivesAtHomeX, 0));

    /// <summary>Three who wait for a race.</summary>
    public static GameObject Leaderboard()
    {
        var podium = Picture("scene/podium", 9.6f);
        var page = PageLook.Wall().Add(
            new GameObject("Title").At(0, PageLook.TitleY).With(Plate("Leaderboard")),
            new GameObject("Rays").At(0, PodiumY + 2.4f).With(Rays(8.5f)));
        foreach (var (paint, width, x, y) in ((string, float, float, float)[])
                 [("turquoise", 2.2f, -3.06f, 0.76f), ("red", 2.6f, 0, 1.6f), ("yellow", 2.2f, 3.06f, 0.36f)])
        {
            var car = HeroCar(paint, width, isAsleep: true);
            page.Add(car.Object.At(x, PodiumY + y + car.Size.Y / 2 - 0.25f));
        }

        return page.Add(podium.Object.At(0, PodiumY), PageLook.FromTop(Panel("", Text("Nobody is racing yet.\nWarm up with a level!"), PlayFirst()), PodiumY - 1.6f));
    }

    /// <summary>The road as far as it is built.</summary>
    public static GameObject Journey()
    {
        const float RoadX = -3.76f;
        string level = string.Create(CultureInfo.InvariantCulture, $"Level {ContextsContainer.Get<IPlayerService>().GetLevel()}");
        var hillside = Tiled("scene/hillside", ViewUtils.Portrait.X, ViewUtils.Portrait.Y);
        return new GameObject("Page").Add(
            Filling(hillside),
            Sliced("scene/road-done", 1.76f, 9).Object.At(RoadX, -6.6f),
            Filling(Picture("scene/sunlight", ViewUtils.Portrait.X)),
            new GameObject("Player").At(RoadX, -1.9f).With(Picture("car/car-red", 1.5f)),
            new GameObject("Level").At(-0.6f, -1.9f).With(Bubble(Text(level, TextLook.Body))),
            Filling(Picture("scene/cloud-bank"), isHigh: false).Object.At(0, 8.05f),
            new GameObject("Title").At(0, PageLook.TitleY).With(Plate("Journey")));
    }

    public static GameObject Settings() => PageLook.Create("Settings", Room(1, 1));

    private static Button PlayFirst()
    {
        var play = OfferButton("Play", () => { });
        play.Object.Add(new SwipeMenuButton(play, PageType.Home));
        return play;
    }
}
