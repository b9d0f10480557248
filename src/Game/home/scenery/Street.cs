using System.Numerics;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Scenery;

/// <summary>The hill town behind the home page: late afternoon, clouds on their way, cars that nap or look around.</summary>
public static class Street
{
    private const float HalfWidthOfWide = 18.4f;

    // Its outer ends without sun and road: there and back again they make a coast without end.
    private const float LeftEnd = 11, RightEnd = 5, Reach = 45;
    private const float Overlap = 0.02f;
    private const float SeaY = 0.5f;

    private static readonly ParticleEffect Glint = new()
    {
        Sprites = [Art.Get("car/roof-marks/purple")],
        Life = (0.9f, 1.6f),
        Size = (0.12f, 0.26f),
        Speed = 0,
        Colors = new((0, Color.White), (1, Color.White)),
        Growth = age => MathF.Sin(age * MathF.PI),
    };

    /// <summary>A high window shows more sky, a wide one more of the coast.</summary>
    public static GameObject Create() => new GameObject("Street").With(new LowerEdgeKeeper()).Add(
        Sky(),
        FarCoast(-1, LeftEnd),
        FarCoast(1, RightEnd),
        new GameObject("Coast").With(new WideWindowOnly(1.01f)).With(Kit.Picture("scene/bay-wide")),
        Kit.Picture("scene/poster-bay", Kit.View.X),
        Glitter(-3.4f, 2, 1.6f),
        new GameObject("More sea").With(new WideWindowOnly(1.2f)).Add(Glitter(-11, 5.4f, 4), Glitter(16.4f, 2, 1.2f)),
        Cloud(3.4f, 6.1f, 3.4f, 0.1f),
        Cloud(-3.4f, 5.3f, 2.9f, 0.14f),
        Cloud(-0.5f, 4.8f, 1.7f, 0.07f),
        Cloud(-2.4f, 10.9f, 3.2f, 0.09f),
        Cloud(3.1f, 12.7f, 2.3f, 0.13f),
        Cloud(-3.6f, 15, 2.8f, 0.11f),
        Cloud(1.2f, 17.6f, 3.6f, 0.08f),
        new GameObject("More clouds").With(new WideWindowOnly(2)).Add(Cloud(9, 5.6f, 3.1f, 0.12f), Cloud(-10, 6.3f, 3.6f, 0.1f)),
        Parked(Kit.HeroCar("yellow", 2.2f, isAsleep: true), -2.1f, -3.2f),
        Parked(Kit.HeroCar("turquoise", 2.4f), 2, -3.45f),
        Parked(Kit.HeroCar("red", 3.4f), -0.1f, -4.6f));

    /// <summary>The low sun on small waves, here and there for a moment.</summary>
    private static GameObject Glitter(float x, float halfWidth, float rate) => new GameObject("Glitter").At(x, SeaY).With(new ParticleEmitter
    {
        Effect = Glint with { Area = new Vector2(halfWidth, 0.55f), Rate = rate },
        PlaysAtOnce = true,
        Layer = Layers.Flat,
    });

    private static GameObject Parked(HeroCar car, float x, float wheelsY) => car.Object.At(x, wheelsY + car.Size.Y / 2);

    private static GameObject Sky()
    {
        var top = Kit.Sliced("ui/white", Kit.View.X, Kit.View.Y);
        top.SpriteRenderer.Color = Color.Hex(0x3550A8); // the upper end of the picture
        return new GameObject("Sky").Add(
            Kit.Filling(top, isHigh: false).Object.At(0, 2 * Kit.View.Y - Overlap),
            Kit.Filling(Kit.Picture("scene/sky-high", Kit.View.X), isHigh: false).Object.At(0, Kit.View.Y - Overlap));
    }

    private static GameObject FarCoast(int side, float width)
    {
        var wide = Art.Get("scene/bay-wide");
        float pixels = wide.Width / wide.Size.X;
        int cut = (int)(width * pixels);
        var end = new Sprite("far coast", wide.Page, side < 0 ? wide.X : wide.X + wide.Width - cut, wide.Y, cut, wide.Height)
        {
            Size = wide.Size with { X = width },
        };
        var coast = new GameObject("Far coast").With(new WideWindowOnly(2 * HalfWidthOfWide / Kit.View.X));
        for (int i = 0; i * width < Reach; i++)
        {
            var picture = Kit.Picture(end);
            picture.SpriteRenderer.FlipX = i % 2 == 0;
            coast.Add(picture.Object.At(side * (HalfWidthOfWide + (i + 0.5f) * width - (i + 1) * Overlap), 0));
        }

        return coast;
    }

    private static GameObject Cloud(float x, float y, float width, float speed) => new GameObject("Cloud").At(x, y)
        .With(new CloudView { SpeedScalar = speed, Width = width }).With(Kit.Picture("scene/cloud", width));
}
