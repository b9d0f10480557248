using System.Numerics;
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
        var rows = List<IJourneyItemViewModel>(
            ViewUtils.Portrait.X, ListTop - ListEnd, KindOf, new ListOptions { Gap = Gap, GrowsWithWindow = true, ShowsSides = true },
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

    /// <summary>As high as any window and one tile more, and in a wide one with grass up to the edges of the page, where others begin.</summary>
    private static GameObject Hills(ScrollBar scrollBar)
    {
        const int Tiles = 5;
        float tile = Art.Get("scene/hillside").Size.Y;
        return new GameObject("Hills").With(new JourneyBackgroundItemLooper(scrollBar, tile)).Add(
            new GameObject("Meadows").With(new WideWindowOnly(1.01f)).Add(Meadow(isLeft: true), Meadow(isLeft: false)),
            Tiled("scene/hillside", ViewUtils.Portrait.X, Tiles * tile).Object);

        // From the middle: the hillside covers its first tile, and the next one begins at the hillside's edge.
        static GameObject Meadow(bool isLeft)
        {
            var grass = Art.Get("scene/meadow");
            var meadow = Filling(Tiled(grass, grass.Size.X, Tiles * grass.Size.Y), isHigh: false);
            (meadow.SpriteRenderer.Pivot, meadow.SpriteRenderer.FlipX) = (new Vector2(0, 0.5f), isLeft);
            return meadow.Object;
        }
    }
}
