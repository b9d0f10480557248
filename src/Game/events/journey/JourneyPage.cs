using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Home.Pages;
using Modules.Infrastructure;
using Modules.Infrastructure.Lists;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.Journey;

/// <summary>The road through the hills. What is reached lies below, and clouds hide its upper end.</summary>
public static class JourneyPage
{
    /// <summary>What the player's marker needs above and below itself.</summary>
    public const float RoomOfMarker = 0.7f;

    /// <summary>From one card to the next; between them the marker has a way of its own.</summary>
    public const float Gap = 2 * RoomOfMarker + 0.7f;

    private const float RoadX = -3.76f, MarkerX = -1.1f;
    private const float CloudsY = 8.05f, ListTop = 7.3f, ListEnd = -7.9f;

    public static GameObject Create()
    {
        var rows = List<IJourneyItemViewModel>(ViewUtils.Portrait.X, ListTop - ListEnd, KindOf, new ListOptions { Gap = Gap, GrowsWithWindow = true, ShowsSides = true },
            () => Row(new JourneyRewardElementView()), () => Row(new JourneyPosterElementView()), () => Row(new JourneyCloudElementView()));
        var driven = Sliced("scene/road-done", 1.76f, 8);
        var car = new GameObject("Player").At(RoadX, 0).With(Picture("car/car-red", 1.6f));
        var level = Text("Level 100", TextLook.Body);
        var marker = new JourneyProgressIndicatorController { LevelValueText = level };
        SideBubble(level).Object.At(MarkerX, 0).Add(marker);
        rows.ScrollBar.ContentTransform.Object.Add(driven.Object.At(RoadX, 0), car, marker.Object);
        var controller = new JourneyController
        {
            Rows = rows, ProgressBar = new JourneyProgressBarController { Road = driven, Car = car }, Indicator = marker,
        };

        var clouds = Picture("scene/cloud-bank");
        var above = Sliced("ui/white", ViewUtils.Portrait.X, ViewUtils.Portrait.Y);
        above.SpriteRenderer.Color = Color.Hex(0xFFF6EC); // the clouds' own upper end
        return new GameObject("Page").Add(
            Hills(rows.ScrollBar),
            Filling(Picture("scene/sunlight", ViewUtils.Portrait.X)),
            rows.Object.At(0, (ListTop + ListEnd) / 2),
            Filling(above, isHigh: false).Object.At(0, CloudsY + (clouds.Size.Y + ViewUtils.Portrait.Y) / 2 - 0.05f),
            Filling(clouds, isHigh: false).Object.At(0, CloudsY),
            new GameObject("Title").At(0, PageLook.TitleY).With(Plate("Journey")),
            new GameObject("Journey").With(controller.ProgressBar).With(controller));
    }

    public static float HeightOf(IJourneyItemViewModel item) => KindOf(item) switch
    {
        0 => JourneyRewardElementView.Height,
        1 => JourneyPosterElementView.Height,
        _ => JourneyCloudElementView.Height,
    };

    private static int KindOf(IJourneyItemViewModel item) => item switch { RewardViewModel => 0, PosterViewModel => 1, _ => 2 };

    private static RowOf<IJourneyItemViewModel> Row(JourneyElementView view) => new(view, view.SetModel);

    /// <summary>Its tip points at the player's car, left of it.</summary>
    private static Image SideBubble(UIElement content)
    {
        var size = BubbleSize(content.Size);
        var tip = Picture("ui/bubble-tip");
        tip.Transform.LocalEulerAngles = new(0, 0, -90);
        return Sliced("ui/bubble", size.X, size.Y).With(content, 0, 0.04f).With(tip, -size.X / 2 - 0.04f);
    }

    /// <summary>As high as any window and one tile more, and in a wide one with grass on both sides.</summary>
    private static GameObject Hills(ScrollBar scrollBar)
    {
        const int Tiles = 5;
        var hillside = Art.Get("scene/hillside");
        return new GameObject("Hills").With(new JourneyBackgroundItemLooper(scrollBar, hillside.Size.Y)).Add(
            Meadows(hillside), Tiled("scene/hillside", ViewUtils.Portrait.X, Tiles * hillside.Size.Y));
    }

    private static GameObject Meadows(Sprite hillside)
    {
        const float Width = 7.3f, Overlap = 0.02f;
        const int Copies = 6;
        int pixels = (int)(hillside.Width * Width / hillside.Size.X);
        var grass = new Sprite("meadow", hillside.Page, hillside.X + hillside.Width - pixels, hillside.Y, pixels, hillside.Height)
        {
            Size = hillside.Size with { X = Width },
        };
        var meadows = new GameObject("Meadows").With(new WideWindowOnly(1.01f));
        for (int i = 0; i < Copies; i++)
            foreach (int side in (int[])[-1, 1])
                for (int row = -1; row <= 1; row++)
                    meadows.Add(Picture(grass).Object.At(
                        side * (ViewUtils.Portrait.X / 2 + (i + 0.5f) * Width - (i + 1) * Overlap), row * hillside.Size.Y));
        return meadows;
    }
}
