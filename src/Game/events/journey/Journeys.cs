using System.Numerics;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Home.Journey;
using Modules.Contexts.Home.Pages;
using Modules.Contexts.Home.Scenery;
using Modules.Contexts.Home.Screen;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.Journey;

/// <summary>The page of the journey until it opens: what will be there.</summary>
public static class Journeys
{
    public static void Install(GameFeatures game) => game.AtHome.Add(home => home.Page(PageType.Journey).Content = Road);

    /// <summary>The road up to the player; what comes next still lies in the dark.</summary>
    private static GameObject Road()
    {
        const float RoadX = -3.76f, PlayerY = -2.6f, CardX = 1.5f, CloudsY = 8.05f;
        var level = Text("Level 100", TextLook.Body);
        var marker = new JourneyProgressIndicatorController { LevelValueText = level, PositionOffset = 1.75f };
        Bubble(level, tipX: -0.9f).Object.At(RoadX + 0.9f, 0).Add(marker);
        var next = Sliced("ui/row", 6.9f, 5.1f)
            .With(Window(Stretched("scene/stage-super-hard", 6.2f, 3.5f)).With(Icon("icons/padlock", 1.6f)), 0, 0.55f)
            .With(Text("The road goes on soon.", TextLook.Body, 6.2f), 0, -1.8f);
        var clouds = Picture("scene/cloud-bank");
        var above = Sliced("ui/white", ViewUtils.Portrait.X, ViewUtils.Portrait.Y);
        above.SpriteRenderer.Color = Color.Hex(0xFFF6EC); // the clouds' own upper end
        return new GameObject("Page").Add(
            Meadows(),
            Filling(Tiled("scene/hillside", ViewUtils.Portrait.X, ViewUtils.Portrait.Y), isWide: false),
            new GameObject("Lower edge").With(new LowerEdgeKeeper()).Add(
                Sliced("scene/road-done", 1.76f, 8).Object.At(RoadX, PlayerY - 4),
                new GameObject("Player").At(RoadX, PlayerY).With(Picture("car/car-red", 1.6f)),
                marker.Object,
                new GameObject("Entrance").At(0, PlayerY).With(new Entrance(marker))),
            Filling(Picture("scene/sunlight", ViewUtils.Portrait.X)),
            new GameObject("Next place").At(CardX, 2.9f).With(next),
            Filling(above, isHigh: false).Object.At(0, CloudsY + (clouds.Size.Y + ViewUtils.Portrait.Y) / 2 - 0.05f),
            Filling(clouds, isHigh: false).Object.At(0, CloudsY),
            new GameObject("Title").At(0, PageLook.TitleY).With(Plate("Journey")));
    }

    /// <summary>The grass beside the road, for wide windows.</summary>
    private static GameObject Meadows()
    {
        const float Width = 7.3f, Overlap = 0.02f;
        const int Copies = 4;
        var hillside = Art.Get("scene/hillside");
        int pixels = (int)(hillside.Width * Width / hillside.Size.X);
        var grass = new Sprite("meadow", hillside.Page, hillside.X + hillside.Width - pixels, hillside.Y, pixels, hillside.Height)
        {
            Size = hillside.Size with { X = Width },
        };
        var meadows = new GameObject("Meadows").With(new WideWindowOnly(1.01f));
        for (int i = 0; i < Copies; i++)
            foreach (int side in (int[])[-1, 1])
                foreach (int row in (int[])[-1, 1])
                    meadows.Add(Picture(grass).Object.At(
                        side * (ViewUtils.Portrait.X / 2 + (i + 0.5f) * Width - (i + 1) * Overlap), row * hillside.Size.Y / 2));
        return meadows;
    }

    /// <summary>The marker comes anew each time that the page does.</summary>
    private sealed class Entrance(JourneyProgressIndicatorController marker) : Component
    {
        protected override void OnEnabled()
        {
            marker.UpdateView(Transform.LocalPosition.Y, ContextsContainer.Get<IPlayerService>().GetLevel());
            marker.EnableViewAnimated();
        }
    }
}
