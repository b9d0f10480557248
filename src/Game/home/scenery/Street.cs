using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Scenery;

/// <summary>The hill town behind the home page: late afternoon, clouds on their way, cars that nap or look around.</summary>
public static class Street
{
    private const float HalfWidthOfWide = 18.4f;
    private const int SkyColor = 0x5B8FE0;

    /// <summary>A high window shows more sky, a wide one more of the coast.</summary>
    public static GameObject Create() => new GameObject("Street").With(new LowerEdgeKeeper()).Add(
        Sky(),
        Mirrored(-1),
        Mirrored(1),
        new GameObject("Coast").With(new WideWindowOnly(1.01f)).With(Kit.Picture("scene/bay-wide")),
        Kit.Picture("scene/poster-bay", Kit.View.X),
        Cloud(3.4f, 6.1f, 3.4f, 0.1f),
        Cloud(-3.4f, 5.3f, 2.9f, 0.14f),
        Cloud(-0.5f, 4.8f, 1.7f, 0.07f),
        new GameObject("More clouds").With(new WideWindowOnly(2)).Add(Cloud(9, 5.6f, 3.1f, 0.12f), Cloud(-10, 6.3f, 3.6f, 0.1f)),
        Parked(Kit.HeroCar("yellow", 2.2f, isAsleep: true), -2.1f, -3.2f),
        Parked(Kit.HeroCar("turquoise", 2.4f), 2, -3.45f),
        Parked(Kit.HeroCar("red", 3.4f), -0.1f, -4.6f));

    private static GameObject Parked(HeroCar car, float x, float wheelsY) => car.Object.At(x, wheelsY + car.Size.Y / 2);

    private static GameObject Sky()
    {
        var sky = Kit.Sliced("ui/white", Kit.View.X, Kit.View.Y);
        sky.SpriteRenderer.Color = Color.Hex(SkyColor);
        return new GameObject("Sky").At(0, Kit.View.Y).With(Kit.Filling(sky));
    }

    /// <summary>Beyond the ends of the painted coast lies its reflection.</summary>
    private static GameObject Mirrored(int side)
    {
        var coast = Kit.Picture("scene/bay-wide");
        coast.SpriteRenderer.FlipX = true;
        return new GameObject("Far coast").With(new WideWindowOnly(2 * HalfWidthOfWide / Kit.View.X))
            .Add(coast.Object.At(side * 2 * HalfWidthOfWide, 0));
    }

    private static GameObject Cloud(float x, float y, float width, float speed) => new GameObject("Cloud").At(x, y)
        .With(new CloudView { SpeedScalar = speed, Width = width }).With(Kit.Picture("scene/cloud", width));
}
